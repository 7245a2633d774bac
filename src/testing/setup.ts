/** Pages load some of their code late, and on a busy machine that takes longer than the second that vitest waits. */
const waitFor = vi.waitFor.bind(vi);
vi.waitFor = (callback, options = 10_000) => waitFor(callback, options);

/** Here nothing has a size, so nothing is ever told to have changed it. */
globalThis.ResizeObserver ??= class {
  observe = () => undefined;
  unobserve = () => undefined;
  disconnect = () => undefined;
};

// Test files share a window: nobody begins with the session that another has left.
beforeEach(() => {
  localStorage.clear();
  sessionStorage.clear();
});
