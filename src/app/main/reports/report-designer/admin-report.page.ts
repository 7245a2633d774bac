import type { CdkDragMove } from "@angular/cdk/drag-drop";
import { Component, computed, DOCUMENT, ElementRef, inject, type OnInit, signal } from "@angular/core";
import { MatButton, MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { ActivatedRoute, Router } from "@angular/router";

import { BaseComponent } from "~/components/base.component";
import { CutTextDirective } from "~/components/notices/cut-text.directive";
import { FailureComponent } from "~/components/notices/failure.component";
import { MessageComponent } from "~/components/notices/message.component";
import { NameDirective } from "~/components/notices/name.directive";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { Questions } from "~/components/notices/questions/questions";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { ReportBoardComponent } from "~/components/reports/design/report-board.component";
import { addressId } from "~/models/address-id";
import { CompanyAssets } from "~/models/company-assets";
import type { Draft } from "~/models/draft";
import { QueryBuilder } from "~/models/query/query-builder";
import type { Report } from "~/models/system/records";
import { ReportService } from "~/providers/entities/report.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { phoneLayout } from "~/providers/platform/phone-layout";
import { Restart } from "~/providers/platform/restart";
import { Reading } from "~/providers/rest/reading";
import { written } from "~/providers/rest/written";
import { OpenForms } from "~/providers/session/open-forms";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { Texts } from "~/providers/texts/texts";
import type { AreaEntries } from "./add-empty-area-dialog.component";
import type { ChartEntries } from "./add-chart-dialog.component";
import type { ReportDialogData, ReportEntries } from "./admin-report-dialog.component";
import { ChartPaletteComponent, type PaletteEntry } from "./chart-palette.component";
import { type DesignedArea, type DesignedChart, Layout } from "./layout";
import { entriesOf, fieldsOf } from "./report-entries";
import type { ReportKind } from "./select-report-type-dialog.component";

const fixedDialog = { width: "500px", disableClose: true } as const;

/** Lays out a designed report: areas and charts come from a palette onto its board. */
@Component({
  selector: "app-admin-report",
  imports: [
    ChartPaletteComponent,
    CutTextDirective,
    FailureComponent,
    MatButton,
    MatIcon,
    MatIconButton,
    MessageComponent,
    NameDirective,
    NothingFoundComponent,
    ReportBoardComponent,
    WaitingDialComponent,
  ],
  templateUrl: "./admin-report.page.html",
  styleUrl: "./admin-report.page.scss",
  host: { "(document:keydown.escape)": "closeRight($event)" },
})
export class AdminReportComponent extends BaseComponent implements OnInit {
  protected readonly texts = inject(Texts);
  readonly #service = inject(ReportService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #questions = inject(Questions);
  readonly #restart = inject(Restart);
  readonly #router = inject(Router);
  readonly #session = inject(TokenStorage);
  readonly #document = inject(DOCUMENT);
  readonly #isPhone = phoneLayout();
  readonly #place = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #address = inject(ActivatedRoute).snapshot.paramMap.get("id");
  readonly #id = addressId(this.#address);

  /** The stored report; null where there is none. */
  readonly reading = new Reading<Report | null>();
  readonly isNew = this.#address === null;
  /** What shows is what is stored, but for the user's changes. */
  readonly isReady = computed(() => this.isNew || (!!this.reading.value() && !this.reading.failure()));
  readonly layout = new Layout();
  readonly #kind = signal<ReportKind>("single");
  readonly isSingleParameterReport = computed(() => this.#kind() === "single");
  /** What was entered for a report that could not be stored. */
  #entries?: ReportEntries;

  protected readonly rightOpened = signal(false);
  /** The palette's entry that waits for its area, and the area that a dragged one is over. */
  protected readonly picked = signal<PaletteEntry | undefined>(undefined);
  protected readonly over = signal<DesignedArea | undefined>(undefined);

  constructor() {
    super();
    inject(OpenForms).add(() => this.layout.isChanged);
  }

  ngOnInit(): void {
    if (this.isNew) void this.#askKind();
    else void this.load();
  }

  async load(): Promise<void> {
    const report = await this.reading.start(async () => (await this.#read()) ?? null);
    if (!report) return;
    this.#kind.set(report.MultipleParameterReport ? "multiple" : "single");
    this.layout.load(report.Area);
  }

  protected async undoLastAction(): Promise<void> {
    if (await this.#confirm("LCOD_LBL_UNDO_LAST_ACTION")) this.layout.undo();
  }

  /** Takes everything off the board; a stored report loses what is stored of it at once. */
  protected async clearBoard(): Promise<void> {
    if (!(await this.#confirm("LCOD_LBL_UNDO_LAST_ACTION"))) return;
    if (this.#id !== undefined && !(await written(this.#service.clearReportById(this.#id)))) return;
    this.layout.load();
    this.#restart.here();
  }

  protected async deleteArea(area: DesignedArea): Promise<void> {
    if (await this.#confirm("LCOD_LBL_DELETE_THIS_AREA")) this.layout.deleteArea(area);
  }

  protected async deleteChart(chart: DesignedChart): Promise<void> {
    if (await this.#confirm("LCOD_LBL_DELETE_THIS_CHART")) this.layout.deleteChart(chart);
  }

  /** An area needs no place; a chart waits for the one that is pressed next. */
  protected pick(entry: PaletteEntry): void {
    this.picked.update((former) => (former === entry || !entry.Id ? undefined : entry));
    if (this.#isPhone()) this.rightOpened.set(false);
    if (!entry.Id) void this.openEmptyAreaPopup();
  }

  /** Escape ends the choice of a place, else it closes the palette. What else closes by it comes first. */
  protected closeRight({ defaultPrevented }: Event): void {
    if (defaultPrevented || this.#document.querySelector("mat-dialog-container")) return;
    if (!this.picked()) this.rightOpened.set(false);
    this.picked.set(undefined);
  }

  protected pictureOf({ ImagePath }: DesignedChart): string {
    return `${CompanyAssets.imagePaths}reports/${encodeURIComponent(ImagePath)}.svg`;
  }

  protected highlight({ pointerPosition: { x, y } }: CdkDragMove): void {
    this.over.set(this.#areaAt(x, y));
  }

  protected drop(entry: PaletteEntry): void {
    const area = this.over();
    this.over.set(undefined);
    if (entry.Id) void this.openAddChartPopup(entry, area);
    else void this.openEmptyAreaPopup();
  }

  async openEmptyAreaPopup(): Promise<void> {
    const load = async () => (await import("./add-empty-area-dialog.component")).AddEmptyAreaDialogComponent;
    const entries = await this.#dialogs.open<AreaEntries>(load, fixedDialog);
    if (entries) this.layout.addArea({ Type: entries.areaType ?? "row", Size: entries.size ?? 100 });
  }

  /** Beside every area a chart has no place, whatever is entered for it. */
  async openAddChartPopup(entry: PaletteEntry, area?: DesignedArea): Promise<void> {
    // The focus comes back to the palette, as the pressed area's button goes.
    this.#place.querySelector<HTMLElement>("[aria-pressed=true]")?.focus();
    this.picked.set(undefined);
    const isSingleReport = this.isSingleParameterReport();
    const load = async () => (await import("./add-chart-dialog.component")).AddChartDialogComponent;
    const entries = await this.#dialogs.open<ChartEntries>(load, { ...fixedDialog, data: { isSingleReport } });
    if (entries && area) this.layout.addChart(area.SortNumber, await this.#chartOf(entry, entries));
  }

  /** The dialog stands until all is done, so that nothing changes meanwhile and nothing is stored twice. */
  protected async save(): Promise<void> {
    const report = this.reading.value();
    const data: ReportDialogData = {
      entries: this.#entries ?? entriesOf(report ?? {}),
      store: async (entries) => {
        this.#entries = entries;
        const stored = await (report ? this.#update(report, entries) : this.#add(entries));
        this.#entries = undefined;
        await (report ? this.load() : this.#open(stored));
      },
    };
    const load = async () => (await import("./admin-report-dialog.component")).AdminReportDialogComponent;
    await this.#dialogs.open(load, { ...fixedDialog, data });
  }

  #add(entries: ReportEntries): Promise<Report> {
    const isMultiple = !this.isSingleParameterReport();
    const Area = this.layout.areas().map((area) => ({
      ...area,
      Report: null,
      Chart: area.Chart.map((chart) => (isMultiple ? { ...chart, ParameterId: null } : { ...chart, Parameter: null })),
    }));
    return this.#service.addReports({
      ReportName: entries.en.name,
      MultipleParameterReport: isMultiple,
      ...fieldsOf(entries),
      Area,
      ReportFeatures: [],
    });
  }

  async #update(report: Report, entries: ReportEntries): Promise<Report> {
    const CompanyId = Number(await this.#session.getCompanyId());
    const { charts, deletedCharts, deletedAreas } = this.layout;
    const record: Draft<Report> = {
      ...report,
      ...fieldsOf(entries, report.Id),
      CompanyId,
      Area: this.layout.areas(),
    };
    return this.#service.updateReports(record, charts, report.Id, deletedCharts, deletedAreas);
  }

  /** Not everybody who may lay out a report may change it later. */
  async #open({ Id }: Report): Promise<void> {
    const mayEdit = this.zepIsAuthorized(this.abilities.reportEdit);
    await this.#router.navigate(mayEdit ? ["/reports/admin-report", Id] : ["/reports/report-list"]);
  }

  async #chartOf(type: PaletteEntry, entries: ChartEntries): Promise<DesignedChart> {
    const { name, parameter, parameters, size, processTypeId } = entries;
    return {
      Id: 0,
      ChartName: name,
      Size: size ?? 100,
      ImagePath: type.Value,
      ChartTypeId: type.Id,
      CompanyId: Number(await this.#session.getCompanyId()),
      ParameterId: typeof parameter === "object" ? (parameter?.Id ?? null) : null,
      ChartToParameters: parameters.map(({ Id }) => ({ ParameterId: Id, Parameter: null, ChartId: 0, Chart: null })),
      ReportDataProcessTypeId: processTypeId,
      ReportDataProcessType: null,
    };
  }

  async #askKind(): Promise<void> {
    const load = async () => (await import("./select-report-type-dialog.component")).SelectReportTypeDialogComponent;
    const kind = await this.#dialogs.open<ReportKind>(load, { ...fixedDialog, width: "400px" });
    if (kind) this.#kind.set(kind);
  }

  async #read(): Promise<Report | undefined> {
    if (this.#id === undefined) return undefined;
    const expand = [
      "ReportDescriptionTranslation, ReportNameTranslation",
      "Area($expand=Chart($expand=Parameter($expand=ParameterTranslation)))",
      "ReportToUnit($expand=Unit)",
      "ReportToProductType($expand=ProductType($expand=ProductTypeTranslation))",
    ].join(", ");
    const query = new QueryBuilder().setSelect("*").setExpand(expand).setOrder("Id asc").setSkip(0);
    return this.#service.setQueryBuilder(query).getReportsById(this.#id);
  }

  #confirm(message: string): Promise<boolean> {
    return this.#questions.confirm({ message, width: 250 });
  }

  #areaAt(x: number, y: number): DesignedArea | undefined {
    const found = this.#document.elementFromPoint(x, y)?.closest(".report-item-control");
    const boxes = [...this.#place.querySelectorAll(".report-item-control")];
    return this.layout.areas().find((_, index) => boxes[index] === found);
  }
}
