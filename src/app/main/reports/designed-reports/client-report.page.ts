/*
 * Runs a saved design over chosen products or the members of a fleet, and stores what was run as
 * the user's settings. Opening the page reads design and settings together, and settings with
 * products start a run at once. Runs go through #generate, which puts the run on show, stores it
 * and draws the charts from it. Workbook exports store the shown run again before they ask for the
 * file, while the PDF is made from the page itself. Saves queue up behind #saving, so two of them
 * do not overlap on this page.
 */
import {
  Component,
  computed,
  DestroyRef,
  inject,
  inputBinding,
  signal,
  type Type,
  viewChild,
  ViewContainerRef,
} from "@angular/core";
import { MatIconButton } from "@angular/material/button";
import { MatFormField } from "@angular/material/form-field";
import { MatIcon } from "@angular/material/icon";
import { MatOption, MatSelect } from "@angular/material/select";

import { ZepChoiceFieldComponent } from "~/components/fields/zep-choice-field/zep-choice-field.component";
import { ZepProductChipsAutocompleteComponent } from "~/components/fields/zep-product-chips-autocomplete/zep-product-chips-autocomplete.component";
import { BusyBarComponent } from "~/components/notices/busy-bar.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { NameDirective } from "~/components/notices/name.directive";
import { DesignedReportPage, type RunPeriod } from "~/components/reports/design/designed-report-page";
import { ZepDesignedReportComponent } from "~/components/reports/design/zep-designed-report.component";
import type { ChartOptions } from "~/models/chart";
import { Configure } from "~/models/configure";
import { deviceTime } from "~/models/device-time";
import type { Draft } from "~/models/draft";
import { QueryBuilder } from "~/models/query/query-builder";
import { currentPeriod } from "~/models/report-period";
import type { Chart, Parameter, Product, ProductGroup, Report, ReportFeatures } from "~/models/system/records";
import { ProductGroupService } from "~/providers/entities/product-group.service";
import { ProductReportService } from "~/providers/entities/product-report.service";
import { ProductService } from "~/providers/entities/product.service";
import { ReportFeatureService } from "~/providers/entities/report-feature.service";
import { InformationService } from "~/providers/platform/information.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { timeStamp } from "~/providers/rest/file-request.service";
import { Reading } from "~/providers/rest/reading";
import { patiently, written } from "~/providers/rest/written";
import { TokenStorage } from "~/providers/session/token-storage.service";
import { ZepProductListTableComponent } from "./product-list-table.component";
import type { ReportPaperComponent } from "./report-paper.component";

/** What a run is about. */
interface Run {
  products: readonly Product[];
  period: RunPeriod;
}

/** What users choose the products of a run by. */
const selections = ["product", "productGroup"] as const;
/**
 * Follows the list above, so a new kind is added there. nameOf and #chosen treat whatever is not
 * "product" as a fleet and would need a case for it.
 */
type SelectionKind = (typeof selections)[number];

