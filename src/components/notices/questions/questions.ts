import { inject, Service, signal, type Type } from "@angular/core";
import type { MatDialogConfig } from "@angular/material/dialog";

import { dialogWidth } from "~/providers/platform/dialog-width";
import { InformationService } from "~/providers/platform/information.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { PagePart } from "~/providers/platform/page-part";
import { type OpenForm, OpenForms } from "~/providers/session/open-forms";
import { Texts } from "~/providers/texts/texts";

/** Whoever has waited that long for a save to go out is told why he is still here. */
const PATIENCE = 3000;

/** A question to answer with yes or no. All texts may be keys or words that stand as they are. */
export interface Question {
  /** Without one the question is headed as a deletion. */
  title?: string | null;
  message: string;
  /** Names the record that it is about. */
  record?: string;
  yes?: string;
  no?: string;
  /** "Yes" can't be undone. So it is for every question that is headed as a deletion. */
  isIrreversible?: boolean;
  /** In pixels. */
  width?: number;
}

/** Whoever edits something may need it on a line that is gone by then. */
export const confirmation = async () => (await import("./confirmation-dialog.component")).ConfirmationDialogComponent;

/** Asks before something is done. Only a plain yes gives true; whatever else closes the question gives false. */
@Service()
export class Questions {
  readonly #dialogs = inject(LazyDialogs);
  readonly #forms = inject(OpenForms);
  readonly #notices = inject(InformationService);
  readonly #texts = inject(Texts);
  readonly #part = inject(PagePart);
  #leaving?: Promise<boolean>;
  readonly #isLeaving = signal(false);
  /** The user is being asked whether to leave something that isn't stored. */
  readonly isLeaving = this.#isLeaving.asReadonly();

  async confirm(question: Question): Promise<boolean> {
    return this.#ask(confirmation, {
      data: question,
      width: `${question.width ?? 400}px`,
      minWidth: 0,
      ariaDescribedBy: "question-message",
    });
  }

  /**
   * Asks whether the record of that name is to be deleted. `share` is the part of a wide window that the question may take.
   */
  async confirmDelete(name: string, { share = 20 } = {}): Promise<boolean> {
    return this.#ask(async () => (await import("./delete-confirm-dialog.component")).DeleteConfirmDialogComponent, {
      ...dialogWidth(share),
      data: name.trim(),
      ariaDescribedBy: "question-record",
    });
  }

  /** Asks before the page is loaded anew, where that takes away what is typed. */
  async mayRestart(): Promise<boolean> {
    return !this.#forms.areEdited() || this.#mayLose();
  }

  /** The same for some forms, or all, that give way to something else in the client. One question is enough at a time. */
  mayLeave(forms?: readonly OpenForm[]): Promise<boolean> {
    if (this.#part.isReturning()) return Promise.resolve(false);
    const ask = async () => {
      const explain = () => this.#notices.showSnackBar("info", this.#texts.own("leavesOnceSent"));
      const timer = setTimeout(explain, PATIENCE);
      const isLost = await this.#forms.wouldBeLost(forms).finally(() => clearTimeout(timer));
      return !isLost || this.#mayLose();
    };
    return (this.#leaving ??= ask().finally(() => (this.#leaving = undefined)));
  }

  async #mayLose(): Promise<boolean> {
    this.#isLeaving.set(true);
    const message = this.#texts.own("restartLoses");
    const question = this.confirm({ title: "LCOD_LBL_CONFIRMATION", message, isIrreversible: true });
    return question.finally(() => this.#isLeaving.set(false));
  }

  async #ask(load: () => Promise<Type<unknown>>, config: MatDialogConfig): Promise<boolean> {
    return (await this.#dialogs.open<boolean>(load, { role: "alertdialog", ...config })) === true;
  }
}
