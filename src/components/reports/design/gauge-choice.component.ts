import { Component, computed, inject, input, linkedSignal, model } from "@angular/core";
import { MatFormField, MatLabel } from "@angular/material/form-field";
import { MatOption, MatSelect } from "@angular/material/select";

import type { Picked } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { folded } from "~/models/same-letters";
import { Texts } from "~/providers/texts/texts";

/** Nobody finds one among more by looking through them, and each would take its time. */
const MOST_LISTED = 100;

interface Named {
  /** Its place among all, from 1. */
  Id: number;
  Name: string;
}

/** Chooses which of a chart's values a gauge shows, by the names of what they belong to. */
@Component({
  selector: "zep-gauge-choice",
  imports: [MatFormField, MatLabel, MatOption, MatSelect, ZepAutoCompleteComponent],
  template: `
    @if (areMany()) {
      <zep-auto-complete
        [label]="label()"
        [customSearch]="search"
        [(value)]="shown"
        (onSelected)="place.set($event.Id - 1)"
        (touch)="shown.set(chosen())"
      />
    } @else {
      <mat-form-field>
        <mat-label>{{ texts.get(label()) }}</mat-label>
        <mat-select [(value)]="place">
          @for (name of names(); track $index) {
            <mat-option [value]="$index">{{ name }}</mat-option>
          }
        </mat-select>
      </mat-form-field>
    }
  `,
  styles: `
    :host,
    mat-form-field {
      display: block;
      width: 100%;
    }
  `,
})
export class GaugeChoiceComponent {
  /** The key of what one of the values belongs to. */
  readonly label = input.required<string>();
  readonly names = input.required<readonly string[]>();
  readonly place = model.required<number>();

  protected readonly texts = inject(Texts);
  protected readonly areMany = computed(() => this.names().length > MOST_LISTED);
  protected readonly chosen = computed<Named>(() => ({ Id: this.place() + 1, Name: this.names()[this.place()] }));
  /** What was typed and not picked gives way to what the gauge shows. */
  protected readonly shown = linkedSignal<Picked<Named>>(() => this.chosen());

  protected readonly search = async (text: string): Promise<Named[]> =>
    this.names().flatMap((Name, index) => (folded(Name).includes(folded(text)) ? { Id: index + 1, Name } : []));
}
