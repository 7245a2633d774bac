import { computed, effect, inject, linkedSignal, resource, type Signal, signal } from "@angular/core";
import { MatDialogRef } from "@angular/material/dialog";

import type { ChannelSettings } from "~/components/notifications/notification-table/channels";
import { isSame } from "~/models/rebased";
import { readValue } from "~/providers/rest/read-value";
import { patiently } from "~/providers/rest/written";
import { OpenForms } from "~/providers/session/open-forms";

interface SettingsOf<Row, Key> {
  /** Whose they are; others are read anew. */
  of: Signal<Key>;
  read: (key: Key) => Promise<readonly Row[]>;
  /** Ends with the last of its requests; true when none of them was refused. */
  store: (rows: readonly Row[]) => Promise<boolean>;
}

/**
 * Over which channels somebody hears of which events. Nothing shows, and so nothing can be saved, before all of it has
 * been read; after a refused save all choices stand. Made where a component injects, shown by `<zep-notification-settings>`.
 */
export class NotificationSettings<Row extends ChannelSettings, Key = number> {
  readonly #how: SettingsOf<Row, Key>;
  readonly #stored;
  readonly #isSaving = signal(false);
  /** As they were read, or stored here since. */
  readonly #saved;
  readonly rows;

  constructor(how: SettingsOf<Row, Key>) {
    this.#how = how;
    this.#stored = resource({ params: how.of, loader: ({ params }) => how.read(params) });
    const read = computed<readonly Row[]>(() => readValue(this.#stored) ?? []);
    this.rows = linkedSignal(read);
    this.#saved = linkedSignal(read);
    const isEdited = () => !isSame(this.rows(), this.#saved());
    inject(OpenForms).add(isEdited);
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
      const rows = this.rows();
      await patiently(this.#how.store(rows).then((isStored) => isStored && this.#saved.set(rows)));
    } finally {
      this.#isSaving.set(false);
    }
  }
}
