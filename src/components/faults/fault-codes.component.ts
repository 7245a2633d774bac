/*
 * Renders the codes that faultCodes picks for a fault, each as a caption and its value. A visually
 * hidden dot keeps them apart when read aloud, while the flex gap separates them on screen.
 */
import { Component, computed, inject, input } from "@angular/core";

import type { FaultList } from "~/models/system/records";
import { Texts } from "~/providers/texts/texts";
import { faultCodes } from "./fault-codes";

/** The codes of a fault, each with what it is. */
@Component({
  selector: "zep-fault-codes",
  template: `
    @for (code of codes(); track code.caption) {
      @if (!$first) {
        <span class="cdk-visually-hidden">· </span>
      }
      <span class="code">
        <span class="caption" [title]="code.meaning ?? ''">{{ texts.get(code.caption) }}</span> {{ code.value }}
      </span>
    }
  `,
  styles: `
    :host {
      display: flex;
      gap: 8px;
      font: var(--mat-sys-body-small);
    }

    .caption {
      color: var(--mat-sys-on-surface-variant);
    }
  `,
})
export class FaultCodesComponent {
  readonly fault = input.required<FaultList>();
  protected readonly texts = inject(Texts);
  /**
   * Empty where the fault has no usable code. Captions differ within one result, so the template
   * can track by them.
   */
  protected readonly codes = computed(() => faultCodes(this.fault()));
}
