/**
 * Makes the plain text of an endpoint fit to travel: whatever stands between quotes can neither end its option nor the
 * query, and the "+" of a time's offset stays a plus. Blanks and letters outside ASCII are the browser's to encode.
 */
export function encodeQuery(endpoint: string): string {
  let inQuery = false;
  return endpoint
    .toWellFormed()
    .split("'")
    .map((part, index) => {
      // A doubled quote inside a text splits it, too: the empty part between the two counts as outside and stays empty.
      if (index % 2 === 1) return encodeURIComponent(part);
      const outside = inQuery ? part.replaceAll("+", "%2B") : encodeBehindPath(part);
      inQuery ||= part.includes("?");
      return outside;
    })
    .join("'");
}

function encodeBehindPath(part: string): string {
  const [path, ...query] = part.split("?");
  return [path, ...query.map((text) => text.replaceAll("+", "%2B"))].join("?");
}
