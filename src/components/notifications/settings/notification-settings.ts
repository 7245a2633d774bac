import { computed, effect, inject, linkedSignal, resource, type Signal, signal } from "@angular/core";
import { MatDialogRef } from "@angular/material/dialog";

import { type Channel, channels, type ChannelSettings } from "~/components/notifications/notification-table/channels";
import { Edit, type Merging } from "~/models/edit";
import { InTurn } from "~/providers/rest/in-turn";
import { readValue } from "~/providers/rest/read-value";
import { Today } from "~/providers/rest/today";
import { OpenForms } from "~/providers/session/open-forms";
import { Sending } from "~/providers/session/sending";
import { Texts } from "~/providers/texts/texts";

interface SettingsOf<Row, Key extends number> {
  /** Where they are stored. */
  set: string;
  /** Whose they are; others are read anew. */
  of: Signal<Key>;
  read: (key: Key) => Promise<readonly Row[]>;
  /** Ends with the last of its requests; true when none of them was refused. */
  store: (rows: readonly Row[]) => Promise<boolean>;
  /** Boxes that something else decides, as far as was read last, and the key of the reason. */
  locks?: { isLocked: (row: Row, field: Channel["field"]) => boolean; reason: string };
}

interface Choices {
  rows: readonly ChannelSettings[];
}

/** Which types of events there are isn't chosen here. */
const merging: Merging<Choices> = {
  lists: { rows: { about: "EventTypeId", says: channels.map(({ field }) => field), isGiven: true } },
};

/**
 * Over which channels somebody hears of which events. Nothing shows, and so nothing can be saved, before all of it has
 * been read; after a refused save all choices stand. Made where a component injects, shown by `<zep-notification-settings>`.
 */
export class NotificationSettings<Row extends ChannelSettings, Key extends number = number> {
  readonly #how: SettingsOf<Row, Key>;
  readonly #today = inject(Today);
  readonly #texts = inject(Texts);
  readonly #writes = inject(InTurn);
  readonly #sending = new Sending();
  readonly #stored;
  readonly #isSaving = signal(false);
  readonly #edit;
  readonly rows;

  constructor(how: SettingsOf<Row, Key>) {
    this.#how = how;
    this.#stored = resource({ params: how.of, loader: ({ params }) => how.read(params) });
    const read = computed<readonly Row[]>(() => readValue(this.#stored) ?? []);
    this.rows = linkedSignal(read);
    this.#edit = linkedSignal(() => new Edit(merging, { rows: read() }));
    const isEdited = () => this.#edit().isChanged({ rows: this.rows() });
    inject(OpenForms).add({ isEdited, sending: this.#sending });
    const dialog = inject(MatDialogRef, { optional: true });
    // A tap beside the dialog must not cost what was chosen.
    if (dialog) effect(() => (dialog.disableClose = isEdited()));
  }

  readonly isReading = computed(() => this.#stored.isLoading());
  readonly isLoading = computed(() => this.isReading() || this.#isSaving());
  readonly failure = computed(() => (this.isReading() ? undefined : this.#stored.error()));

  read(): void {
    this.#stored.reload();
  }

  async save(): Promise<void> {
    // The second press of a double click may come before the button shows that it is off.
    if (this.#isSaving()) return;
    this.#isSaving.set(true);
    try {
      await this.#sending.run((goesOut) =>
        this.#writes.send(`${this.#how.set}/${this.#how.of()}`, () => this.#send(goesOut)),
      );
    } finally {
      this.#isSaving.set(false);
    }
  }

  /** Lays what was chosen over what is stored by now. It is sent also when the user closes the dialog right after his press. */
  async #send(goesOut: () => void): Promise<void> {
    const [typed, begun] = [this.rows(), this.#edit()];
    const today = await this.#today.read(() => this.#how.read(this.#how.of()));
    if (!today) return;
    const { fields, edit } = begun.over({ rows: typed }, { rows: today });
    const merged = fields.rows as readonly Row[];
    const rows = merged.map((row) => this.#unlocked(row, today));
    // He may have gone on meanwhile.
    if (this.rows() === typed) {
      this.rows.set(rows);
      this.#edit.set(edit);
    }
    if (rows.some((row, place) => row !== merged[place]))
      return this.#today.tellStop(this.#texts.get(this.#how.locks!.reason));
    goesOut();
    const isStored = await this.#how.store(rows);
    if (isStored && this.#edit() === edit) this.#edit.set(new Edit(merging, { rows }));
  }

  /** A row without what the user has chosen in boxes that are locked by now. */
  #unlocked(row: Row, today: readonly Row[]): Row {
    const stored = today.find(({ EventTypeId }) => EventTypeId === row.EventTypeId)!;
    const lost = channels.filter(({ field }) => row[field] !== stored[field] && this.#how.locks?.isLocked(row, field));
    return lost.length ? { ...row, ...Object.fromEntries(lost.map(({ field }) => [field, stored[field]])) } : row;
  }
}
