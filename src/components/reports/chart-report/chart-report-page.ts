import { computed, Directive, effect, inject, Injector, type OnInit, signal, untracked } from "@angular/core";
import { required, type SchemaPathTree, submit } from "@angular/forms/signals";

import { leadToWrong } from "~/components/fields/form-widget/lead-to-wrong";
import { BaseReportPageComponent } from "~/components/frames/base-report-page.component";
import type { FabButton } from "~/components/list/zep-fab-menu/zep-fab-menu.component";
import { exportButton } from "~/components/reports/export-button";
import type { SavedFor } from "~/components/reports/report-save-buttons.component";
import { ReportTabs } from "~/components/reports/report-tabs";
import type { ReportKeeping } from "~/components/reports/saved-report-tab";
import type { ChartOptions } from "~/models/chart";
import type { ChartTypeIds } from "~/models/chart-type-ids";
import { Configure } from "~/models/configure";
import type { Draft } from "~/models/draft";
import { Kept } from "~/models/kept";
import type { Latest } from "~/models/latest";
import { QueryBuilder } from "~/models/query/query-builder";
import { chosenPeriod, currentPeriod } from "~/models/report-period";
import type { ReportRequestViewModel } from "~/models/report-request";
import { storedDate } from "~/models/stored-date";
import type { ProductTypeToParameterDefinition, ReportDataProcessType } from "~/models/system/records";
import type { ChartReportService } from "~/providers/entities/chart-report-service";
import type { SelectionType } from "~/providers/entities/product-report.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { ReportDataProcessTypeService } from "~/providers/entities/report-data-process-type.service";
import { InformationService } from "~/providers/platform/information.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { Reading } from "~/providers/rest/reading";
import { removed } from "~/providers/rest/written";
import { OpenForms, together } from "~/providers/session/open-forms";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { type ChartChoices, mergedChoices, type NewChart, noChoices, type SavedChart } from "./chart-choices";
import { ChartTab, type ShownChart } from "./chart-tab";

/** How a chart is drawn once. */
export interface ChartRun {
  /** What makes one value of many. */
  processType?: string;
  /** Ends the drawing between two reads when another one counts. */
  steps: Latest;
}

/** What every kind of chart reports expands first. */
type Translated = "ParameterTranslation" | "ChartTypeTranslation" | "ProductTypeTranslation";

/**
 * The base of the pages that show saved chart reports. A page says where its reports are kept, what they compare and how
 * the history back end is asked; `<zep-chart-report [page]="this">` shows them with the page's own pickers.
 */
@Directive()
export abstract class ChartReportPage<T extends SavedChart> extends BaseReportPageComponent implements OnInit {
  protected abstract readonly service: ChartReportService<T>;
  /** What can be compared, where one parameter of several things is. */
  readonly selections: readonly SelectionType[] = [];
  /** What comes along with the reports. */
  protected abstract readonly expand: string;
  /** The choices that only this kind of report has, as they are stored. What is left open there is as it shows now. */
  protected abstract choicesOf(report: ShownChart<T>, now: ChartChoices): Partial<ChartChoices>;
  /** The same on their way back, for a report that may be new. */
  protected abstract fieldsOf(choices: ChartChoices, id?: number, companyId?: number): Draft<T>;
  protected abstract rules(path: SchemaPathTree<ChartChoices>): void;
  /** Whether enough has been chosen to draw something. */
  protected abstract isSetUp(choices: ChartChoices): boolean;
  /** How many things the chart compares. */
  protected abstract countOf(choices: ChartChoices): number;
  /** Fills the chart with what the history back end answers. */
  protected abstract draw(tab: ChartTab<T>, chart: ChartOptions, run: ChartRun): Promise<ChartOptions>;
  protected abstract exportReport(report: T, processType?: string): void;

  readonly #types = inject(ReportDataProcessTypeService);
  readonly #productTypes = inject(ProductTypeService);
  readonly #session = inject(TokenStorage);
  readonly #dialogs = inject(LazyDialogs);
  readonly #notices = inject(InformationService);
  readonly #injector = inject(Injector);

  readonly #list = new Reading<readonly T[]>();
  readonly #keptTypes = new Kept<ReportDataProcessType[]>();
  readonly tabs = new ReportTabs<ChartTab<T>>();
  /** How many values can become one. */
  readonly reportDataProcessTypes = signal<readonly ReportDataProcessType[]>([]);
  readonly isReading = this.#list.isLoading;
  readonly listFailure = this.#list.failure;
  /** Whether the user may change the report that is open. */
  readonly mayEdit = computed(() => !!this.tabs.open()?.isNew() || this.zepIsAuthorized(this.abilities.reportEdit));
  /** Nothing can be changed before all that the report has is known. */
  readonly canEdit = computed(() => !!this.tabs.open()?.isComplete() && this.reportDataProcessTypes().length > 0);