/** Runs a designed report over products or a fleet, and comes up again as its user has run it last. */
@Component({
  selector: "app-client-report",
  imports: [
    BusyBarComponent,
    FailureComponent,
    MatFormField,
    MatIcon,
    MatIconButton,
    MatOption,
    MatSelect,
    NameDirective,
    ZepChoiceFieldComponent,
    ZepDesignedReportComponent,
    ZepProductChipsAutocompleteComponent,
    ZepProductListTableComponent,
  ],
  template: `
    <zep-designed-report [page]="this">
      <button
        action
        matIconButton
        type="button"
        disabledInteractive
        [disabled]="!hasProducts() || run.isLoading() || isLoadingPDF()"
        [showProgress]="isLoadingPDF()"
        [zepName]="texts.own('exportPdf')"
        (click)="exportAsPDF()"
      >
        <mat-icon svgIcon="pdf" />
        <span class="zep-dial" progressIndicator></span>
      </button>
      <div choice>
        <mat-form-field>
          <mat-select
            [aria-label]="texts.own('compared')"
            [value]="reportDataSelectionType()"
            (valueChange)="choose($event)"
          >
            @for (kind of selections; track kind) {
              <mat-option [value]="kind">{{ nameOf(kind) }}</mat-option>
            }
          </mat-select>
        </mat-form-field>
        @if (reportDataSelectionType() === "product") {
          <zep-product-chips-autocomplete
            label="LCOD_LBL_PRODUCT"
            [customSearch]="productService.productSearchForReports"
            [searchParam]="reportId"
            [(value)]="reportProducts"
          />
        } @else {
          <div class="fleet">
            <zep-choice-field
              required
              label="LCOD_LBL_PRODUCT_GROUP"
              [options]="productGroups.value() ?? []"
              [value]="selectedGroup()"
              (valueChange)="chooseFleet($event)"
            />
            @if (productGroups.isLoading() || members.isLoading()) {
              <zep-busy-bar />
            } @else if (productGroups.failure(); as failure) {
              <zep-failure [error]="failure" (retry)="readFleets()" />
            } @else if (members.failure(); as failure) {
              <zep-failure [error]="failure" (retry)="readMembers()" />
            }
          </div>
        }
      </div>
      <ng-container ngProjectAs="[head]">
        @if (report()?.Company; as company) {
          <zep-product-list-table
            class="report-list"
            [name]="name()"
            [products]="shown()?.products ?? []"
            [MinDateTime]="shown()?.period?.start"
            [MaxDateTime]="shown()?.period?.end"
            [company]="company"
          />
        }
      </ng-container>
    </zep-designed-report>
  `,
  styles: `
    @use "theme/widths";

    [choice] {
      display: grid;
      grid-template-columns: 224px minmax(0, 1fr);
      gap: 16px 24px;
      align-items: start;
      width: 100%;
    }

    .fleet {
      position: relative;
    }

    // The name of the field stands on its upper edge.
    zep-busy-bar {
      inset: auto 0 0;
    }

    @include widths.phone {
      [choice] {
        grid-template-columns: minmax(0, 1fr);
      }
    }
  `,
})
export class ClientReportComponent extends DesignedReportPage {
  /**
   * titleOf takes a chart's name from the translation asked for here, and #draw passes the same
   * parameter on to find the unit of the axis.
   */
  protected readonly chartExpand = `Parameter($expand=ParameterDefinition($expand=ParameterUnitType),${Configure.getTranslateFilter("ParameterTranslation", this.texts)})`;
  readonly gaugeLabel = "LCOD_LBL_PRODUCT";
  readonly invitation = "chooseForReport";
  protected readonly selections = selections;
  protected readonly productService = inject(ProductService);
  readonly #fleets = inject(ProductGroupService);
  readonly #features = inject(ReportFeatureService);
  readonly #results = inject(ProductReportService);
  readonly #session = inject(TokenStorage);
  readonly #notices = inject(InformationService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #place = inject(ViewContainerRef);
  readonly #life = inject(DestroyRef);
  /**
   * Undefined until the report is there and has a company, as the template draws the head only
   * then.
   */
  private readonly head = viewChild(ZepProductListTableComponent);

