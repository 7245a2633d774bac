import { computed, Service, signal } from "@angular/core";

import type { InjectorStatus } from "~/models/system/records";

/** With more of them closed the engine would stop. */
const MAX_CLOSED = 2;

/** Which injectors a test stops. They stay as they are set until the application ends. */
@Service()
export class Injectors {
  readonly #rows = signal<readonly InjectorStatus[]>(
    Array.from({ length: 6 }, (_, index) => ({ Id: index + 1, Name: "Enjektör", Status: true })),
  );

  readonly rows = this.#rows.asReadonly();
  readonly closed = computed(() => this.#rows().filter(({ Status }) => !Status).length);
  readonly isFull = computed(() => this.closed() >= MAX_CLOSED);
  readonly isOverfull = computed(() => this.closed() > MAX_CLOSED);

  /** False: it would be one too many, so it stays open. */
  turn({ Id, Status }: InjectorStatus): boolean {
    if (Status && this.isFull()) return false;
    this.#rows.update((rows) => rows.map((row) => (row.Id === Id ? { ...row, Status: !Status } : row)));
    return true;
  }
}
