/*
 * Loads, shows and saves one parameter definition, together with the lists that its fields choose
 * from. Loading fills the catalogues, from which the options are computed, and the stored record
 * stays the reference for what counts as another source. The user's choices are kept in a signal
 * of their own, which the form's rules read to decide what is required. Choosing a source
 * therefore has to update both the choices and the form's value. On saving, the form's fields are
 * turned into the body that the service sends.
 */
import { Component, computed, inject, input, signal } from "@angular/core";
import { FormField, required } from "@angular/forms/signals";

import { picked, pickedOf } from "~/components/fields/search/picked";
import { ZepChoiceFieldComponent } from "~/components/fields/zep-choice-field/zep-choice-field.component";
import { ZepNumberFieldComponent } from "~/components/fields/zep-number-field/zep-number-field.component";
import { ZepStatusFieldComponent } from "~/components/fields/zep-status-field/zep-status-field.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { BaseDetailPageComponent } from "~/components/frames/base-detail-page.component";
import { nextTurn } from "~/components/frames/next-turn";
import { FormPartComponent } from "~/components/frames/zep-record-form/form-part.component";
import { ZepSideEditorComponent } from "~/components/frames/zep-side-editor/zep-side-editor.component";
import { Abilities } from "~/models/abilities";
import { QueryBuilder } from "~/models/query/query-builder";
import type {
  GeneratedOperation,
  PadasSource,
  ParameterDefinition,
  ParameterSource,
  ParameterUnitType,
  VariableType,
} from "~/models/system/records";
import type { AbstractService } from "~/providers/entities/abstract-service";
import { GeneratedOperationService } from "~/providers/entities/generated-operation.service";
import { PadasSourceService } from "~/providers/entities/padas-source.service";
import { ParameterDefinitionService } from "~/providers/entities/parameter-definition.service";
import { ParameterSourceService } from "~/providers/entities/parameter-source.service";
import { ParameterService } from "~/providers/entities/parameter.service";
import { VariableTypeService } from "~/providers/entities/variable-type.service";
import {
  belowSource,
  CAN_FRAME,
  type Choices,
  DECIMAL,
  definitionFields,
  definitionRules,
  GENERATED,
  PADAS,
  PGN_REQUEST,
  sourceLabels,
  WHOLE,
} from "./definition-fields";
import { numberedParameter } from "./numbered-parameter";
import { OperationValueFieldComponent } from "./operation-value-field.component";
import { ParameterPickerComponent } from "./parameter-picker.component";

/** What a definition is put together from. */
interface Catalogues {
  sources: readonly ParameterSource[];
  /**
   * The one list that isn't narrowed to active entries here.
   */
  unitTypes: readonly ParameterUnitType[];
  variableTypes: readonly VariableType[];
  operations: readonly GeneratedOperation[];
  padasSources: readonly PadasSource[];
}

/** How units get at the value of a parameter. It stands in the place of the list that opens it. */
@Component({
  selector: "app-parameter-definition-config",
  imports: [
    FormField,
    FormPartComponent,
    OperationValueFieldComponent,
    ParameterPickerComponent,
    ZepChoiceFieldComponent,
    ZepNumberFieldComponent,
    ZepSideEditorComponent,
    ZepStatusFieldComponent,
    ZepTextFieldComponent,
  ],
  templateUrl: "./parameter-definition-config.component.html",
})
export class ParameterDefinitionConfigComponent extends BaseDetailPageComponent<ParameterDefinition> {
  /** The parameter whose definitions are listed; without one the user chooses it for a new definition. */
  readonly parameterId = input<number>();

  readonly service = inject(ParameterDefinitionService);
  /**
   * The part of a query that fetches a parameter's translated names, used for each of the three
   * parameters below.
   */
  readonly #parameterNames = inject(ParameterService).expandNames("ParameterTranslation");
  readonly #sources = inject(ParameterSourceService);
  readonly #variableTypes = inject(VariableTypeService);
  readonly #operations = inject(GeneratedOperationService);
  readonly #padasSources = inject(PadasSourceService);

