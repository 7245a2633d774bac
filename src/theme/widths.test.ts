/*
 * Reads every style sheet, script and template under `src` except tests, and fails when another
 * file states a width of 599 to 601 pixels or uses `innerWidth`.
 */
import { readdirSync, readFileSync } from "node:fs";

test("one style sheet and one constant say where a phone ends", () => {
  const files = readdirSync("src", { recursive: true, encoding: "utf8" }).filter(
    (name) => /\.(scss|ts|html)$/.test(name) && !name.endsWith(".test.ts"),
  );
  const saying = files.filter((name) =>
    /@media[^{]*\b(599|600|601)px|\((max|min)-width: (599|600|601)px\)|innerWidth/.test(
      readFileSync(`src/${name}`, "utf8"),
    ),
  );
  expect(saying.sort()).toEqual(["models/phone-width.ts", "theme/_widths.scss"]);
});
