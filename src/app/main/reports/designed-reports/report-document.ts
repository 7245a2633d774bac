import { getFontEmbedCSS, toCanvas } from "html-to-image";
import { jsPDF } from "jspdf";

import { PAPER_RATIO } from "~/models/chart";
import { type Block, linesOf, PAGE, placesOf } from "./report-pages";

/** What the copy of an element needs to look like it. Reading all that browsers know takes three times as long. */
const styles = [
  "align-content align-items align-self aspect-ratio background-color background-image border-bottom border-left",
  "border-radius border-right border-top bottom box-shadow box-sizing color column-gap content display dominant-baseline fill",
  "fill-opacity flex-basis flex-direction flex-grow flex-shrink flex-wrap font-family font-size font-stretch font-style",
  "font-variant-numeric font-weight grid-auto-flow grid-column grid-row grid-template-columns grid-template-rows height",
  "justify-content justify-items justify-self left letter-spacing line-height list-style-type margin-bottom margin-left",
  "margin-right margin-top max-height max-width min-height min-width object-fit object-position opacity order",
  "overflow-x overflow-y padding-bottom padding-left padding-right padding-top paint-order position right row-gap stroke",
  "stroke-dasharray stroke-linecap stroke-width text-align text-anchor text-indent text-overflow top transform translate",
  "vertical-align visibility white-space width word-break overflow-wrap z-index -webkit-line-clamp -webkit-box-orient",
].flatMap((names) => names.split(" "));

/**
 * Saves blocks of the page as a document. Buttons stay behind. WebKit, which all browsers on iPhones are built on, has the
 * pictures in a block only when that is drawn a second time.
 */
export async function saveReport(
  blocks: readonly Block<HTMLElement>[],
  fileName: string,
  isWebKit: boolean,
): Promise<void> {
  const options = {
    backgroundColor: "#fff",
    filter: (node: HTMLElement) => node.tagName !== "BUTTON",
    fontEmbedCSS: await getFontEmbedCSS(blocks[0].content),
    includeStyleProperties: styles,
    pixelRatio: Math.max(PAPER_RATIO, devicePixelRatio),
  };
  const lines = [];
  for (const line of linesOf(blocks)) {
    const drawn = [];
    for (const { content, x, width } of line) {
      if (isWebKit) await toCanvas(content, options);
      const canvas = await toCanvas(content, options);
      if (!content.isConnected) throw new Error("The report has changed meanwhile.");
      const height = canvas.width && (width * canvas.height) / canvas.width;
      // An area without charts has no height.
      if (height > 0) drawn.push({ canvas, x, width, height });
    }
    if (drawn.length) lines.push(drawn);
  }

  const document = new jsPDF({ unit: "pt", format: "a4", orientation: "portrait" });
  const places = placesOf(lines.map((line) => Math.max(...line.map(({ height }) => height))));
  for (const [index, { page, y, scale }] of places.entries()) {
    if (page === document.getNumberOfPages()) document.addPage();
    for (const { canvas, x, width, height } of lines[index])
      document.addImage(canvas, "PNG", x, y, width * scale, height * scale, undefined, "FAST");
    if (index === 0 && blocks[0].share === undefined) {
      const rule = y + lines[0][0].height * scale + 2;
      document.line(10, rule, PAGE.width - 10, rule);
    }
  }
  await document.save(`${fileName}.pdf`, { returnPromise: true });
}
