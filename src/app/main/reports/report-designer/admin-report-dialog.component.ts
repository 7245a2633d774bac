/*
 * Edits the names and descriptions of a report by language, with its units, product types and
 * place in the tree. The form starts from the stored record and what was sent the last time.
 * Meanwhile the languages are fetched, and each one that has no row yet gets an empty one. The
 * template finds rows by language code and takes those of the fixed languages for granted, so the
 * draft has to contain them. Sending hands the entries to the store function that came with the
 * dialog's data.
 */
import { Component, inject, signal } from "@angular/core";
import { applyEach, applyWhenValue, FormField } from "@angular/forms/signals";
import { MatButton } from "@angular/material/button";
import { MatCheckbox } from "@angular/material/checkbox";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";
import { MatIcon } from "@angular/material/icon";

import type { StoredEntries, StoredRecord } from "~/components/fields/edited-form";
import { notEmpty } from "~/components/fields/zep-chips-autocomplete/not-empty";
import { ZepChipsAutocompleteComponent } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import type { Language, Report } from "~/models/system/records";
import { LanguageService } from "~/providers/entities/language.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { UnitService } from "~/providers/entities/unit.service";
import { Texts } from "~/providers/texts/texts";
import { entriesOf, fixedLanguages, mergedEntries, type ReportEntries } from "./report-entries";

export interface ReportDialogData {
  /** The report that is being changed; a new one holds nothing yet. */
  stored: StoredRecord<Partial<Report>> & Pick<StoredEntries<Partial<Report>, ReportEntries>, "show">;
  /** What was entered the last time, if that isn't known to be stored. */
  sent?: ReportEntries;
  /** Stores the entries with what others have left. The dialog stays open until that has gone through. */
  store: (entries: ReportEntries, today: Partial<Report>) => Promise<unknown>;
}

/** Names a report and says for whom and for what it is. */
@Component({
  selector: "app-admin-report-dialog",
  imports: [
    FormField,
    MatButton,
    MatCheckbox,
    MatIcon,
    ZepChipsAutocompleteComponent,
    ZepFormDialogComponent,
    ZepTextFieldComponent,
  ],
  template: `
    <zep-form-dialog startsAtAction title="LCOD_LBL_REPORT_ADD" action="LCOD_LBL_ADD" [form]="form">
      @for (code of fixed; track code) {
        @let words = wordsIn(code)!;
        <div class="words">
          <zep-text-field [label]="nameLabel(code)" [formField]="words.name" />
          <zep-text-field [label]="textLabel(code)" [formField]="words.description" />
        </div>
      }
      <button
        matButton
        type="button"
        [attr.aria-expanded]="showAdditionalLanguages()"
        (click)="toggleAdditionalLanguages()"
      >
        <mat-icon svgIcon="language" />
        {{ texts.get("LCOD_LBL_ADDITIONAL_LANGUAGES") }}
      </button>
      @if (showAdditionalLanguages()) {
        @for (language of additionalLanguages(); track language.Code) {
          @if (wordsIn(language.Code); as words) {
            <div class="words">
              <zep-text-field [label]="nameLabel(language.Name)" [formField]="words.name" />
              <zep-text-field [label]="textLabel(language.Name)" [formField]="words.description" />
            </div>
          }
        }
      }
      <zep-chips-autocomplete
        label="LCOD_LBL_UNIT"
        [displayName]="['Unit', 'ShortName']"
        [service]="units"
        [formField]="form.units"
      />
      <zep-chips-autocomplete
        isLanguage
        label="LCOD_LBL_PRODUCT_TYPE"
        [displayName]="['ProductType', 'ProductTypeTranslation', 'Value']"
        [customSearch]="productTypes.searchChipsAutocomplete"
        [formField]="form.productTypes"
      />
      <mat-checkbox [formField]="form.isInTree">
        {{ texts.get("LCOD_LBL_INCLUDE_IN_TREE") }}
      </mat-checkbox>
    </zep-form-dialog>
  `,
  styles: `
    .words {
      display: grid;
      grid-template-columns: repeat(auto-fit, minmax(200px, 1fr));
      gap: 16px 24px;
    }

    // Their texts begin where the fields do.
    button,
    mat-checkbox {
      justify-self: start;
      margin-left: -12px;
    }
  `,
})
export class AdminReportDialogComponent {
  /**
   * Has to stand above the form, whose initializer already reads it.
   */
  readonly #data = inject<ReportDialogData>(MAT_DIALOG_DATA);
  protected readonly texts = inject(Texts);
  protected readonly units = inject(UnitService);
  protected readonly productTypes = inject(ProductTypeService);
  protected readonly fixed = fixedLanguages;
  /**
   * Decides only what is visible. Rows of hidden languages stay in the form and are sent with the
   * rest.
   */
  protected readonly showAdditionalLanguages = signal(false);
  /**
   * Stays empty if the languages can't be read; the button then opens a section without fields.
   */
  protected readonly additionalLanguages = signal<readonly Language[]>([]);

