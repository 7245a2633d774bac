import { Component, inject, signal } from "@angular/core";
import { FormField } from "@angular/forms/signals";
import { MatButton } from "@angular/material/button";
import { MatCheckbox } from "@angular/material/checkbox";
import { MAT_DIALOG_DATA } from "@angular/material/dialog";
import { MatIcon } from "@angular/material/icon";

import { notEmpty } from "~/components/fields/zep-chips-autocomplete/not-empty";
import { ZepChipsAutocompleteComponent } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component";
import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import type { Language, ProductType, Unit } from "~/models/system/records";
import { LanguageService } from "~/providers/entities/language.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { UnitService } from "~/providers/entities/unit.service";
import { Texts } from "~/providers/texts/texts";

/** A name and a description in one language. */
interface Wording {
  name: string;
  description: string;
}

/** What a report has beside its layout. */
export interface ReportEntries {
  /** Always needed. */
  en: Wording;
  tr: Wording;
  /** The other languages by their codes. */
  others: Readonly<Record<string, Wording>>;
  units: readonly { UnitId: number; Unit?: Unit | null }[];
  productTypes: readonly { ProductType?: ProductType | null }[];
  isInTree: boolean;
}

export interface ReportDialogData {
  entries: ReportEntries;
  /** Stores the report with the entries. The dialog stays open until that has gone through. */
  store: (entries: ReportEntries) => Promise<unknown>;
}

const noWords: Wording = { name: "", description: "" };
const fixed = ["en", "tr"] as const;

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
        <div class="words">
          <zep-text-field [label]="nameLabel(code)" [formField]="form[code].name" />
          <zep-text-field [label]="textLabel(code)" [formField]="form[code].description" />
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
          @if (form.others[language.Code]; as words) {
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
  readonly #data = inject<ReportDialogData>(MAT_DIALOG_DATA);
  protected readonly texts = inject(Texts);
  protected readonly units = inject(UnitService);
  protected readonly productTypes = inject(ProductTypeService);
  protected readonly fixed = fixed;
  protected readonly showAdditionalLanguages = signal(false);
  protected readonly additionalLanguages = signal<readonly Language[]>([]);

  protected readonly form = dialogForm<ReportEntries>({
    draft: this.#data.entries,
    rules: (path) => {
      for (const code of fixed) {
        notBlank(path[code].name);
        notBlank(path[code].description);
      }
      notEmpty(path.units);
      notEmpty(path.productTypes);
    },
    send: (entries) => this.#data.store(entries),
  });

  constructor() {
    inject(LanguageService)
      .getLanguages()
      .then(
        ({ dataList }) => this.#offer(dataList),
        // English and Turkish do without.
        () => undefined,
      );
  }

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
    const additional = languages.filter(({ Code }) => !fixed.some((code) => code === Code));
    const empty = Object.fromEntries(additional.map(({ Code }) => [Code, noWords]));
    this.form.others().value.update((others) => ({ ...empty, ...others }));
    this.additionalLanguages.set(additional);
  }
}
