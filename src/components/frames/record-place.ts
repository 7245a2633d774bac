import { DestroyRef, inject, signal, type WritableSignal } from "@angular/core";
import { ActivatedRoute, Router } from "@angular/router";

import { WayBack } from "~/providers/platform/way-back";
import type { OpenForm } from "~/providers/session/open-forms";

/** What a place asks the page that shows the record. */
export interface PlacedPage {
  /** The address of the list, where an address of its own leads when there is nothing more to show. */
  link?: string;
  /** A record that was just added stays open for editing. */
  editsAdded?: boolean;
  /** So does one whose changes were just stored. */
  editsChanged?: boolean;
  /** The editor that stands in a list's place closes once a change is stored. */
  closesChanged?: boolean;
}

/**
 * Where the form of a record stands: which record it is about, and what follows once the user is done. Pages stand at an
 * address of their own unless their host provides another place.
 */
export abstract class RecordPlace {
  /** A record's id, or "new". */
  abstract readonly id: string;
  /** The user can change the record and not just read it. */
  abstract readonly isEditing: WritableSignal<boolean>;

  /** Places that could be left by accident hold what isn't stored yet. Called where the form's component injects. */
  hold?(form: OpenForm): void;

  /** A new record is stored. The form counts as being sent until this has ended. */
  abstract added(record: { Id: number }, page: PlacedPage): unknown;

  /** A record is stored with its changes, which the form shows by itself. */
  abstract changed(record: { Id: number }, page: PlacedPage): void;

  /** The user has given up a new record, closed the form or deleted the record. */
  abstract leave(page: PlacedPage): void;
}

/** The address names the record by its parameter `id`; without one it is there for new records alone. */
export class AddressPlace extends RecordPlace {
  readonly #router = inject(Router);
  readonly #route = inject(ActivatedRoute);
  readonly #life = inject(DestroyRef);
  readonly #way = inject(WayBack);

  readonly id = this.#route.snapshot.paramMap.get("id") ?? "new";
  readonly isEditing = signal(this.id === "new" || this.#router.currentNavigation()?.extras.info === "edit");

  async added({ Id }: { Id: number }, { editsAdded }: PlacedPage): Promise<void> {
    // Whoever has gone on to another page stays there.
    if (this.#life.destroyed) return;
    const info = editsAdded ? "edit" : undefined;
    await this.#way.replace(["..", Id], { relativeTo: this.#route, info });
  }

  changed(): void {
    // Nothing else shows the record.
  }

  /** The form can't be come back to: what it was about doesn't exist. */
  leave({ link = "/" }: PlacedPage): void {
    if (this.#life.destroyed) return;
    if (this.#way.leadsTo(link)) this.#way.go();
    else void this.#way.replace([link]);
  }
}
