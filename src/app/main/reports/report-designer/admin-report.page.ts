import type { Point } from "@angular/cdk/drag-drop";
import {
  Component,
  computed,
  DestroyRef,
  DOCUMENT,
  ElementRef,
  inject,
  type OnInit,
  signal,
  viewChild,
} from "@angular/core";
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
import { isSame } from "~/models/same";
import type { Report } from "~/models/system/records";
import { ReportService } from "~/providers/entities/report.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { PagePart } from "~/providers/platform/page-part";
import { phoneLayout } from "~/providers/platform/phone-layout";
import { WayBack } from "~/providers/platform/way-back";
import { Reading } from "~/providers/rest/reading";
import { Today } from "~/providers/rest/today";
import { patiently, written } from "~/providers/rest/written";
import { OpenForms } from "~/providers/session/open-forms";
import { Sending } from "~/providers/session/sending";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { Texts } from "~/providers/texts/texts";
import type { AreaEntries } from "./add-empty-area-dialog.component";
import type { ChartEntries } from "./add-chart-dialog.component";
import type { ReportDialogData } from "./admin-report-dialog.component";
import { ChartPaletteComponent, type PaletteEntry } from "./chart-palette.component";
import { type DesignedArea, type DesignedChart, Layout } from "./layout";
import { fieldsOf, type ReportEntries } from "./report-entries";
import type { ReportKind } from "./select-report-type-dialog.component";

const fixedDialog = { width: "500px", disableClose: true } as const;

