import { Component, computed, inject } from "@angular/core";
import { FormField } from "@angular/forms/signals";

import { noSaveWhile } from "~/components/fields/form-widget/no-save-while";
import { picked, type Picked, pickedOf } from "~/components/fields/search/picked";
import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepChipsAutocompleteComponent } from "~/components/fields/zep-chips-autocomplete/zep-chips-autocomplete.component";
import { named } from "~/components/fields/zep-multi-lang-text/named";
import { ZepMultiLangTextComponent } from "~/components/fields/zep-multi-lang-text/zep-multi-lang-text.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { ZepSideEditorComponent } from "~/components/frames/zep-side-editor/zep-side-editor.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { Questions } from "~/components/notices/questions/questions";
import { Abilities } from "~/models/abilities";
import type { Draft } from "~/models/draft";
import { inLanguages, type Rows } from "~/models/edit";
import { isSameChoice } from "~/models/same";
import type { Feature, FeatureValue } from "~/models/system/records";
import { FeatureValueService } from "~/providers/entities/feature-value.service";
import { FeatureService } from "~/providers/entities/feature.service";
import { Reading } from "~/providers/rest/reading";

/** With what it offers under the value of its parent that the user has chosen. */
type KnownFeature = Feature & { ParentValue?: FeatureValue; ValuesUnder?: readonly FeatureValue[] };

/**
 * One feature with its values, beside the list of features. Where another feature decides which values there are, the
 * values under one of its values are edited at a time.
 */
