/*
 * Unpacks a workbook's zip container by hand and turns its sheets into lists of texts and numbers.
 * The shared texts are collected before the sheets, because a text cell holds only its place in
 * that list. Sheet names and sheet files are matched by position, so the second name belongs to
 * sheet2.xml.
 */
import { inflateRawSync } from "node:zlib";

/** The filled cells of each row, by sheet. */
export type Sheets = Record<string, (string | number)[][]>;

/** Reads the workbooks that the services make, for tests. */
export function readWorkbook(file: Buffer): Sheets {
  const parts = unzip(file);
  const texts = [...parts["xl/sharedStrings.xml"].matchAll(/<t[^>]*>(.*?)<\/t>/gs)].map(([, text]) => plain(text));
  const names = [...parts["xl/workbook.xml"].matchAll(/<sheet [^>]*name="([^"]*)"/g)].map(([, name]) => plain(name));
  return Object.fromEntries(
    names.map((name, index) => {
      // The piece before the first row tag is no row, so it is dropped.
      const rows = parts[`xl/worksheets/sheet${index + 1}.xml`].split("<row ").slice(1);
      return [name, rows.map((row) => cellsOf(row, texts))];
    }),
  );
}

function cellsOf(row: string, texts: readonly string[]): (string | number)[] {
  const cells = row.matchAll(/<c ([^>]*)><v>(.*?)<\/v>/g);
  return [...cells].map(([, kind, value]) => (kind.includes('t="s"') ? texts[Number(value)] : Number(value)));
}

function plain(xml: string): string {
  // The ampersand comes last: "&amp;lt;" has to end as "&lt;", and would become "<" if it were
  // replaced first.
  return xml.replaceAll("&lt;", "<").replaceAll("&gt;", ">").replaceAll("&quot;", '"').replaceAll("&amp;", "&");
}

/** The parts of a zip file by name, as the list at its end gives them. */
function unzip(file: Buffer): Record<string, string> {
  const parts: Record<string, string> = {};
  const list = file.lastIndexOf("PK\x05\x06", undefined, "latin1");
  let entry = file.readUInt32LE(list + 16);
  for (let left = file.readUInt16LE(list + 10); left > 0; left--) {
    const packed = file.readUInt16LE(entry + 10) !== 0;
    const size = file.readUInt32LE(entry + 20);
    const [nameLength, extra, comment] = [28, 30, 32].map((place) => file.readUInt16LE(entry + place));
    const name = file.toString("utf8", entry + 46, entry + 46 + nameLength);
    const start = file.readUInt32LE(entry + 42);
    // The lengths are read again from the header in front of the content, as its extra part may
    // differ in size from the one in the list.
    const content = start + 30 + file.readUInt16LE(start + 26) + file.readUInt16LE(start + 28);
    const bytes = file.subarray(content, content + size);
    parts[name] = (packed ? inflateRawSync(bytes) : bytes).toString("utf8");
    entry += 46 + nameLength + extra + comment;
  }
  return parts;
}
