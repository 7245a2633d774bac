import type { ComponentHarness, HarnessLoader, HarnessQuery } from "@angular/cdk/testing";

/** Finds parts of what is open now, as soon as they are there. */
export function finder(window: () => HarnessLoader) {
  return <Part extends ComponentHarness>(part: HarnessQuery<Part>): Promise<Part> =>
    vi.waitFor(() => window().getHarness(part));
}
