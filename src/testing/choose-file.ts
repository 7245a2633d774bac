/** Hands a file to the page, as if the user had chosen it. */
export function chooseFile(file: File): Promise<void> {
  return vi.waitFor(() => {
    const chooser = document.querySelector<HTMLInputElement>("input[type=file]")!;
    Object.defineProperty(chooser, "files", { configurable: true, value: [file] });
    chooser.dispatchEvent(new Event("change"));
  });
}
