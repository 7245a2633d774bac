import { NgComponentOutlet } from "@angular/common";
import { Component, computed, inject, Injector, input, type Type } from "@angular/core";

import { LateCodeComponent } from "~/components/notices/late-code.component";
import { LateCode } from "~/providers/platform/late-code";
import { returnFocus } from "./focus-guide";
import { RecordPlace } from "./record-place";
import type { SideRecord } from "./side-record";

/** What shows an open record. One that takes the list's place may come once it is needed, as few who look at a list do. */
export type Editor = Type<unknown> | LateCode<Type<unknown>>;

/** The editor of the record that is open. Each record has one of its own, so no reply can come to another one's. */
@Component({
  selector: "zep-opened-record",
  imports: [LateCodeComponent, NgComponentOutlet],
  template: `
    @if (injector(); as injector) {
      @if (editor(); as editor) {
        <ng-container *ngComponentOutlet="editor; injector: injector; inputs: inputs()" />
      } @else if (code(); as code) {
        <zep-late-code class="wide" fills [code]="code" />
      }
    }
  `,
})
export class OpenedRecordComponent {
  readonly opened = input.required<SideRecord>();
  readonly at = input.required<Editor>();
  /** What the editor is told beside its record. */
  readonly inputs = input<Record<string, unknown>>({});

  readonly #injector = inject(Injector);
  protected readonly injector = computed(() => {
    const place = this.opened().place();
    const providers = [{ provide: RecordPlace, useValue: place }];
    return place && Injector.create({ providers, parent: this.#injector });
  });
  protected readonly code = computed(() => {
    const at = this.at();
    return at instanceof LateCode ? at : undefined;
  });
  protected readonly editor = computed(() => {
    const at = this.at();
    return at instanceof LateCode ? at.loaded() : at;
  });

  constructor() {
    returnFocus(() => this.opened().place());
  }
}