const dialogs = {
  kind: async () => (await import("./select-report-type-dialog.component")).SelectReportTypeDialogComponent,
  area: async () => (await import("./add-empty-area-dialog.component")).AddEmptyAreaDialogComponent,
  chart: async () => (await import("./add-chart-dialog.component")).AddChartDialogComponent,
  report: async () => (await import("./admin-report-dialog.component")).AdminReportDialogComponent,
};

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
  readonly #today = inject(Today);
  readonly #router = inject(Router);
  readonly #way = inject(WayBack);
  readonly #life = inject(DestroyRef);
  readonly #session = inject(TokenStorage);
  readonly #document = inject(DOCUMENT);
  readonly #isPhone = phoneLayout();
  readonly #place = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly palette = viewChild(ChartPaletteComponent);
  readonly #address = inject(ActivatedRoute).snapshot.paramMap.get("id");
  /** A new report has none until it is stored. */
  #id = addressId(this.#address);

  /** The stored report; null where there is none. */
  readonly reading = new Reading<Report | null>();
  readonly isNew = this.#address === null;
  /** What shows is what is stored, but for the user's changes. */
  readonly isReady = computed(
    () => !this.#isClearing() && (this.isNew || (!!this.reading.value() && !this.reading.failure())),
  );
  readonly #isClearing = signal(false);
  /** That of a report which has just been stored comes along, with what was laid out meanwhile. */
  readonly layout = layoutIn(this.#router.currentNavigation()?.extras.info);
  readonly #kind = signal<ReportKind>("single");
  readonly isSingleParameterReport = computed(() => this.#kind() === "single");
  /** What was entered for the report and isn't known to be stored. */
  #sent?: ReportEntries;
  /** The newest report before a new one went out, and the name of that, by which it is found if no answer came. */
  #newest = 0;
  #tried?: string;
  readonly #writtenAs: unknown = this.#id === undefined ? this : `Reports/${this.#id}`;
  readonly #saving = new Sending();
  /** The report is stored, and its own page takes the place of this one. */
  #isGoingOn = false;

  protected readonly rightOpened = signal(false);
  /** The palette's entry that waits for its area, and the area that a dragged one is over. */
  protected readonly picked = signal<PaletteEntry | undefined>(undefined);
  protected readonly over = signal<DesignedArea | undefined>(undefined);

  constructor() {
    super();
    inject(OpenForms).add({
      isEdited: () => this.isChanged() && !this.#isGoingOn,
      sending: { hasGoneOut: async () => (await this.#saving.hasGoneOut()) && this.layout.isSent },
    });
    this.#dialogs.prepare(dialogs.area, dialogs.chart, dialogs.report);
    // On phones the palette covers the board.
    inject(PagePart).follow(
      () => this.#isPhone() && this.rightOpened(),
      () => this.rightOpened.set(false),
    );
  }

  ngOnInit(): void {
    if (this.isNew) void this.#askKind();
    else void this.load();
  }

  /** What was laid out or entered isn't stored. */
  isChanged(): boolean {
    return this.layout.isChanged || !!this.#sent;
  }

  async load(): Promise<void> {
    const id = this.#id;
    const report = await this.reading.start(async () => (id !== undefined && (await this.#read(id))) || null);
    if (!report) return;
    this.#kind.set(report.MultipleParameterReport ? "multiple" : "single");
    this.layout.load(report.Area);
  }

  protected async undoLastAction(): Promise<void> {
    if (await this.#confirm("LCOD_LBL_UNDO_LAST_ACTION")) this.layout.undo();
  }

  /** Takes everything off the board; a stored report loses what is stored of it at once. Until then nothing can be added. */
  protected async clearBoard(): Promise<void> {
    if (!(await this.#confirm(this.texts.own("clearReport")))) return;
    if (this.#id === undefined) return this.#begin();
    this.#isClearing.set(true);
    await patiently(this.#clear(this.#id));
    this.#isClearing.set(false);
  }

  /** Nobody clears what others have laid out since he read the report: he sees it first. */
  async #clear(id: number): Promise<void> {
    const shown = this.reading.value() ?? undefined;
    const today = await this.#today.read(() => this.#read(id), shown);
    if (!today) return;
    if (shown && !isSame(shown.Area, today.Area)) {
      this.#today.tellStop(this.texts.own("lookFirst"));
      return this.load();
    }
    const clear = async (): Promise<void> => {
      if (!this.#isClearing()) return this.load();
      this.reading.set({ ...today, Area: [] });
      this.layout.clear();
    };
    await written(this.#service.clearReportById(id), clear, ({ mayBeDone }) => (mayBeDone ? this.load() : undefined));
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

  protected highlight({ x, y }: Point): void {
    this.over.set(this.#areaAt(x, y));
  }

  protected drop(entry: PaletteEntry): void {
    const area = this.over();
    this.over.set(undefined);
    if (!entry.Id) void this.openEmptyAreaPopup();
    else if (area) void this.openAddChartPopup(entry, area);
    // Beside every area a chart has no place: it waits for one before anything is entered for it.
    else if (this.picked() !== entry) this.pick(entry);
  }

  async openEmptyAreaPopup(): Promise<void> {
    const entries = await this.#dialogs.open<AreaEntries>(dialogs.area, fixedDialog);
    if (entries) this.layout.addArea({ Type: entries.areaType ?? "row", Size: entries.size ?? 100 });
  }

  async openAddChartPopup(entry: PaletteEntry, area: DesignedArea): Promise<void> {
    // The focus comes back to the palette, as the pressed area's button goes.
    this.#place.querySelector<HTMLElement>("[aria-pressed=true]")?.focus();
    this.picked.set(undefined);
    const isSingleReport = this.isSingleParameterReport();
    const entries = await this.#dialogs.open<ChartEntries>(dialogs.chart, { ...fixedDialog, data: { isSingleReport } });
    if (entries) this.layout.addChart(area.SortNumber, await this.#chartOf(entry, entries));
  }

  /**
   * The dialog stands until all is done, so that nothing changes meanwhile and nothing is stored twice. Whoever gives up
   * waiting goes on laying out, and the answer changes nothing of that.
   */
  protected async save(): Promise<void> {
    let isAwaited = true;
    const data: ReportDialogData = {
      stored: {
        address: this.#writtenAs,
        record: this.reading.value() ?? {},
        read: async () => (this.#id === undefined ? this.#readNew() : this.#read(this.#id)),
        show: (today) => this.reading.set(today as Report),
      },
      sent: this.#sent,
      store: (entries, today) => this.#send(entries, today, () => isAwaited),
    };
    await this.#dialogs.open(dialogs.report, { ...fixedDialog, data });
    isAwaited = false;
  }

  async #send(entries: ReportEntries, today: Partial<Report>, isAwaited: () => boolean): Promise<void> {
    this.#sent = entries;
    const sent = this.layout.areas();
    const id = await this.#saving.atOnce(async () => {
      if (!today.Id) return (await this.#add(entries)).Id;
      await this.#update(today.Id, today, entries);
      return today.Id;
    });
    if (this.#mayChange) this.#id = id;
    this.#sent = undefined;
    // Nobody is torn out of what he is doing by now. The next save knows what is stored.
    const isFree = isAwaited() || !this.#dialogs.isAsking();
    if (this.isNew && isFree && (this.#id !== undefined || sent === this.layout.areas())) await this.#goOn();
    else if (this.#id !== undefined) await this.load();
  }

  /** Not everybody who may lay out a report may change it later. */
  get #mayChange(): boolean {
    return this.zepIsAuthorized(this.abilities.reportEdit);
  }

  #add(entries: ReportEntries): Promise<Report> {
    const isMultiple = !this.isSingleParameterReport();
    this.#tried = nameOf(entries);
    this.layout.send();
    const Area = this.layout.areas().map((area) => ({
      ...area,
      Report: null,
      Chart: area.Chart.map((chart) => (isMultiple ? { ...chart, ParameterId: null } : { ...chart, Parameter: null })),
    }));
    const report = {
      ReportName: nameOf(entries),
      MultipleParameterReport: isMultiple,
      ...fieldsOf(entries),
      Area,
      ReportFeatures: [],
    };
    return this.#service.addReports(report, this.#mayChange);
  }

  /** Lays the board over what is stored now: others may have changed it, too, or a former try whose answer was lost. */
  async #update(id: number, today: Partial<Report>, entries: ReportEntries): Promise<void> {
    const CompanyId = Number(await this.#session.getCompanyId());
    this.layout.load(today.Area);
    this.layout.send();
    const { charts, deletedCharts, deletedAreas } = this.layout;
    const record: Draft<Report> = { ...today, ...fieldsOf(entries, id), CompanyId, Area: this.layout.areas() };
    await this.#service.updateReports(record, charts, id, deletedCharts, deletedAreas);
  }

  /** Leads from a new report that is stored by now to its own address, or to a page that is open to the user. */
  async #goOn(): Promise<void> {
    // Whoever has gone on to another page stays there, or gets there.
    if (this.#life.destroyed || this.#router.currentNavigation()) return;
    const list = this.zepIsAuthorized(this.abilities.reportView) ? ["/reports/report-list"] : ["/"];
    const page = this.#id === undefined ? list : ["/reports/admin-report", this.#id];
    this.#isGoingOn = true;
    await this.#way.replace(page, { info: this.layout });
    this.#isGoingOn = false;
    // Where no other page is open to the user he begins the next report.
    if (!this.#life.destroyed) this.#begin();
  }

  /** What was tried before is another report, stored or not: nothing of it comes back. */
  #begin(): void {
    this.layout.clear();
    this.#tried = undefined;
    void this.#askKind();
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
    const kind = await this.#dialogs.open<ReportKind>(dialogs.kind, { ...fixedDialog, width: "400px" });
    if (kind) this.#kind.set(kind);
  }

  /** A new report holds nothing yet, unless an earlier try was stored without an answer. */
  async #readNew(): Promise<Partial<Report> | undefined> {
    if (!this.#mayChange) return {};
    const query = new QueryBuilder().setSelect("Id,ReportName").setOrder("Id desc").setTop(20).setSkip(0);
    const reports = await this.#service.setQueryBuilder(query).getReports();
    if (this.#tried === undefined) this.#newest = reports.at(0)?.Id ?? 0;
    this.#id = reports.find(({ Id, ReportName }) => Id > this.#newest && ReportName === this.#tried)?.Id;
    return this.#id === undefined ? {} : this.#read(this.#id);
  }

  async #read(id: number): Promise<Report | undefined> {
    const expand = [
      "ReportDescriptionTranslation, ReportNameTranslation",
      "Area($expand=Chart($expand=Parameter($expand=ParameterTranslation)))",
      "ReportToUnit($expand=Unit)",
      "ReportToProductType($expand=ProductType($expand=ProductTypeTranslation))",
    ].join(", ");
    const query = new QueryBuilder().setSelect("*").setExpand(expand).setOrder("Id asc").setSkip(0);
    return this.#service.setQueryBuilder(query).getReportsById(id);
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

function nameOf({ words }: ReportEntries): string {
  return words.find(({ LanguageCode }) => LanguageCode === "en")!.name;
}

function layoutIn(info: unknown): Layout {
  return info instanceof Layout ? info : new Layout();
}