  readonly #keeping: ReportKeeping<ShownChart<T>, ChartChoices> = {
    ...mergedChoices,
    rules: (path) => {
      required(path.ReportDataProcessTypeId);
      this.rules(path);
    },
    choicesOf: (report, now) => this.#choicesOf(report, now),
    ownerOf: ({ UserId }, ownId) => UserId ?? ownId,
    addressOf: (id) => `${this.service.getEndPoint()}/${id}`,
    read: (id) => this.read(id),
    write: async (report, choices, UserId) => {
      const body = await this.#bodyOf(report, choices, UserId);
      return report.Id ? this.#ready().updateReport({ ...body, Id: report.Id }) : this.#ready().addReport(body);
    },
  };
  readonly #createButton: FabButton = {
    icon: "insert_chart",
    tooltip: this.texts.get("LCOD_LBL_CREATE_REPORT"),
    onClick: () => void this.openAddReportDialog(),
  };
  readonly buttons = computed(() => {
    const tab = this.tabs.open();
    // A workbook is made of what is stored.
    if (!tab || (tab.isNew() && !this.zepIsAuthorized(this.abilities.reportAdd))) return [this.#createButton];
    const isStored = !tab.isNew() && !tab.isChanged();
    return [this.#createButton, exportButton(this.texts, isStored, () => this.exportToExcel())];
  });

  constructor() {
    super();
    effect(() => {
      const tab = this.tabs.open();
      untracked(() => this.show(tab));
    });
    inject(OpenForms).add(
      together(() => this.tabs.all().map(({ hasToLose, sending }) => ({ isEdited: hasToLose, sending }))),
    );
  }

  ngOnInit(): void {
    void this.fetchReports();
  }

  async fetchReports(): Promise<void> {
    // The first chart waits for them. Whoever draws it asks again for what can't be had now.
    this.#fetchProcessTypes().catch(() => undefined);
    const reports = await this.#list.start(async () => (await this.#ready().fetch()).dataList);
    if (reports) this.tabs.set([...this.tabs.all(), ...reports.map((report) => this.#tabOf(report))]);
  }

  /** Draws the open report by what is chosen for it now. One that nothing has been chosen for begins with the choices. */
  async generateChart(): Promise<void> {
    const tab = this.tabs.open()!;
    this.clearChart();
    const isSetUp = this.isSetUp(tab.choices());
    await this.keepDrawing((steps) => this.#draw(tab, steps), isSetUp ? tab.choices().Interval : null);
    if (!isSetUp && !this.chartFailure()) this.isEditing.set(true);
  }

  /** Leaves the choices without saving them, once they make a chart. */
  async showChart(): Promise<void> {
    const tab = this.tabs.open()!;
    const action = async () => {
      tab.leaveUnsaved();
      this.editReport();
    };
    await submit(tab.form, { action, onInvalid: leadToWrong });
  }

  /** Saves the open report for its user or for the whole company. */
  async saveChart(whom: SavedFor): Promise<void> {
    const tab = this.tabs.open()!;
    if ((await tab.save(whom)) && tab === this.tabs.open()) this.show(tab);
  }

  async onDeleteClicked(tab: ChartTab<T>): Promise<void> {
    const { Id } = tab.report();
    const isGone = Id
      ? removed(this.service.deleteReport(Id), () => this.#ready().getEntity(Id))
      : Promise.resolve(true);
    await this.tabs.remove(tab, isGone);
  }

  async openAddReportDialog(): Promise<void> {
    const report = await this.#dialogs.open<NewChart>(
      async () => (await import("./add-report-screen.component")).AddReportScreen,
      { width: "500px" },
    );
    if (report) this.tabs.add(this.#tabOf(report as ShownChart<T>, this.tabs.open()?.choices()));
  }

  /** Saves what is stored of the open report as a workbook, which the back end makes. */
  exportToExcel(): void {
    const report = this.tabs.open()?.report();
    if (report?.Id) this.exportReport(report as T, this.#processTypeOf(report.ReportDataProcessTypeId));
    else this.#notices.showSnackBar("info", this.texts.own("saveFirst"));
  }

  /** Whether the list brings all that the choices of a report hold. */
  protected readonly isKnown: (report: ShownChart<T>) => boolean = () => true;

  /** Reads a report as others have left it by now. */
  protected async read(id: number): Promise<T | undefined> {
    return (await this.#ready().getEntity(id)).data;
  }

  /** Nothing of another report stays, from the moment on that this one is chosen. */
  protected show(tab: ChartTab<T> | undefined): void {
    this.isEditing.set(false);
    this.clearChart();
    if (tab) void this.generateChart();
  }

  protected typeOf({ ChartType, ChartTypeId }: ShownChart<T>): ChartTypeIds {
    return ChartType?.Id ?? ChartTypeId!;
  }

  protected expandNames(list: Translated | "FeatureTranslation" | "FeatureValueTranslation"): string {
    return Configure.getTranslateFilter(list, this.texts, true);
  }

  /** How a product type defines its parameters: their units and limits. */
  protected async getParameterDefinitions(productTypeId?: number | null): Promise<ProductTypeToParameterDefinition[]> {
    if (!productTypeId) return [];
    const query = new QueryBuilder().setSelect("*").setExpand("ParameterDefinition($expand=ParameterUnitType)");
    return (await this.#productTypes.getProductTypesParameterDefinitions(productTypeId, query)).dataList;
  }

  /** What all kinds of charts are asked for with. */
  protected requestFor(
    { Period, ReportDataProcessTypeId }: ChartChoices,
    ids: number[],
    parameterId: number,
    productTypeId?: number | null,
    processTypeId = ReportDataProcessTypeId!,
  ): ReportRequestViewModel {
    return this.constructReportRequestData(
      Period.start,
      Period.end,
      // The dates are those of this drawing already.
      false,
      0,
      ids,
      parameterId,
      processTypeId,
      productTypeId,
    );
  }

  async #draw(tab: ChartTab<T>, steps: Latest): Promise<ChartOptions> {
    await steps.of(this.#readProcessTypes(tab));
    tab.moveOn();
    const choices = tab.choices();
    const [type, title, isMany] = [this.typeOf(tab.report()), choices.ChartName, this.countOf(choices) > 1];
    const chart = this.constructChartOptions(undefined, title, type, this.texts.get("LCOD_LBL_DATE"), isMany);
    const processType = this.#processTypeOf(choices.ReportDataProcessTypeId);
    // It takes the room that the page has for it.
    const options = { ...chart, height: undefined, process: processType };
    if (!this.isSetUp(choices)) return options;
    return this.draw(tab, options, { processType, steps });
  }

  #fetchProcessTypes(): Promise<ReportDataProcessType[]> {
    return this.#keptTypes.get(async () => (await this.#types.fetch()).dataList);
  }

  async #readProcessTypes(tab: ChartTab<T>): Promise<void> {
    const types = await this.#fetchProcessTypes();
    this.reportDataProcessTypes.set(types);
    // The back end takes no report without one.
    const average = types.find(({ Name }) => Name.toLowerCase() === "avg");
    if (tab.choices().ReportDataProcessTypeId === null) tab.fillIn({ ReportDataProcessTypeId: average?.Id ?? null });
  }

  #processTypeOf(id: number | null | undefined): string | undefined {
    return this.reportDataProcessTypes()
      .find(({ Id }) => Id === id)
      ?.Name.toLowerCase();
  }

  #tabOf(report: ShownChart<T>, now?: ChartChoices): ChartTab<T> {
    const tab = new ChartTab<T>(report, this.#choicesOf(report, now), this.#keeping, this.#injector);
    tab.isComplete.set(this.isKnown(report));
    return tab;
  }

  #choicesOf(report: ShownChart<T>, now = noChoices): ChartChoices {
    const { ChartName, ReportName, DatePeriodDays, MinDateTime, MaxDateTime } = report;
    const [start, end] = [MinDateTime, MaxDateTime].map(storedDate);
    return {
      ...noChoices,
      ChartName: ChartName ?? ReportName,
      // Without a code the picker would lock the dates.
      Period: chosenPeriod({ days: DatePeriodDays ?? (start || end ? -1 : null), start, end }),
      Interval: report.Interval ?? null,
      ReportDataProcessTypeId: report.ReportDataProcessTypeId ?? null,
      ...this.choicesOf(report, now),
    };
  }

  /** The report with the choices, as the back end takes it. */
  async #bodyOf(report: ShownChart<T>, choices: ChartChoices, UserId: number | null): Promise<Draft<T>> {
    const { days, start, end } = currentPeriod(choices.Period);
    const isPeriodic = (days ?? 0) > 0;
    const CompanyId = Number(await this.#session.getCompanyId());
    const record: Draft<SavedChart> = {
      ChartTypeId: this.typeOf(report),
      ChartName: choices.ChartName,
      ReportName: report.ReportName,
      UserId,
      CompanyId,
      ReportDataProcessTypeId: choices.ReportDataProcessTypeId!,
      MinDateTime: isPeriodic ? null : start,
      MaxDateTime: isPeriodic ? null : end,
      DatePeriodDays: isPeriodic ? days : null,
      Interval: this.intervalList.some(({ value }) => value === choices.Interval) ? choices.Interval : null,
    };
    return { ...(record as Draft<T>), ...this.fieldsOf(choices, report.Id, CompanyId) };
  }

  /** The service with this page's query. */
  #ready(): ChartReportService<T> {
    const query = new QueryBuilder().setSelect("*").setExpand(this.expand).setOrder("Id asc").setTop(100).setSkip(0);
    return this.service.setQueryBuilder(query);
  }
}
