import { chromium, type Page } from "playwright-core";

export interface Painter {
  /** How much of each pixel a path covers, 0 to 255, in a picture of `size` that shows a square of `box` units. */
  coverage(path: string, size: number, box: number): Promise<number[]>;
  png(svg: string, width: number, height?: number): Promise<Buffer>;
  /** For large pictures: width and height are those on the screen, the file has half as many pixels again. */
  jpeg(svg: string, width: number, height: number): Promise<Buffer>;
  close(): Promise<void>;
}

/** An installed Chromium draws the pictures. */
export async function openPainter(): Promise<Painter> {
  const browser = await chromium.launch({
    executablePath: process.env["CHROMIUM"] ?? "/usr/bin/chromium",
    args: ["--no-sandbox"],
  });
  const page = await browser.newPage();
  const finePage = await browser.newPage({ deviceScaleFactor: 1.5 });
  const show = async (page: Page, svg: string, width: number, height: number) => {
    await page.setViewportSize({ width, height });
    const source = `data:image/svg+xml;base64,${Buffer.from(svg).toString("base64")}`;
    await page.setContent(
      `<body style="margin:0"><img src="${source}" style="display:block;width:100vw;height:100vh;object-fit:cover">`,
    );
    await page.evaluate("document.images[0].decode()");
  };
  return {
    coverage: (path, size, box) =>
      page.evaluate(`(() => {
        const context = new OffscreenCanvas(${size}, ${size}).getContext("2d");
        context.scale(${size / box}, ${size / box});
        context.translate(${(box - 24) / 2}, ${(box - 24) / 2});
        context.fill(new Path2D(${JSON.stringify(path)}));
        return Array.from(context.getImageData(0, 0, ${size}, ${size}).data).filter((_, i) => i % 4 === 3);
      })()`),
    png: async (svg, width, height = width) => {
      await show(page, svg, width, height);
      return page.screenshot({ omitBackground: true });
    },
    jpeg: async (svg, width, height) => {
      await show(finePage, svg, width, height);
      return finePage.screenshot({ type: "jpeg", quality: 72 });
    },
    close: () => browser.close(),
  };
}
