/*
 * Edits one parameter definition, with fields that depend on the chosen source and operation. Two
 * lists of field names give both the type of the draft and its empty values. The base class drives
 * loading and saving through `load`, `maySave` and the functions given to `createForm`. A newly
 * stored definition's id goes to the host through `added`, so that the host can open it in place
 * of the new one.
 */
import { Component, inject, input, signal } from "@angular/core";
import { FormField, maxLength, required } from "@angular/forms/signals";

import { ZepAutoCompleteComponent } from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import { ZepChoiceFieldComponent } from "~/components/fields/zep-choice-field/zep-choice-field.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { FormPartComponent } from "~/components/frames/zep-record-form/form-part.component";
import { ZepSideEditorComponent } from "~/components/frames/zep-side-editor/zep-side-editor.component";
import { Abilities } from "~/models/abilities";
import type { TranslationRow } from "~/models/languages";
import { QueryBuilder } from "~/models/query/query-builder";
import type { ParameterDefinition, ParameterUnitType } from "~/models/system/records";
import { ParameterDefinitionService } from "~/providers/entities/parameter-definition.service";
import { ParameterService } from "~/providers/entities/parameter.service";

/** An entry of a list that no back end serves any more. Its names stand in a list called after it. */
export type OlderEntry = { Id: number } & Readonly<Record<string, unknown>>;

/**
 * Fields that hold the id of a chosen entry, null while nothing is chosen. A name added here
 * enters the type, the draft and the body that is sent, and needs no further list.
 */
const choices = [
  "DbIdSourceId",
  "HardwareChannelId",
  "DataTypeId",
  "DbIdResetId",
  "PackageWritingTypeId",
  "ParameterUnitTypeId",
  "OperationId",
  "MathCalculationTypeId",
] as const;
/**
 * Fields that are typed as text and start out as "". Inside the class `this.texts` is something
 * else, the service for translations.
 */
const texts = [
  "Desc",
  "ValueUnit",
  "Scale",
  "Offset",
  "Resolution",
  "CanId",
  "DataPosition",
  "DataLength",
  "DeviceParameterNo",
  "SourceId",
  "FilterCoefficient",
  "MaxDifference",
  "Level1",
  "Level2",
  "Level3",
  "Level4",
  "Resetting",
] as const;

type Choice = (typeof choices)[number];
type OlderFields = Record<Choice, number | null> & Record<(typeof texts)[number], string>;

/** The entries of the lists, by the field that holds the chosen one. */
export type OlderCatalogues = Readonly<Partial<Record<Choice, readonly OlderEntry[]>>>;

/** The source and the operations that have fields of their own. */
const DEVICE_PARAMETER = 5;
/**
 * Operation ids that `operation` tells apart from the rest.
 */
const FILTER = 1;
const CALCULATION = 6;

@Component({
  selector: "older-definition-form",
  imports: [
    FormField,
    FormPartComponent,
    ZepAutoCompleteComponent,
    ZepChoiceFieldComponent,
    ZepSideEditorComponent,
    ZepTextFieldComponent,
  ],
  templateUrl: "./older-definition-form.component.html",
})
export class OlderDefinitionFormComponent extends BaseDetailPageComponent<ParameterDefinition> {
  readonly parameterId = input.required<number>();
  readonly isProductType = input(false);
  readonly catalogues = input<OlderCatalogues>({});
  /** Hears which definition goes on in the place of a new one. */
  readonly added = input.required<(id: number) => void>();

  readonly service = inject(ParameterDefinitionService);
  protected readonly parameters = inject(ParameterService);
  /**
   * Shared by reading, adding and updating, so that each asks for one record with its own fields.
   */
  readonly #query = new QueryBuilder().setSelect("*").setSkip(0).setTop(1);
  readonly detail = {
    title: "LCOD_LBL_PARAMETER_DEFINITION_DETAIL",
    edit: Abilities.parameterEdit,
    add: Abilities.parameterEdit,
  };
  protected readonly unitTypes = signal<readonly ParameterUnitType[]>([]);
  /** What the five pickers hold. Nothing of it is stored. */
  protected readonly picks = [
    "LCOD_LBL_DB_ID0",
    "LCOD_LBL_DB_ID1",
    "LCOD_LBL_DB_ID2",
    "LCOD_LBL_DB_ID3",
    "LCOD_LBL_DB_ID4",
  ];

  readonly form = this.createForm({
    draft: olderFields,
    rules: (path) => {
      required(path.DbIdSourceId);
      maxLength(path.SourceId, 5);
    },
    // Sends the whole draft, also fields that the chosen source or operation doesn't use. The
    // parameter comes from the input and can't be changed in the form.
    body: (fields) => ({ ...fields, ParameterId: this.parameterId() }),
    // The host hears the id before the record is returned, so it already knows it when the base
    // class goes on after saving.
    add: async (definition) => {
      const added = await this.service.addParameterDefinition(definition, this.#query);
      this.added()(added.Id);
      return added;
    },
    update: (definition, id) => this.service.updateParameterDefinition(definition, id, this.#query),
  });

  /**
   * For a product type an existing definition can't be saved, but a new one can.
   */
  override maySave(): boolean {
    return super.maySave() && (this.isNew || !this.isProductType());
  }

  /**
   * A new definition has nothing to read, yet its form needs the unit types all the same. Both
   * requests run side by side, and if either fails, loading fails.
   */
  protected override async load(id?: number): Promise<ParameterDefinition | undefined> {
    const [definition, unitTypes] = await Promise.all([
      id === undefined ? undefined : this.service.getParameterDefinition(id, this.#query),
      this.service.getParameterUnitTypes(),
    ]);
    this.unitTypes.set(unitTypes.dataList);
    return definition;
  }

  /** What was typed for one source says nothing about another. */
  protected onSourceSelectionChanged(source: number | null): void {
    // Sets the whole draft, not just the source: after picking 5, `DbIdSourceId` is 5, the other
    // choices are null and the texts "". The description goes too.
    this.form().value.set({ ...olderFields(), DbIdSourceId: source });
  }

  protected isDeviceParameter(): boolean {
    return this.form.DbIdSourceId().value() === DEVICE_PARAMETER;
  }

  /** What the chosen operation needs beside the values. */
  protected operation(): "filter" | "calculation" | "levels" | undefined {
    // Id 1 gives "filter", 6 "calculation" and any other, such as 3, "levels". Only null, with no
    // operation chosen, gives undefined.
    const id = this.form.OperationId().value();
    if (id === null) return undefined;
    return id === FILTER ? "filter" : id === CALCULATION ? "calculation" : "levels";
  }

  /**
   * Called with the name of a list, it gives the function that names that list's entries: the
   * translations stand in a field of the entry called like the list.
   */
  protected readonly nameIn = (list: string) => (entry: OlderEntry) =>
    this.texts.name(entry[list] as TranslationRow[] | undefined);
}

/**
 * Without a definition this is the empty draft. Only null and undefined are replaced, so a stored
 * 0 stays 0. Nothing is converted: a number stored under a text field remains a number, whatever
 * the cast says.
 */
function olderFields(definition?: ParameterDefinition): OlderFields {
  const stored = (definition ?? {}) as Readonly<Partial<Record<string, unknown>>>;
  return Object.fromEntries([
    ...choices.map((name) => [name, stored[name] ?? null]),
    ...texts.map((name) => [name, stored[name] ?? ""]),
  ]) as OlderFields;
}
