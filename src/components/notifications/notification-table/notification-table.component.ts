import { booleanAttribute, Component, inject, input, model, output } from "@angular/core";
import { MatTooltip } from "@angular/material/tooltip";

import { TriStateCheckboxComponent } from "~/components/fields/tri-state-checkbox/tri-state-checkbox.component";
import { Texts } from "~/providers/texts/texts";
import { type Channel, channels, type ChannelSettings, settingWord } from "./channels";

/** Chooses for each type of event over which channels it is told. Where there is little room, each type has its boxes below. */
@Component({
  selector: "zep-notification-table",
  imports: [MatTooltip, TriStateCheckboxComponent],
  templateUrl: "./notification-table.component.html",
  styleUrl: "./notification-table.component.scss",
  host: { "[class.bare]": "isBare()" },
})
export class NotificationTableComponent<Row extends ChannelSettings> {
  readonly rows = model.required<readonly Row[]>();
  /** What a press on a box steps through. */
  readonly tape = input<readonly number[]>([0, 1]);
  /** The boxes stand alone: on or off needs no words. */
  readonly isBare = input(false, { transform: booleanAttribute });
  /** The whole sentence for a box. */
  readonly hint = input<(row: Row, channel: Channel) => string>(() => "");
  /** What a box shows, where that isn't what its row holds. */
  readonly shown = input<(row: Row, field: Channel["field"]) => number>((row, field) => row[field]);
  /** Boxes that can't be changed here. */
  readonly isLocked = input<(row: Row, field: Channel["field"]) => boolean>(() => false);
  /** Somebody has pressed a locked box. */
  readonly lockedPress = output();

  protected readonly texts = inject(Texts);
  protected readonly channels = channels;
  protected readonly word = settingWord;

  protected nameOf(row: Row): string {
    return this.texts.get(row.EventType?.Name ?? "");
  }

  protected set(row: Row, field: Channel["field"], value: number | null | undefined): void {
    this.rows.update((rows) => rows.map((one) => (one === row ? { ...row, [field]: value } : one)));
  }
}
