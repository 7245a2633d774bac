import { ComponentHarness } from "@angular/cdk/testing";
import { MatButtonHarness } from "@angular/material/button/testing";
import { MatCheckboxHarness } from "@angular/material/checkbox/testing";

/** A tree of choices, each found by its label. */
export class ZepCheckboxTreeHarness extends ComponentHarness {
  static readonly hostSelector = "zep-checkbox-tree";

  readonly #boxes = this.locatorForAll(MatCheckboxHarness);

  /** A line for each node that shows: "[x]", "[-]" or "[ ]" and its text. */
  async getLines(): Promise<string[]> {
    const lines = [];
    for (const box of await this.#boxes()) {
      if (!(await (await box.host()).matchesSelector("[hidden] *"))) {
        const mark = (await box.isIndeterminate()) ? "-" : (await box.isChecked()) ? "x" : " ";
        lines.push(`[${mark}] ${await box.getLabelText()}`);
      }
    }
    return lines;
  }

  async tick(label: string): Promise<void> {
    const box = this.locatorFor(MatCheckboxHarness.with({ label: new RegExp(`^${label}( \\(|$)`) }));
    await (await box()).toggle();
  }

  /** Opens or closes what lies below a node. */
  async toggleBranch(label: string): Promise<void> {
    await (await this.locatorFor(MatButtonHarness.with({ selector: `[aria-label="toggle ${label}"]` }))()).click();
  }
}
