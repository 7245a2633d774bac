import { Component, inject, input, model, output } from "@angular/core";
import { MatTooltip } from "@angular/material/tooltip";

import { TriStateCheckboxComponent } from "~/components/fields/tri-state-checkbox/tri-state-checkbox.component";
import { Texts } from "~/providers/texts/texts";
import { type Channel, channels, type ChannelSettings, settingSentence, settingWord } from "./channels";

/** Chooses for each type of event over which channels it is told. Where there is little room, each type has its boxes below. */
@Component({
  selector: "zep-notification-table",
  imports: [MatTooltip, TriStateCheckboxComponent],
  templateUrl: "./notification-table.component.html",
  styleUrl: "./notification-table.component.scss",
})
export class NotificationTableComponent<Row extends ChannelSettings> {
  readonly rows = model.required<readonly Row[]>();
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

  protected hint(row: Row, channel: Channel): string {
    return settingSentence(row[channel.field], channel, row.EventType?.Name ?? "", this.texts);
  }

  protected set(row: Row, field: Channel["field"], value: number | null | undefined): void {
    this.rows.update((rows) => rows.map((one) => (one === row ? { ...row, [field]: value } : one)));
  }
}