  readonly detail = {
    title: "LCOD_LBL_PARAMETER_DEFINITION_DETAIL",
    edit: Abilities.parameterEdit,
    add: Abilities.parameterEdit,
    closesChanged: true,
  };
  /**
   * Loading, adding and updating share this query, so what comes back after saving is asked for
   * with the same related records as what was loaded. The options and the form need those records,
   * not just their ids.
   */
  readonly #query = new QueryBuilder()
    .setSelect("*")
    .setExpand(
      [
        "ParameterSource",
        "VariableType",
        "GeneratedOperation",
        "PadasSource",
        ...["Parameter", "GeneratedInputParameterOne", "GeneratedInputParameterTwo"].map(
          (parameter) => `${parameter}($expand=${this.#parameterNames})`,
        ),
      ].join(", "),
    );

  /**
   * Templates reach only members of their component, so the imported constants are repeated here.
   */
  protected readonly CAN_FRAME = CAN_FRAME;
  protected readonly GENERATED = GENERATED;
  protected readonly PGN_REQUEST = PGN_REQUEST;
  protected readonly PADAS = PADAS;
  protected readonly labels = sourceLabels;
  /**
   * Injects the texts, so it has to be called while the component is being created.
   */
  protected readonly numbered = numberedParameter();

  /**
   * Undefined until the first load is done; the options then hold at most what the stored
   * definition has.
   */
  readonly #catalogues = signal<Catalogues | undefined>(undefined);
  /** Only active entries can be chosen. What the definition has stays among them, though it is passive by now. */
  protected readonly options = computed<Catalogues>(() => {
    const [catalogues, stored] = [this.#catalogues(), this.record()];
    return {
      sources: withStored(catalogues?.sources, stored?.ParameterSource),
      unitTypes: catalogues?.unitTypes ?? [],
      variableTypes: withStored(catalogues?.variableTypes, stored?.VariableType),
      operations: withStored(catalogues?.operations, stored?.GeneratedOperation),
      padasSources: withStored(catalogues?.padasSources, stored?.PadasSource),
    };
  });

  /**
   * An empty object means that nothing was chosen since editing began, so the rules for a stored
   * definition apply.
   */
  readonly #choices = signal<Choices>({});
  readonly form = this.createForm({
    draft: definitionFields,
    below: belowSource,
    rules: (path) => {
      definitionRules(path, this.#choices, this.texts);
      // A parameter given from outside makes the choice needless. When editing, the definition
      // already has one.
      required(path.Parameter, { when: () => this.isNew && this.parameterId() === undefined });
      picked(path.Parameter);
    },
    // The picked parameters are taken out of the values, because the body names them by their ids
    // instead.
    body: ({ StatusId, Parameter, GeneratedInputParameterOne, GeneratedInputParameterTwo, ...values }) => {
      // For a new definition without a given parameter, the rule above makes sure that one was
      // picked. When editing without a given one, the id stays undefined and is left out of the
      // body.
      const parameterId = this.parameterId() ?? (this.isNew ? pickedOf(Parameter)!.Id : undefined);
      return {
        ...values,
        ParameterSourceId: values.ParameterSourceId!,
        ...(!this.isNew && { StatusId }),
        ...(parameterId !== undefined && { ParameterId: parameterId }),
        ...(values.ParameterSourceId === GENERATED && {
          GeneratedInputParameterOneId: pickedOf(GeneratedInputParameterOne)?.Id ?? null,
          GeneratedInputParameterTwoId: pickedOf(GeneratedInputParameterTwo)?.Id ?? null,
        }),
      };
    },
    add: (definition) => this.service.addParameterDefinition(definition, this.#query),
    update: (definition, id) => this.service.updateParameterDefinition(definition, id, this.#query),
  });

  protected readonly hasSource = nextTurn(this.isReady);
  /**
   * Empty while no source is chosen or the lists haven't arrived.
   */
  protected readonly sourceName = computed(() => this.#chosen("sources", "ParameterSourceId")?.Name ?? "");
  protected readonly operation = computed(() => this.#chosen("operations", "GeneratedOperationId"));
  protected readonly padasSource = computed(() => this.#chosen("padasSources", "PadasSourceId"));

  /**
   * Asks for everything at once, so the wait is as long as the slowest answer. If one request
   * fails, the whole load fails and the catalogues stay as they were.
   */
  protected override async load(id?: number): Promise<ParameterDefinition | undefined> {
    const [definition, unitTypes, sources, variableTypes, operations, padasSources] = await Promise.all([
      id === undefined ? undefined : this.service.getParameterDefinition(id, this.#query),
      this.service.getParameterUnitTypes(),
      activeOf(this.#sources),
      activeOf(this.#variableTypes),
      activeOf(this.#operations),
      activeOf(this.#padasSources),
    ]);
    // Set before the definition is returned, so the lists are there by the time the caller gets
    // it.
    this.#catalogues.set({ sources, unitTypes: unitTypes.dataList, variableTypes, operations, padasSources });
    return definition;
  }

  /**
   * Forgets the choices of an earlier edit first. Otherwise the rules would still ask for the
   * fields of a source that was chosen then.
   */
  override edit(): void {
    this.#choices.set({});
    super.edit();
  }

  /** What was typed for one source says nothing about another. The stored one comes back with all that is stored for it. */
  protected chooseSource(source: number | null): void {
    const stored = this.record();
    // False for a new definition, where there is no stored source to return to.
    const isBack = !!stored && stored.ParameterSourceId === source;
    // A new object on purpose: a kind of values chosen earlier is forgotten too, since its field
    // is emptied below. Choosing no source gives null, which the rules still tell apart from the
    // undefined of an untouched source.
    this.#choices.set(isBack ? {} : { source });
    // These two don't depend on the source, so they are read before the value is replaced and
    // outlive the change.
    const { Parameter, StatusId } = this.form().value();
    const begun = definitionFields(isBack ? stored : undefined);
    // The source comes last, as the blank fields would otherwise set it back to null.
    this.form().value.set({ ...begun, Parameter, StatusId, ParameterSourceId: source });
  }

  /**
   * Other kinds leave the choices alone: after 12 and then a kind without rules, 12 is still
   * remembered. The spread keeps a source chosen before.
   */
  protected chooseVariableType(values: number | null): void {
    if (values === WHOLE || values === DECIMAL) this.#choices.update((choices) => ({ ...choices, values }));
  }

  /**
   * Finds the entry that a field's id points to, or undefined when the id is null or not listed.
   * It searches the options, so a passive entry that the definition still has is found as well. As
   * it reads signals, the computed values that call it follow both the form and the lists.
   */
  #chosen<Name extends keyof Catalogues>(
    name: Name,
    field: "ParameterSourceId" | "GeneratedOperationId" | "PadasSourceId",
  ): Catalogues[Name][number] | undefined {
    const id = this.form[field]().value();
    return this.options()[name].find(({ Id }) => Id === id);
  }
}

async function activeOf<T>(service: AbstractService<T>): Promise<readonly T[]> {
  return service.find(new QueryBuilder().setSelect("*").setFilter("StatusId eq 1"));
}

/**
 * Adds the stored entry at the end unless its id is listed already: ids 1 and 2 with a stored 7
 * give 1, 2, 7, but with a stored 2 they stay as they are. The default covers lists that aren't
 * loaded yet.
 */
function withStored<T extends { Id: number }>(active: readonly T[] = [], stored?: T | null): readonly T[] {
  return !stored || active.some(({ Id }) => Id === stored.Id) ? active : [...active, stored];
}
