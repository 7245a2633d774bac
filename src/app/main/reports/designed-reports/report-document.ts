import { getFontEmbedCSS, toCanvas } from "html-to-image";
import { jsPDF } from "jspdf";

import type { Place } from "./report-pages";

/** So many dots a pixel of the layout has on paper, for small text to be sharp there. */
export const PAPER_RATIO = 2;

/** What the copy of an element needs to look like it. Reading all that browsers know takes three times as long. */
const styles = [
  "align-content align-items align-self aspect-ratio background-color background-image border-bottom border-left",
  "border-radius border-right border-top bottom box-shadow box-sizing color column-gap content display",
  "dominant-baseline fill fill-opacity flex-basis flex-direction flex-grow flex-shrink flex-wrap font-family",
  "font-size font-stretch font-style font-variant-numeric font-weight forced-color-adjust grid-auto-flow",
  "grid-column grid-row grid-template-columns grid-template-rows height justify-content justify-items justify-self",
  "left letter-spacing line-height list-style-type margin-bottom margin-left margin-right margin-top max-height",
  "max-width min-height min-width object-fit object-position opacity order overflow-x overflow-y padding-bottom",
  "padding-left padding-right padding-top paint-order position right row-gap stroke stroke-dasharray stroke-linecap",
  "stroke-width text-align text-anchor text-indent text-overflow top transform transform-origin translate",
  "vertical-align visibility white-space width word-break overflow-wrap z-index -webkit-line-clamp -webkit-box-orient",
].flatMap((names) => names.split(" "));

/**
 * Saves elements of the page as a document, with a rule below the head. WebKit, which all browsers on iPhones are built on,
 * has the pictures in an element only when that is drawn a second time.
 */
export async function saveReport(
  places: readonly Place<HTMLElement>[],
  fileName: string,
  isWebKit: boolean,
  head?: HTMLElement,
): Promise<void> {
  const options = {
    backgroundColor: "#fff",
    fontEmbedCSS: await getFontEmbedCSS(places[0].content),
    includeStyleProperties: styles,
    pixelRatio: PAPER_RATIO,
  };
  const document = new jsPDF({ unit: "pt", format: "a4", orientation: "portrait" });
  for (const { content, page, x, y, width, height } of places) {
    if (isWebKit) await toCanvas(content, options);
    const canvas = await toCanvas(content, options);
    // Whoever has left the page meanwhile gets nothing.
    if (!content.isConnected) return;
    while (document.getNumberOfPages() <= page) document.addPage();
    document.setPage(page + 1);
    document.addImage(canvas, "PNG", x, y, width, height, undefined, "FAST");
    if (content === head) document.line(x, y + height + 2, x + width, y + height + 2);
  }
  await document.save(`${fileName}.pdf`, { returnPromise: true });
}