  /**
   * A new report has no record, so its draft is made from an empty object.
   */
  protected readonly form = dialogForm<ReportEntries, Partial<Report>>({
    draft: entriesOf(this.#data.stored.record ?? {}),
    entered: this.#data.sent,
    // The rule covers each row of words but demands texts only in the fixed languages. Rows of
    // other languages may stay blank, or the empty ones that are added later would keep the form
    // from ever being valid.
    rules: (path) => {
      applyEach(path.words, (words) =>
        applyWhenValue(words, isFixed, ({ name, description }) => {
          // Both are needed: a name without a description is refused as well.
          notBlank(name);
          notBlank(description);
        }),
      );
      // At least one unit and one product type must be chosen.
      notEmpty(path.units);
      notEmpty(path.productTypes);
    },
    stored: { ...this.#data.stored, draft: entriesOf, ...mergedEntries },
    // Today is the report as it is stored by now. Its type allows undefined, and the exclamation
    // mark counts on the stored part given above.
    send: (entries, today) => this.#data.store(entries, today!),
  });

  constructor() {
    // Not awaited, so the dialog can be used before the languages are there. The handler for
    // failures is the second argument of then, so it doesn't swallow an error thrown while the
    // rows are added.
    inject(LanguageService)
      .getLanguages()
      .then(
        ({ dataList }) => this.#offer(dataList),
        // English and Turkish do without.
        () => undefined,
      );
  }

  /**
   * Searches by code because the position of a language among the rows isn't fixed. As the
   * template calls it and it reads the form's signals, rows that are added later are found too.
   * Undefined if the language has no row.
   */
  protected wordsIn(language: string) {
    return [...this.form.words].find(({ LanguageCode }) => LanguageCode().value() === language);
  }

  /**
   * Gets the code for fixed languages but the full name for additional ones, as the template has
   * no record of the fixed ones at hand.
   */
  protected nameLabel(language: string): string {
    return `${this.texts.get("LCOD_LBL_REPORT_NAME")} (${language})`;
  }

  protected textLabel(language: string): string {
    return `${this.texts.get("LCOD_LBL_REPORT_DESCRIPTION")} (${language})`;
  }

  protected toggleAdditionalLanguages(): void {
    this.showAdditionalLanguages.update((isShown) => !isShown);
  }

  /** Every language that there is gets its rows, also when nothing is written in it. */
  #offer(languages: readonly Language[]): void {
    // The fixed languages have their fields above and would otherwise show twice.
    const additional = languages.filter(({ Code }) => !fixedLanguages.includes(Code));
    // Languages already in the record keep their row. A second row with the same code would never
    // show, since wordsIn stops at the first, but would still be sent.
    const missing = additional.filter(({ Code }) => !this.wordsIn(Code));
    const empty = missing.map(({ Code }) => ({ LanguageCode: Code, name: "", description: "" }));
    // Appends to the current value, so texts typed while the languages were being fetched are
    // kept.
    this.form.words().value.update((words) => [...words, ...empty]);
    // Contains all additional languages, not just those whose rows were missing, so that stored
    // translations show as well.
    this.additionalLanguages.set(additional);
  }
}

/**
 * Stands below the class that uses it, which works because it is first read when a dialog is
 * created, after the whole module has run.
 */
const isFixed = ({ LanguageCode }: { LanguageCode: string }) => fixedLanguages.includes(LanguageCode);
