/*
 * Reads encoded endpoints back with the URL class, so the checks rest on what would arrive and not
 * on how it was escaped.
 */
import { encodeQuery } from "./encode-query";

describe("encodeQuery", () => {
  // `searchParams` turns a bare "+" into a blank, so a plus that was left unescaped would show up
  // here as a changed filter.
  const arrives = (endpoint: string) =>
    Object.fromEntries(new URL(`http://host/${encodeQuery(endpoint)}`).searchParams);

  it.each(["100% & #1 + more?", "O''Neil & Co", "Işık İ", "tab\tand\nline"])("keeps %j whole", (text) => {
    const $filter = `contains(tolower(Name), tolower('${text}'))`;
    expect(arrives(`Products?$count=true&$filter=${$filter}&$top=5`)).toEqual({ $count: "true", $filter, $top: "5" });
  });

  it("keeps the plus of a time's offset", () => {
    const $filter = "CreatedTime ge 2024-03-01T00:00:00+03:00 and Name eq 'a' and x le 2024-03-02T00:00:00+03:00";
    expect(arrives(`Products?$filter=${$filter}`)).toEqual({ $filter });
  });

  it("lets no key leave the path", () => {
    const url = new URL(`http://host/${encodeQuery("Inbox/GetWithDevice(key='a/b?c#d')?top=5")}`);
    expect([decodeURIComponent(url.pathname), url.search]).toEqual(["/Inbox/GetWithDevice(key='a/b?c#d')", "?top=5"]);
  });
});
