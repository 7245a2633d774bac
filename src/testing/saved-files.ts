/**
 * The files that the client hands to the browser to keep, newest last. Call it once in a `describe`; the list starts
 * empty in each test.
 */
export function savedFiles(): readonly { name: string; file: Blob }[] {
  const saved: { name: string; file: Blob }[] = [];
  beforeEach(() => {
    saved.length = 0;
    const files = new Map<string, Blob>();
    URL.createObjectURL = (file) => {
      const address = `blob:${files.size}`;
      files.set(address, file as Blob);
      return address;
    };
    vi.spyOn(HTMLAnchorElement.prototype, "click").mockImplementation(function (this: HTMLAnchorElement) {
      saved.push({ name: this.download, file: files.get(this.href)! });
    });
  });
  return saved;
}