  readonly reportDataSelectionType = signal<SelectionKind>("product");
  /**
   * A run writes its products here too. After a run over a fleet, switching to single products
   * therefore starts with the members of that fleet.
   */
  readonly reportProducts = signal<readonly Product[]>([]);
  readonly productGroups = new Reading<readonly ProductGroup[]>();
  /** The id of the chosen fleet, as two may have one name. */
  readonly selectedGroup = signal<number | null>(null);
  /** The products of that fleet. */
  protected readonly members = new Reading<readonly Product[]>();
  /**
   * The latest request for members, kept so that a run can wait for it.
   */
  #membersAsked?: Promise<unknown>;
  /**
   * Members on their way matter only while a fleet is the choice; they do not hold up a run over
   * single products.
   */
  readonly #areMembersComing = computed(
    () => this.reportDataSelectionType() === "productGroup" && this.members.isLoading(),
  );
  /**
   * Holds whole products, and an empty list as long as the members are not read.
   */
  readonly groupIds = computed(() => this.members.value() ?? []);
  /** The run that shows. */
  readonly shown = signal<Run | undefined>(undefined);
  /** How the user has last run this report, once that has happened. */
  #settings?: ReportFeatures;
  /**
   * Tail of the queue of saves. It starts out settled, so the first save waits for nothing.
   */
  #saving: Promise<unknown> = Promise.resolve();
  readonly #isSaving = signal(false);
  /** The place of the product that all gauges show. */
  readonly selectedValue = signal(0);
  readonly isLoadingPDF = signal(false);

  readonly hasProducts = () => this.reportProducts().length > 0;
  /**
   * Workbooks are made from stored settings, so there is nothing to export before the first run or
   * while a save is under way.
   */
  readonly canExport = () => this.shown() !== undefined && !this.#isSaving();

  constructor() {
    super();
    // The flag is still set only if the page is left while the document is being made, so this
    // tells the user that it will not come.
    this.#life.onDestroy(() => {
      if (this.isLoadingPDF()) this.#notices.showSnackBar("info", this.texts.own("documentLeft"));
    });
  }

  protected nameOf(kind: SelectionKind): string {
    return this.texts.get(kind === "product" ? "LCOD_LBL_PRODUCTS" : "LCOD_LBL_FLEETS");
  }

  /**
   * An empty name becomes undefined, so callers have a single case for a chart without a title.
   */
  titleOf({ Parameter }: Chart): string | undefined {
    return this.texts.name(Parameter?.ParameterTranslation) || undefined;
  }

  placeOf(): number {
    return this.selectedValue();
  }

  /**
   * The chart is ignored on purpose of the shared place: turning one gauge turns them all to the
   * same product.
   */
  turn(_chart: Chart, place: number): void {
    this.selectedValue.set(place);
  }

  protected parameterOf({ Parameter }: Chart): Parameter | null | undefined {
    return Parameter;
  }

  /** What is on its way to the paper must not change. */
  override isDisabled(): boolean {
    // Members still on their way count as a choice, because generateChart waits for them. An empty
    // choice with nothing coming disables the run.
    return !(this.#chosen().length || this.#areMembersComing()) || this.isLoadingPDF() || super.isDisabled();
  }

  /**
   * The settings are filled in by readDesign, so they are looked at only after the base has opened
   * the report. Settings without products still fill in the period, but draw nothing. The false
   * keeps a run quiet that the user has not started.
   */
  override async open(): Promise<void> {
    await super.open();
    const settings = this.#settings;
    if (!settings) return;
    const run = this.#runOf(settings);
    this.datePeriodDays.set(run.period.days);
    this.minDateTime.set(run.period.start);
    this.maxDateTime.set(run.period.end);
    this.reportProducts.set(run.products);
    if (run.products.length) await this.#generate(run, false);
  }

  protected choose(kind: SelectionKind): void {
    this.reportDataSelectionType.set(kind);
    // Fleets are read when they are first needed. An empty list counts as read, so a company
    // without fleets is not asked for them again.
    if (kind === "productGroup" && !this.productGroups.value()) void this.readFleets();
  }

  protected async readFleets(): Promise<void> {
    await this.productGroups.start(() => this.#fleets.names());
  }

  /**
   * The id is set first, as readMembers builds its filter from it. The old members are dropped
   * before the new ones are asked for, or a run could take the products of the former fleet under
   * the new one's name.
   */
  protected chooseFleet(id: number | null): void {
    this.selectedGroup.set(id);
    this.members.set(undefined);
    void this.readMembers();
  }

  protected async readMembers(): Promise<void> {
    await this.members.start(async () => {
      const asked = this.#fleets.withMembers(`Id eq ${this.selectedGroup()}`, "$expand=Product($select=Id,Name)");
      // The request is kept before it is awaited, so that #awaitMembers can wait for the same one.
      this.#membersAsked = asked;
      const [fleet] = await asked;
      // A fleet that is not found gives an empty list, as do links without a product.
      return (fleet?.ProductGroupToProduct ?? []).flatMap(({ Product }) => Product ?? []);
    });
  }

  async generateChart(): Promise<void> {
    // The choice is read only after this wait, so the run takes the fleet chosen last. The page
    // may have been left by then, hence the check for destroyed below.
    if (this.#areMembersComing()) await this.run.start(() => this.#awaitMembers());
    const products = this.#chosen();
    if (products.length && !this.#life.destroyed) await this.#generate({ products, period: this.beginPeriod() });
  }

  /** The user may choose another fleet meanwhile. */
  async #awaitMembers(): Promise<true> {
    // Each turn waits for the request that is the latest at that moment: if fleet B is chosen
    // while A is loading, the loop goes round again for B. A failure only ends the wait; the
    // members are then empty and generateChart starts no run.
    while (this.#areMembersComing()) await this.#membersAsked!.catch(() => undefined);
    return true;
  }

  override readonly exportToExcel = (chart: Chart): void => {
    void this.#export((settings) => this.#results.exportReport(chart, settings, this.processOf(chart)));
  };

  protected exportAll(processType: string | undefined): void {
    const now = new Date();
    void this.#export((settings) =>
      this.#results.exportMultipleReports(this.report()!, settings, processType, now, now, 0),
    );
  }

  /**
   * The flag stays up from loading the code to saving the file, and isDisabled() blocks new runs
   * for as long. A failed save is caught in #putOnPaper, so the flag comes down after that as
   * well.
   */
  async exportAsPDF(): Promise<void> {
    this.isLoadingPDF.set(true);
    this.#notices.showSnackBar("info", this.texts.get("LCOD_LBL_EXPORT_MESSAGE"));
    const code = await this.#dialogs.load(() => import("./report-paper.component"), "documentFailed");
    if (code && !this.#life.destroyed) await this.#putOnPaper(code.ReportPaperComponent);
    this.isLoadingPDF.set(false);
  }

  async #putOnPaper(type: Type<ReportPaperComponent>): Promise<void> {
    // The head is handed over as a signal, not as its value, so the paper follows it if it
    // changes.
    const bindings = [inputBinding("page", () => this), inputBinding("head", this.head)];
    const paper = this.#place.createComponent(type, { bindings });
    try {
      await paper.instance.save(this.name() + timeStamp());
    } catch (error) {
      // The paper was placed in this page's view and goes with it, and the user has already been
      // told on leaving, so there is nothing left to remove or report.
      if (this.#life.destroyed) return;
      console.error("The document could not be made.", error);
      this.#notices.showSnackBar("error", this.texts.own("documentFailed"));
    }
    paper.destroy();
  }

  /** Only with the user's settings is it sure whether a run has to add some. */
  protected override async readDesign(): Promise<Report | null> {
    // If either of the two cannot be read, the whole reading fails. #save is more lenient and goes
    // on with the settings it knows.
    const [report, settings] = await Promise.all([super.readDesign(), this.#readSettings()]);
    if (!report) return null;
    // The head draws the pictures of the company's brand.
    if (report.Company) report.Company.AssetsPath ||= "dvn";
    this.#settings = settings;
    return report;
  }

  async #readSettings(): Promise<ReportFeatures | undefined> {
    // Without a report id there is nothing that settings could belong to.
    if (this.reportId === undefined) return undefined;
    const products = "ReportFeaturesToProduct($expand=Product($select=Id,Name))";
    const query = new QueryBuilder().setSelect("*").setExpand(products).setSkip(0);
    return this.#features.setQueryBuilder(query).getReportFeaturesById(this.reportId);
  }

  #chosen(): readonly Product[] {
    return this.reportDataSelectionType() === "product" ? this.reportProducts() : this.groupIds();
  }

  /** Quick periods have moved on since; own dates come as UTC without a mark. */
  #runOf({ DatePeriodDays: days, MinDateTime, MaxDateTime, ReportFeaturesToProduct: links = [] }: ReportFeatures): Run {
    const period = currentPeriod({ days, start: deviceTime(MinDateTime), end: deviceTime(MaxDateTime) });
    return { products: links.flatMap(({ Product }) => Product ?? []), period };
  }

  async #generate(run: Run, showSnackBar = true): Promise<void> {
    // The old place may lie beyond the new list: after place 4 of five products, a run over two
    // would have none to show there.
    this.selectedValue.set(0);
    this.reportProducts.set(run.products);
    // This very object marks the run. #export compares by identity, so a second run over the same
    // products still counts as another one.
    this.shown.set(run);
    // Not awaited, so the charts do not have to wait for the settings to be stored.
    void this.#store(run, showSnackBar);
    await this.drawAll(run.period, (chart) => this.#draw(chart, run));
  }

  /** The back end makes workbooks of the run that is stored, which may be that of another tab by now. */
  async #export(make: (settings: ReportFeatures) => void): Promise<void> {
    const run = this.shown()!;
    // Saving takes time, and a new run may have started meanwhile. The file is then not asked for,
    // as the stored settings could already be those of the newer run.
    if ((await this.#store(run, false)) && run === this.shown()) make(this.#settings!);
  }

  /** Keeps the user's choice, beside the run. One save waits for the other, so that only the first can add settings. */
  async #store(run: Run, showSnackBar: boolean): Promise<boolean> {
    const saving = patiently(this.#saving.then(() => this.#save(run, showSnackBar)));
    this.#saving = saving;
    this.#isSaving.set(true);
    const isStored = await saving;
    // Only the last save in the queue lowers the flag. If B was queued while A was running,
    // #saving is B's promise when A ends, and exports stay closed until B is done.
    if (saving === this.#saving) this.#isSaving.set(false);
    return !!isStored;
  }

  async #save({ products, period: { days, start, end } }: Run, showSnackBar: boolean): Promise<boolean> {
    // Another tab may have added them since.
    this.#settings = await this.#readSettings().catch(() => this.#settings);
    // The id decides between changing and adding. New settings go without an Id of their own, and
    // their product links carry 0 in its place.
    const id = this.#settings?.Id;
    const bare = { ReportFeaturesId: id ?? 0, ReportFeatures: null, Product: null };
    const settings: Draft<ReportFeatures> = {
      ...(id && { Id: id }),
      UserId: Number(await this.#session.getUserId()),
      ReportId: this.reportId,
      DatePeriodDays: days,
      MinDateTime: start ?? null,
      MaxDateTime: end ?? null,
      ReportFeaturesToProduct: products.map(({ Id: ProductId }) => ({ ProductId, ...bare })),
    };
    // Only the update is told whether to show a message; adding takes no such flag.
    const saving = id
      ? this.#features.updateReportFeaturesById(settings, id, showSnackBar)
      : this.#features.addReportFeatures(settings);
    // Settings that were just added are remembered with their id. Should the next save fail to
    // read them again, it still changes them instead of adding a second set.
    return written(saving, (stored) => (this.#settings ??= stored));
  }

  /**
   * Takes products and period from the run, not from the fields, which the user may have changed
   * since.
   */
  async #draw(chart: Chart, { products, period }: Run): Promise<ChartOptions> {
    const ids = products.map(({ Id }) => Id);
    const request = this.requestFor(chart, period, ids, chart.ParameterId!);
    const isOverTime = this.isOverTime(chart);
    // Asks by product even after a fleet was chosen, because the run already holds the members one
    // by one.
    const rows = await this.#results.getReportResults(request, "product", isOverTime, this.processOf(chart));
    const options = this.optionsFor(chart, products.length > 1);
    for (const { Name, Data } of rows) this.addResult(chart, options, Name, Data);
    // All lines measure the chart's one parameter, so a single axis with its unit replaces those
    // in the options.
    return { ...options, yAxes: [this.sharedAxis(this.unitFor(chart.Parameter).name)] };
  }
}
