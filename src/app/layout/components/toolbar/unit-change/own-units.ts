import { computed, inject, resource, signal } from "@angular/core";

import { Questions } from "~/components/notices/questions/questions";
import { Configure } from "~/models/configure";
import type { Unit } from "~/models/system/records";
import { UserService } from "~/providers/entities/user.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { readValue } from "~/providers/rest/read-value";
import { TokenStorage } from "~/providers/session/token-storage.service";
import type { UnitChangeData } from "./unit-change.component";

/** The units that the signed-in user belongs to, and the way into another one. Made where a component injects. */
export class OwnUnits {
  readonly #session = inject(TokenStorage);
  readonly #users = inject(UserService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #questions = inject(Questions);

  readonly reading = resource({
    params: () => this.#session.currentUser()?.Id,
    loader: ({ params: userId }) => this.#users.getUserUnits(userId),
  });
  readonly all = computed(() => (readValue(this.reading) ?? []).flatMap(({ Unit }) => Unit ?? []));
  /** Another session, which may be in another unit, comes with rights of its own. */
  readonly #currentId = resource({ params: () => Configure.Abilities, loader: () => this.#session.getUnitId() });
  readonly current = computed(() => this.all().find((unit) => this.isCurrent(unit)));
  /** The sign-in into another unit is under way; the application starts anew when it has succeeded. */
  readonly isChanging = signal(false);

  isCurrent(unit: Unit): boolean {
    return String(unit.Id) === String(this.#currentId.value());
  }

  /** Asks for the password. What has opened the dialog may be gone when it closes, so the focus can go elsewhere. */
  async change(unit: Unit, restoreFocus: HTMLElement | boolean = true): Promise<void> {
    if (!(await this.#questions.mayRestart())) return;
    const data: UnitChangeData = { user: this.#session.currentUser()!, unit, loading: this.isChanging };
    await this.#dialogs.open(async () => (await import("./unit-change.component")).UnitChange, { data, restoreFocus });
  }
}
