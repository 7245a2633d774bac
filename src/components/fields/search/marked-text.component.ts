/*
 * Finds the first place where the typed part occurs in the text, both compared in folded form, and
 * renders the piece there in bold between the two others.
 */
import { Component, computed, input } from "@angular/core";

import { folded } from "~/models/same-letters";

/** A text in which the part that the user has typed stands out. */
@Component({
  selector: "zep-marked-text",
  template: `{{ parts()[0] }}<b>{{ parts()[1] }}</b
    >{{ parts()[2] }}`,
  styles: `
    b {
      font-weight: 600;
    }
  `,
})
export class MarkedTextComponent {
  readonly text = input.required<string>();
  readonly part = input.required<string>();

  protected readonly parts = computed(() => {
    const [text, part] = [this.text(), this.part().trim()];
    const start = part ? folded(text).indexOf(folded(part)) : -1;
    // "ab" in "Cable" starts at 1, which gives "C", "ab" and "le".
    return start < 0
      ? [text, "", ""]
      : [text.slice(0, start), text.slice(start, start + part.length), text.slice(start + part.length)];
  });
}