@Component({
  selector: "feature-editor",
  imports: [
    FailureComponent,
    FormField,
    WaitingDialComponent,
    ZepAutoCompleteComponent,
    ZepChipsAutocompleteComponent,
    ZepMultiLangTextComponent,
    ZepSideEditorComponent,
  ],
  template: `
    <zep-side-editor [page]="this">
      <zep-multi-lang-text label="LCOD_LBL_FEATURE_NAME" [formField]="form.FeatureTranslation" />
      <zep-auto-complete
        isLanguage
        label="LCOD_LBL_PARENT_FEATURE"
        [displayName]="featureName"
        [service]="service"
        [searchParam]="record()?.Id"
        [formField]="form.Parent"
        (valueChange)="customerChanged(null)"
      />
      @let parent = parentId();
      <!-- Whoever only reads can't choose under which value to look. -->
      @let isUnder = parent && (isEditing() || parentValueId());
      @if (isUnder) {
        <zep-auto-complete
          isLanguage
          label="LCOD_LBL_PARENT_FEATURE_VALUE"
          [displayName]="valueName"
          [service]="values"
          [searchParam]="parent"
          [formField]="form.ParentValue"
          (valueChange)="customerChanged($event)"
        />
      }
      @if (stored.failure(); as failure) {
        <zep-failure [error]="failure" (retry)="readAgain()" />
      } @else if (stored.isLoading() && !form().submitting()) {
        <zep-waiting-dial />
      } @else if (isUnder || !parent) {
        <zep-chips-autocomplete
          isAddable
          isLanguage
          label="LCOD_LBL_FEATURE_VALUE"
          [displayName]="valueName"
          [service]="values"
          [searchParam]="parent && parentValueId()"
          [formField]="list()"
        />
      }
    </zep-side-editor>
  `,
})
export class FeatureEditorComponent extends BaseDetailPageComponent<KnownFeature> {
  protected readonly values = inject(FeatureValueService);
  readonly #valueNames = this.values.expandNames("FeatureValueTranslation");
  readonly service = inject(FeatureService).withRelated((service) => {
    const names = service.expandNames("FeatureTranslation");
    return `FeatureValue($expand=${this.#valueNames}), Parent($expand=${names}), ${names}`;
  });
  readonly #valueRows: Rows<FeatureValue> = {
    about: "Id",
    newBy: ({ FeatureValueTranslation: names = [] }) =>
      (names.find(({ LanguageCode }) => LanguageCode === this.texts.defaultLanguage) ?? names.at(0))?.Value ?? "",
  };
  protected readonly featureName = ["FeatureTranslation", "Value"];
  protected readonly valueName = ["FeatureValueTranslation", "Value"];

  readonly detail = {
    title: "LCOD_LBL_FEATURE",
    edit: Abilities.featureEdit,
    add: Abilities.featureAdd,
  };

  /** The values that the back end has where the user edits them. Until they are known none can be saved. */
  protected readonly stored = new Reading<FeatureValue[]>();
  readonly #questions = inject(Questions);
  /** Under which value the list stands that shows, and what both lists began with. */
  #begun: {
    Parent: Picked<Feature>;
    ParentValue: Picked<FeatureValue>;
    ValuesUnder: readonly FeatureValue[];
    FeatureValue: FeatureValue[];
  };
  protected readAgain = (): Promise<void> => Promise.resolve();

  readonly form = this.createForm({
    draft: (feature) => ({
      FeatureTranslation: feature?.FeatureTranslation ?? [],
      Parent: (feature?.Parent ?? null) as Picked<Feature>,
      FeatureValue: withoutParent(feature?.FeatureValue ?? []),
      ParentValue: (feature?.ParentValue ?? null) as Picked<FeatureValue>,
      ValuesUnder: feature?.ValuesUnder ?? [],
    }),
    lists: { FeatureTranslation: inLanguages, FeatureValue: this.#valueRows, ValuesUnder: this.#valueRows },
    below: {
      ParentValue: { field: "Parent", called: "LCOD_LBL_PARENT_FEATURE_VALUE" },
      ValuesUnder: { field: "Parent", called: "LCOD_LBL_FEATURE_VALUE" },
    },
    rules: (path) => {
      named(path.FeatureTranslation);
      // Text in the place of the parent means that there is none.
      picked(path.ParentValue);
      noSaveWhile(path, () => this.stored.isLoading() || !!this.stored.failure());
    },
    body: ({ FeatureTranslation, Parent, ParentValue, FeatureValue }) => ({
      FeatureTranslation,
      ParentId: pickedOf(Parent)?.Id ?? null,
      Parent: null,
      ...(this.isNew && { FeatureValue: ParentValue ? [] : FeatureValue.map(asNew), InverseParent: [] }),
    }),
    add: async (feature) => {
      if (feature.Id) return this.#change(feature, feature.Id);
      const added = await this.service.addFeature(feature);
      // Should its values fail, the next try changes the feature that is there.
      feature.Id = added.Id;
      await this.#saveValues(added.Id);
      return added;
    },
    update: (feature, id) => this.#change(feature, id),
  });
  protected readonly parentId = computed(() => pickedOf(this.form.Parent().value())?.Id);
  protected readonly parentValueId = computed(() => pickedOf(this.form.ParentValue().value())?.Id);

  /** The values that the user edits: those under the parent's value that he has chosen, or those under none. */
  protected readonly list = computed(() => (this.parentValueId() ? this.form.ValuesUnder : this.form.FeatureValue));

  constructor() {
    super();
    this.#begun = this.form().value();
  }

  override edit(): void {
    super.edit();
    this.#begun = this.form().value();
  }

  override cancel(): void {
    this.stored.set(undefined);
    super.cancel();
  }

  /**
   * With the values that are edited, as others may add some, too. Those under one parent mean nothing under another that
   * others have chosen.
   */
  protected override async load(id?: number): Promise<KnownFeature | undefined> {
    const feature = await super.load(id);
    const ParentValue = pickedOf(this.form.ParentValue().value());
    const isOwnParent = this.parentId() !== (this.record()?.ParentId ?? undefined);
    if (!feature || !ParentValue || !(isOwnParent || ParentValue.FeatureId === feature.ParentId)) return feature;
    return { ...feature, ParentValue, ValuesUnder: await this.#valuesUnder(ParentValue.Id, feature.Id) };
  }

  /**
   * The values of one feature mean nothing under another, nor those under one value, or none, under the next. Those that
   * aren't saved are lost only when the user says so.
   */
  protected async customerChanged(ParentValue: Picked<FeatureValue>): Promise<void> {
    const [id, parentValueId] = [this.record()?.Id, pickedOf(ParentValue)?.Id];
    // Those under none show until a value is chosen.
    const given = parentValueId ? (["ValuesUnder", "FeatureValue"] as const) : (["ValuesUnder"] as const);
    const isEdited = () => given.some((list) => !isSameChoice(this.form[list]().value(), this.#begun[list]));
    if (isEdited() && !(await this.#questions.mayLeave([{ isEdited }]))) {
      const { Parent, ParentValue } = this.#begun;
      return this.form().value.update((fields) => ({ ...fields, Parent, ParentValue }));
    }
    const { FeatureValue } = this.#begun;
    this.fillIn(this.form, { ParentValue, ValuesUnder: [], ...(parentValueId && { FeatureValue }) });
    this.#begun = { ...this.form().value(), FeatureValue };
    if (id && parentValueId) void this.#read(id, parentValueId);
    else this.stored.set(undefined);
  }

  /** Puts what the back end has under a value of the parent, or under none for 0, in the place of what shows. */
  async #read(id: number, parentValueId: number): Promise<void> {
    this.readAgain = () => this.#read(id, parentValueId);
    const list = parentValueId ? "ValuesUnder" : "FeatureValue";
    const values = await this.stored.start(() => this.#valuesUnder(parentValueId, id));
    if (!values) return;
    this.fillIn(this.form, { [list]: values });
    this.#begun = this.form().value();
  }

  async #valuesUnder(parentValueId: number, id: number): Promise<FeatureValue[]> {
    if (parentValueId) return this.values.getByParentAndFeature("", parentValueId, id);
    return withoutParent(await this.values.searchByFeature("", id));
  }

  async #change(feature: Draft<Feature>, id: number): Promise<KnownFeature> {
    const { ParentValue } = this.form().value();
    await this.#saveValues(id);
    const changed = await this.service.updateFeature({ ...feature, FeatureValue: undefined }, id);
    return { ...changed, ParentValue: pickedOf(ParentValue), ValuesUnder: this.form.ValuesUnder().value() };
  }

  /** The list is stored as a whole. New values get their ids by it, without which the next save would make them anew. */
  async #saveValues(id: number): Promise<void> {
    const parentValueId = this.parentValueId() ?? 0;
    // Values that were picked from elsewhere join with their names alone.
    const isOwn = (value: FeatureValue) => value.FeatureId === id && (value.ParentId ?? 0) === parentValueId;
    const values = this.list()()
      .value()
      .map((value) => (isOwn(value) ? value : asNew(value)));
    await this.values.updateFeatureValueByFeature(values, id, parentValueId);
    await this.#read(id, parentValueId);
  }
}

function withoutParent(values: readonly FeatureValue[]): FeatureValue[] {
  return values.filter(({ ParentId }) => !ParentId);
}

function asNew({ FeatureValueTranslation = [] }: FeatureValue): Draft<FeatureValue> {
  return {
    FeatureValueTranslation: FeatureValueTranslation.map(({ LanguageCode, Value }) => ({ LanguageCode, Value })),
  };
}
