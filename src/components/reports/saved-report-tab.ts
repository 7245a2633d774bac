import {
  computed,
  type Injector,
  linkedSignal,
  runInInjectionContext,
  signal,
  type WritableSignal,
} from "@angular/core";
import { type FieldTree, type SchemaPathTree, submit } from "@angular/forms/signals";

import { EditedForm, type StoredEntries } from "~/components/fields/edited-form";
import { Questions } from "~/components/notices/questions/questions";
import { leadToWrong } from "~/components/fields/form-widget/lead-to-wrong";
import type { Merging } from "~/models/edit";
import { chosenPeriod, currentPeriod, type PickedPeriod } from "~/models/report-period";
import { isSameChoice } from "~/models/same";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { InTurn } from "~/providers/rest/in-turn";
import { written } from "~/providers/rest/written";
import type { Sending } from "~/providers/session/sending";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { Texts } from "~/providers/texts/texts";
import { mayStore, mayTake, type SavedFor } from "./report-save-buttons.component";
import type { ReportTab } from "./report-tabs";

/** What can be chosen for any saved report. */
export interface ReportChoices {
  /** A quick one has no dates: those are the clock's. */
  Period: Required<PickedPeriod>;
}

/** How the reports of a page are kept. */
export type ReportKeeping<T extends object, Choices extends ReportChoices> = Merging<Choices> & {
  rules?: (path: SchemaPathTree<Choices>) => void;
  /** What a report says. What it leaves open is as it shows now. */
  choicesOf: (report: T, now?: Choices) => Choices;
  /** Whose it is when a user, who has this id, saves it for himself. */
  ownerOf: (report: T, ownId: number) => number;
  addressOf: (id: number) => string;
  read: (id: number) => Promise<T | undefined>;
  /** Stores the choices, for a new report, too. Without a user it is the whole company's. */
  write: (report: T, choices: Choices, UserId: number | null) => Promise<T>;
};

/** A saved report with what the user has chosen for it since it was read. */
export abstract class SavedReportTab<
  T extends { Id?: number; UserId?: number | null },
  Choices extends ReportChoices,
> implements ReportTab {
  abstract readonly name: ReportTab["name"];
  readonly report: WritableSignal<T>;
  readonly userId = computed(() => this.report().UserId);
  readonly isLeaving = signal(false);
  readonly saving = signal<SavedFor | undefined>(undefined);
  readonly choices: WritableSignal<Choices>;
  readonly form: FieldTree<Choices>;
  readonly #session: TokenStorage;
  readonly #texts: Texts;
  readonly #questions: Questions;
  readonly #dialogs: LazyDialogs;
  readonly #writes: InTurn;
  readonly #form: EditedForm<Choices>;
  /** What the edit begins with. */
  readonly #stored: WritableSignal<Choices>;

  /** The period with the dates that it means by now, as they show and as values are asked for. */
  readonly period = linkedSignal({
    source: () => this.choices().Period,
    computation: (picked) => currentPeriod(picked),
  });
  /** What shows isn't what is stored. */
  readonly isChanged = computed(() => this.#form.isEdited());
  /** The user has changes to lose. What he only wanted to see, or can't store anyway, isn't one. */
  readonly hasToLose = computed(() => this.isChanged() && mayStore(this.report()) && !this.isJustSeen());

  constructor(
    report: T,
    choices: Choices,
    private readonly keeping: ReportKeeping<T, Choices>,
    injector: Injector,
  ) {
    this.#session = injector.get(TokenStorage);
    this.#texts = injector.get(Texts);
    this.#questions = injector.get(Questions);
    this.#dialogs = injector.get(LazyDialogs);
    this.#writes = injector.get(InTurn);
    this.report = signal(report);
    this.#stored = signal(choices);
    this.#form = runInInjectionContext(injector, () => new EditedForm(this.#stored, keeping, { rules: keeping.rules }));
    this.choices = this.#form.fields;
    this.form = this.#form.tree;
  }

  get sending(): Sending {
    return this.#form.sending;
  }

  /** The user has said that he doesn't want to store what is chosen. */
  protected isJustSeen(): boolean {
    return false;
  }

  /** Puts something among the choices that is no change of the user's. */
  fillIn(part: Partial<Choices>): void {
    this.#form.fillIn(part);
  }

  /** Takes the period that the user has picked. */
  pick(period: Required<PickedPeriod>): void {
    const Period = chosenPeriod(period);
    if (!isSameChoice(Period, this.choices().Period)) this.choices.update((choices) => ({ ...choices, Period }));
  }

  /** Takes dates that the picker has brought within its limits, which is no choice. */
  limit(dates: Partial<PickedPeriod>): void {
    this.period.update((period) => ({ ...period, ...dates }));
  }

  /** A quick period goes on with the clock. */
  moveOn(): void {
    this.period.update((period) => currentPeriod(period));
  }

  /**
   * Stores what is chosen over what others have stored by then, once an earlier try has ended that was given up. Until that
   * has gone through all stays as it is. True when it did while the user waited for it.
   */
  async save(whom: SavedFor): Promise<boolean> {
    let isStored = false;
    if (this.saving()) return isStored;
    const action = async () => {
      this.saving.set(whom);
      let isAwaited = true;
      const { Id } = this.report();
      const record = Id ? this.keeping.addressOf(Id) : this;
      isStored = !!(await this.sending.run((goesOut) => {
        const send = () => this.#send(whom, () => isAwaited, goesOut);
        return this.#writes.send(record, send, this.#dialogs.isAsking);
      }));
      isAwaited = false;
      this.saving.set(undefined);
    };
    await submit(this.form, { action, onInvalid: leadToWrong });
    return isStored;
  }

  async #send(whom: SavedFor, isAwaited: () => boolean, goesOut: () => void): Promise<boolean> {
    const { choicesOf, ownerOf, read, write } = this.keeping;
    const ownId = Number(await this.#session.getUserId());
    const owner = () => (whom === "company" ? null : ownerOf(this.report(), ownId));
    const { Id } = this.report();
    const stored = (): StoredEntries<T, Choices> => ({
      record: this.report(),
      read: () => read(Id!),
      draft: (today) => choicesOf(today, this.choices()),
      show: (today) => this.report.set(today),
      whyNot: () => (mayTake(this.report()) ? undefined : this.#texts.own("companyReport")),
    });
    let before: number | null | undefined;
    do {
      before = this.report().UserId;
      if (!(await this.#mayLeaveTo(owner()))) return false;
      if (Id && !(await this.#form.catchUp(stored(), isAwaited))) return false;
      // Meanwhile it may have become somebody else's to lose.
    } while (this.report().UserId !== before);
    const choices = this.choices();
    goesOut();
    return written(write(this.report(), choices, owner()), (report) => this.#store(report, choices));
  }

  /** Asks before a stored report becomes the user's alone that others have, too, or had for themselves. */
  async #mayLeaveTo(owner: number | null): Promise<boolean> {
    const { Id, UserId } = this.report();
    if (!Id || !owner || owner === UserId) return true;
    const message = this.#texts.own("takesReport", { name: this.name() });
    return this.#questions.confirm({ title: "LCOD_LBL_CONFIRMATION", message, isIrreversible: true });
  }

  /** The report has been stored with these choices. What was chosen since then stays. */
  #store(report: T, sent: Choices): void {
    const choices = this.choices();
    this.report.set(report);
    this.#stored.set(this.keeping.choicesOf(report, sent));
    if (choices === sent) this.form().reset();
    else this.choices.set(choices);
  }
}
