import { setDefaultOptions } from "date-fns";
import { enUS } from "date-fns/locale";
import { haltOffButtons } from "~/providers/platform/off-buttons";
import { loadPageTexts } from "~/providers/texts/texts";

// On a busy machine a test may take four times as long as vitest would wait.
vi.setConfig({ testTimeout: 20_000, hookTimeout: 20_000 });

/** Pages load some of their code late, and on a busy machine that takes longer than the second that vitest waits. */
const waitFor = vi.waitFor.bind(vi);
vi.waitFor = (callback, options = 15_000) => waitFor(callback, options);

/** Here nothing has a size, so nothing is ever told to have changed it. */
globalThis.ResizeObserver ??= class {
  observe = () => undefined;
  unobserve = () => undefined;
  disconnect = () => undefined;
};

/** Nor can anything be drawn. */
HTMLCanvasElement.prototype.getContext = () => null;

/** Nor does anything move. */
Element.prototype.getAnimations = () => [];

/** What is in the document counts as seen, or dialogs would find nothing that can take the focus. */
Element.prototype.getClientRects = function () {
  return (this.isConnected ? [this.getBoundingClientRect()] : []) as unknown as DOMRectList;
};

haltOffButtons(document);

// What is tested may be a part of a page without it.
beforeAll(loadPageTexts);

// Test files share a window: nobody begins with the session that another has left, nor with its language of dates or a
// console that is silent.
beforeEach(() => {
  setDefaultOptions({ locale: enUS });
  localStorage.clear();
  sessionStorage.clear();
});
afterEach(() => vi.restoreAllMocks());
