import { NgComponentOutlet } from "@angular/common";
import { Component, computed, inject, Injector, input, type Type } from "@angular/core";

import { RecordPlace } from "./record-place";
import type { SideRecord } from "./side-record";

/** The editor of the record that is open. Each record has one of its own, so no reply can come to another one's. */
@Component({
  selector: "zep-opened-record",
  imports: [NgComponentOutlet],
  template: `
    @if (injector(); as injector) {
      <ng-container *ngComponentOutlet="at(); injector: injector; inputs: inputs()" />
    }
  `,
})
export class OpenedRecordComponent {
  readonly opened = input.required<SideRecord>();
  readonly at = input.required<Type<unknown>>();
  /** What the editor is told beside its record. */
  readonly inputs = input<Record<string, unknown>>({});

  readonly #injector = inject(Injector);
  protected readonly injector = computed(() => {
    const place = this.opened().place();
    const providers = [{ provide: RecordPlace, useValue: place }];
    return place && Injector.create({ providers, parent: this.#injector });
  });
}
