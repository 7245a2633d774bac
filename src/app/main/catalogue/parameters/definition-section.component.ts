/*
 * Shows one paged table of parameter definitions, narrowed to a single parameter and a single
 * source. The two inputs shape a computed list definition: its filter names both and its columns
 * depend on the source, while read passes each query on to the definition service. The template
 * puts a failure first, then the table once dataSize is above zero, and otherwise draws nothing. A
 * click on the row action leaves through the open output with the row's Id, so whoever embeds the
 * section decides what happens with it.
 */
import { Component, computed, inject, input, output, signal } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import type { ZEPDataTableActionColumnData, ZEPDataTableColumnData } from "~/components/list/zep-data-table/columns";
import { ZepDataTableComponent } from "~/components/list/zep-data-table/zep-data-table.component";
import { type SortChange, ZepPaginatorComponent } from "~/components/list/zep-paginator.component";
import { BusyBarComponent } from "~/components/notices/busy-bar.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { CAN_FRAME, GENERATED, PADAS, PGN_REQUEST } from "~/components/parameters/definition-fields";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { ParameterDefinition, ParameterSource } from "~/models/system/records";
import { ParameterDefinitionService } from "~/providers/entities/parameter-definition.service";
import { Texts } from "~/providers/texts/texts";

type Column = ZEPDataTableColumnData<ParameterDefinition>;

/**
 * These two columns lead the table whatever the source is; those from ofSource, or else the unit
 * column, follow them.
 */
const first: readonly Column[] = [
  { name: "Id", label: "LCOD_LBL_ID", fxShow: "sm", sortDisabled: true },
  { name: "Desc", label: "LCOD_LBL_DESC", fxShow: "xs" },
];

/** What tells the definitions of a source apart, beside number and description. */
const ofSource: Readonly<Record<number, readonly (readonly [name: keyof ParameterDefinition, label: string])[]>> = {
  [CAN_FRAME]: [
    ["CanPosition", "LCOD_LBL_CAN_POSITION"],
    ["CanLength", "LCOD_LBL_CAN_LENGTH"],
    ["CanResolution", "LCOD_LBL_CAN_RESOLUTION"],
    ["CanOffset", "LCOD_LBL_CAN_OFFSET"],
  ],
  [GENERATED]: [
    ["GeneratedInputParameterOneId", "LCOD_LBL_PARAMETER_ONE"],
    ["GeneratedInputParameterTwoId", "LCOD_LBL_PARAMETER_TWO"],
    ["GeneratedOperationId", "LCOD_LBL_GENERATED_OPERATION"],
    ["GeneratedOperationValue", "LCOD_LBL_GENERATED_OPERATION_VALUE"],
  ],
  [PGN_REQUEST]: [
    ["PgnRxCanIdValue", "LCOD_LBL_PGN_RX_CAN_VALUE"],
    ["PgnTxCanIdValue", "LCOD_LBL_PGN_TX_CAN_VALUE"],
    ["PgnTxData", "LCOD_LBL_PGN_TX_DATA"],
    ["PgnTxDataLength", "LCOD_LBL_PGN_TX_DATA_LENGTH"],
    ["PgnDataPosition", "LCOD_LBL_PGN_DATA_POSITION"],
  ],
  [PADAS]: [
    ["PadasSourceId", "LCOD_LBL_PADAS_SOURCE"],
    ["PadasSourceValue", "LCOD_LBL_PADAS_SOURCE_VALUE"],
  ],
};

/**
 * Takes the place of the source's own columns when ofSource has no entry for its Id. Such a table
 * then has three columns: Id, Desc and the unit's name. The dotted name reaches into
 * ParameterUnitType, which is why the list definition expands that relation.
 */
const unit: Column = {
  name: "ParameterUnitType.Name",
  label: "LCOD_LBL_PARAMETER_UNIT_TYPE",
  fxShow: "sm",
  pipe: "translate",
};

