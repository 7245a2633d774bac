/**
 * The code that draws charts is larger than all else that a page with charts loads. A screen that is going to show one
 * asks for it at once, so that it comes beside the data; `<zep-chart>` finds it there, or tries again.
 */
export const drawingCode = () => import("./drawing");