/** The definitions that a parameter has from one source. It takes no place while there are none. */
@Component({
  selector: "definition-section",
  imports: [BusyBarComponent, FailureComponent, ZepDataTableComponent, ZepPaginatorComponent],
  template: `
    @if (failure(); as failure) {
      <h3>{{ source().Name }}</h3>
      <zep-failure [error]="failure" (retry)="getEntities()" />
    } @else if (dataSize()) {
      <h3>{{ source().Name }}</h3>
      <div class="rows">
        @if (isLoading()) {
          <zep-busy-bar />
        }
        <zep-data-table
          [paginator]="paginator"
          [dataSource]="dataSource()"
          [dataColumns]="list.dataColumns"
          [actionColumns]="actions"
          [(sorting)]="sorting"
        />
      </div>
      <zep-paginator
        [queryBuilder]="queryBuilder"
        [tableSize]="tableSize"
        [dataSize]="dataSize()"
        [(currentPage)]="currentPage"
        (getEntities)="getEntities()"
        #paginator
      />
    }
  `,
  styles: `
    :host {
      display: block;
    }

    h3 {
      margin: 0;
      padding: 16px 16px 8px;
      background: var(--mat-sys-surface);
      font: var(--mat-sys-title-large);
    }

    .rows {
      position: relative;
    }

    zep-paginator {
      border-bottom: 1px solid var(--mat-sys-outline-variant);
    }

    zep-failure {
      min-height: 160px;
      background: var(--mat-sys-surface);
    }
  `,
})
export class DefinitionSectionComponent extends BaseListPageComponent<ParameterDefinition> {
  /**
   * Both inputs are required, and Angular throws when one is read before it is set. Nothing here
   * may read them while the class fields are being initialised.
   */
  readonly parameterId = input.required<number>();
  readonly source = input.required<ParameterSource>();
  /** The user wants to see a definition. */
  readonly open = output<number>();

  readonly service = inject(ParameterDefinitionService);
  protected readonly texts = inject(Texts);
  override readonly tableSize = 10;
  /**
   * Bound both ways to the table but held outside the template's condition, so the chosen order
   * outlives a table that is dropped for a failure and drawn again.
   */
  protected readonly sorting = signal<SortChange>({ active: "", direction: "" });
  /** Whether there are definitions, or why nobody knows. */
  readonly hasAnswered = computed(() => this.dataSize() !== undefined || !!this.failure());

  protected readonly actions: readonly ZEPDataTableActionColumnData<ParameterDefinition>[] = [
    {
      icon: "notes",
      tooltip: "LCOD_LBL_PARAMETER_DEFINITION_DETAIL",
      // Reads the output only on a click. Just the Id goes out, not the row.
      onClick: ({ Id }) => this.open.emit(Id),
    },
  ];
  /**
   * Computed lazily, so the source is first read when somebody asks for the list, by which time
   * the inputs are set. A new source gives a new definition with other columns. A source with four
   * entries in ofSource gets six columns, the two common ones first; an unknown one gets three.
   */
  readonly #list = computed<ListDefinition<ParameterDefinition>>(() => ({
    expand: "ParameterUnitType",
    order: "Id",
    // A function, so both inputs are read when the filter is built. Parameter 12 and source 3 give
    // "ParameterId eq 12 and ParameterSourceId eq 3".
    fixed: () => `ParameterId eq ${this.parameterId()} and ParameterSourceId eq ${this.source().Id}`,
    dataColumns: [
      ...first,
      ...(ofSource[this.source().Id]?.map(([name, label]) => ({ name, label, fxShow: "sm" }) as Column) ?? [unit]),
    ],
  }));

  /**
   * A getter keeps the plain property form that the template reads, while each access still goes
   * through the signal and is tracked.
   */
  get list() {
    return this.#list();
  }

  /**
   * The query is set and the rows are asked for in one expression. An await between the two could
   * let another caller set its own query on the service first.
   */
  protected override read(query: QueryBuilder): Promise<Response<ParameterDefinition>> {
    return this.service.setQueryBuilder(query).getParameterDefinitions();
  }
}
