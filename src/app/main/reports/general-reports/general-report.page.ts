/*
 * Keeps a tab for each general report and shows the values of the open one. Reports are read with
 * their products and parameters, become tabs in #tabOf, and go back through #keeping to #store
 * when a tab is saved. Saving, refreshing and exporting first ask isStopped whether the dates can
 * be used. The open tab is moved on before its values are refreshed or exported, so that a period
 * lasting until now ends at the present time.
 */
import {
  afterRenderEffect,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  Injector,
  signal,
  untracked,
  viewChild,
} from "@angular/core";
import { MatButton, MatIconButton } from "@angular/material/button";
import { MatIcon } from "@angular/material/icon";
import { MatTabNavPanel } from "@angular/material/tabs";

import { BaseComponent } from "~/components/base.component";
import { ZepDateRangePickerComponent } from "~/components/fields/zep-date-range-picker/zep-date-range-picker.component";
import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { type FabButton, ZepFabMenuComponent } from "~/components/list/zep-fab-menu/zep-fab-menu.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { NameDirective } from "~/components/notices/name.directive";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { exportButton } from "~/components/reports/export-button";
import { NoReportsComponent } from "~/components/reports/no-reports.component";
import { ReportSaveButtonsComponent, type SavedFor } from "~/components/reports/report-save-buttons.component";
import { ReportTabs } from "~/components/reports/report-tabs";
import type { ReportKeeping } from "~/components/reports/saved-report-tab";
import { ReportTabsComponent } from "~/components/reports/report-tabs.component";
import { Conditions, notDeleted } from "~/models/query/conditions";
import { QueryBuilder } from "~/models/query/query-builder";
import { currentPeriod } from "~/models/report-period";
import type { GeneralReport, Parameter, Product } from "~/models/system/records";
import { GeneralReportService } from "~/providers/entities/general-report.service";
import { ParameterService } from "~/providers/entities/parameter.service";
import { ProductService } from "~/providers/entities/product.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { PagePart } from "~/providers/platform/page-part";
import { Reading } from "~/providers/rest/reading";
import { removed, written } from "~/providers/rest/written";
import { OpenForms, together } from "~/providers/session/open-forms";
import { Texts } from "~/providers/texts/texts";
import { choicesOf, type GeneralChoices, GeneralTab, mergedChoices } from "./general-tab";
import { TickListComponent, type TickSource } from "./tick-list.component";
import { ValueListComponent } from "./value-list.component";

/** Saved choices of products, parameters and a period, each with the values that it lists. */
@Component({
  selector: "general-report",
  imports: [
    FailureComponent,
    MatButton,
    MatIcon,
    MatIconButton,
    MatTabNavPanel,
    NameDirective,
    NoReportsComponent,
    ReportSaveButtonsComponent,
    ReportTabsComponent,
    TickListComponent,
    ValueListComponent,
    WaitingDialComponent,
    ZepDateRangePickerComponent,
    ZepFabMenuComponent,
    ZepTextFieldComponent,
  ],
  templateUrl: "./general-report.page.html",
  styleUrl: "./general-report.page.scss",
})
export class GeneralReportPage extends BaseComponent {
  protected readonly texts = inject(Texts);
  readonly #service = inject(GeneralReportService);
  readonly #products = inject(ProductService);
  readonly #parameters = inject(ParameterService);
  readonly #injector = inject(Injector);
  readonly #dialogs = inject(LazyDialogs);

  protected readonly list = new Reading<readonly GeneralReport[]>();
  protected readonly tabs = new ReportTabs<GeneralTab>();
  protected readonly newName = signal<string | null>("");
  /** On phones the choices cover the values. */
  protected readonly isChoosing = signal(false);
  /**
   * Undefined while the template doesn't draw it, as is the date picker below, which refresh and
   * isStopped allow for.
   */
  private readonly values = viewChild(ValueListComponent);
  private readonly dates = viewChild(ZepDateRangePickerComponent);

  protected readonly products: TickSource<Product> = {
    label: "LCOD_LBL_PRODUCTS",
    nameOf: ({ Name }) => Name,
    named: (text) => new Conditions<Product>().contains("Name", text),
    // Each query passes through notDeleted, so the list doesn't offer deleted products.
    read: (query) => this.#products.setQueryBuilder(query.within(notDeleted)).fetch(),
  };
  /**
   * The names of parameters lie in their translations, so showing a name, searching for it and
   * expanding the query all have to use ParameterTranslation.
   */
  protected readonly parameters: TickSource<Parameter> = {
    label: "LCOD_LBL_PARAMETERS",
    expand: this.#parameters.expandNames("ParameterTranslation"),
    nameOf: ({ ParameterTranslation }) => this.texts.name(ParameterTranslation),
    named: (text) => new Conditions<Parameter>().anyName("ParameterTranslation", text),
    read: (query) => this.#parameters.setQueryBuilder(query).fetch(),
  };
  /**
   * fetchReports and the read of #keeping share this, so a report that is read again has the same
   * lists and translated names as one from the first reading.
   */
  readonly #choices =
    `GeneralReportToParameter($expand=Parameter($expand=${this.#parameters.expandNames("ParameterTranslation")})), ` +
    "GeneralReportToProduct($expand=Product)";
  /**
   * One object serves all tabs, as it holds no state of a single one. The spread comes first, so
   * the members below win over those of mergedChoices with the same name.
   */
  readonly #keeping: ReportKeeping<GeneralReport, GeneralChoices> = {
    ...mergedChoices,
    choicesOf,
    // The given ownId is the answer for each report, whoever has it so far.
    ownerOf: (_report, ownId) => ownId,
    addressOf: (id) => `GeneralReports/${id}`,
    read: async (id) => (await this.#service.withRelated(this.#choices).getEntity(id)).data,
    write: (report, choices, UserId) => this.#store(report, choices, UserId),
  };
  readonly #scheduleButton: FabButton = {
    icon: "update",
    tooltip: this.texts.get("LCOD_LBL_CREATE_PERIODIC_REPORT"),
    onClick: () => void this.createPeriodicReport(),
  };
  /**
   * Without an open tab there are no buttons, which matters to their handlers: they take an open
   * tab for granted.
   */
  protected readonly buttons = computed(() => {
    const tab = this.tabs.open();
    return tab ? [exportButton(this.texts, tab.isStored(), () => this.exportToExcel()), this.#scheduleButton] : [];
  });

  /**
   * inject, effect and afterRenderEffect need an injection context, so #moveFocus has to be called
   * from here, too.
   */
  constructor() {
    super();
    // The function reads the tabs whenever it is called, so those added or removed later are taken
    // into account.
    inject(OpenForms).add(
      together(() => this.tabs.all().map(({ hasToLose, sending }) => ({ isEdited: hasToLose, sending }))),
    );
    // Only the change to another open tab shall start this. Without untracked, each signal that
    // moveOn reads would start it again.
    effect(() => {
      const tab = this.tabs.open();
      untracked(() => tab?.moveOn());
    });
    inject(PagePart).follow(this.isChoosing, () => this.isChoosing.set(false));
    this.#moveFocus();
    void this.fetchReports();
  }

  /** The button that opens the choices is hidden by them, and theirs with them. */
  #moveFocus(): void {
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Starts as false, so the first drawing of the page leaves the focus where it is.
    let wasChoosing = false;
    // Runs after the page is drawn, as an element that is still hidden can't take the focus.
    afterRenderEffect(() => {
      const isChoosing = this.isChoosing();
      if (isChoosing === wasChoosing) return;
      wasChoosing = isChoosing;
      host.querySelector<HTMLElement>(isChoosing ? "aside [role=combobox]" : ".choose")?.focus();
    });
  }

  async fetchReports(): Promise<void> {
    // The order by Id gives the tabs the same sequence at each reading.
    const query = new QueryBuilder().setExpand(this.#choices).setOrder("Id");
    const reports = await this.list.start(() => this.#service.find(query));
    // Without an answer the tabs stay as they are.
    if (reports) this.tabs.set(reports.map((report) => this.#tabOf(report)));
  }

  /** Begins a report with nothing but its name, which comes back when it is refused. */
  protected async onAddClicked(): Promise<void> {
    const Name = this.newName() ?? "";
    if (!Name.trim()) return;
    // Emptied before the answer comes, so the next name can be typed meanwhile.
    this.newName.set("");
    const draft = { Name, GeneralReportHistory: [], GeneralReportToParameter: [], GeneralReportToProduct: [] };
    // Taken before the waiting: tabs.add gets the tab that was open at the click, not the one that
    // is open when the answer comes.
    const open = this.tabs.open();
    const add = (report: GeneralReport) => this.tabs.add(this.#tabOf(report), open);
    const isAdded = await written(this.#service.addReport(draft), add);
    // What was typed meanwhile wins: a refused "Weekly" returns to an empty field, but doesn't
    // replace a "Daily" that stands there by then.
    if (!isAdded) this.newName.update((typed) => typed || Name);
  }

  protected async onSaveClicked(tab: GeneralTab, whom: SavedFor): Promise<void> {
    if (this.isStopped()) return;
    // Compared again after saving. refresh works on whichever tab is open, so it is left out when
    // the user went to another one, and also when the listed choices changed meanwhile.
    const before = tab.listed();
    const isStored = await tab.save(whom);
    if (isStored && tab === this.tabs.open() && tab.listed() === before) this.refresh();
  }

  protected async onDeleteClicked(tab: GeneralTab): Promise<void> {
    const { Id } = tab.report();
    // Handed over as a function, so nothing is read unless removed calls it.
    const find = () => this.#service.withRelated().getEntity(Id);
    await this.tabs.remove(tab, removed(this.#service.deleteReport(Id), find));
  }

  /** What stands in the dates of the open report is none. Until it is, nothing is read or saved with them. */
  protected isStopped(): boolean {
    // Without a date picker nothing stops.
    return !!this.dates()?.stops();
  }

  /** What goes on until now reaches further by now. */
  protected refresh(): void {
    if (this.isStopped()) return;
    const tab = this.tabs.open()!;
    // Compared by identity: where moveOn leaves the same object, nothing has changed that could
    // start a new reading, so getEntities is called by hand.
    const before = tab.listed();
    tab.moveOn();
    if (tab.listed() === before) this.values()?.getEntities();
  }

  /** The workbook has the stored products and parameters, but the period that shows. */
  exportToExcel(): void {
    if (this.isStopped()) return;
    const tab = this.tabs.open()!;
    // Comes before the period is read, or one that lasts until now would end where it was last
    // moved to.
    tab.moveOn();
    const { start, end } = tab.period();
    // MinDate and MaxDate follow the spread and so replace the dates of the stored report.
    this.#service.exportReport({ ...tab.report(), MinDate: start, MaxDate: end });
  }

  async createPeriodicReport(): Promise<void> {
    // Read before the code of the dialog is loaded, so a tab opened meanwhile doesn't change which
    // report is meant.
    const data = { GeneralReportId: this.tabs.open()!.report().Id };
    await this.#dialogs.open(
      async () => (await import("./add-periodic-report-dialog.component")).AddPeriodicReportDialogComponent,
      { width: "500px", data },
    );
  }

  /**
   * Tabs are also made long after the constructor, outside an injection context, so the injector
   * is handed to them.
   */
  #tabOf(report: GeneralReport): GeneralTab {
    return new GeneralTab(report, choicesOf(report), this.#keeping, this.#injector);
  }

  /**
   * Builds the links in two forms: with their Product or Parameter for the report that goes back
   * to the tab, and with null in place of these objects for the update, which names them by id.
   */
  async #store(
    report: GeneralReport,
    { Period, products, parameters }: GeneralChoices,
    UserId: number | null,
  ): Promise<GeneralReport> {
    const { Id, Name } = report;
    const { days, start, end } = currentPeriod(Period);
    const productLinks = products.map((Product) => ({ GeneralReportId: Id, ProductId: Product.Id, Product }));
    const parameterLinks = parameters.map((Parameter) => {
      const { Id: ParameterId, CompanyId } = Parameter;
      return { GeneralReportId: Id, ParameterId, CompanyId, Parameter };
    });
    // A count of 7 or of 0 days is sent as it is. Both -1 and null give a DatePeriodDays of null,
    // which leaves MinDate and MaxDate to tell the period.
    const stored = await this.#service.updateReport({
      Id,
      Name,
      UserId,
      // What goes on until now is kept by its dates.
      DatePeriodDays: days !== null && days >= 0 ? days : null,
      MinDate: start,
      MaxDate: end,
      GeneralReportToProduct: productLinks.map((link) => ({ ...link, GeneralReport: null, Product: null })),
      GeneralReportToParameter: parameterLinks.map((link) => ({
        ...link,
        GeneralReport: null,
        Parameter: null,
        Company: null,
      })),
    });
    // The answer comes without the two lists.
    return { ...stored, GeneralReportToProduct: productLinks, GeneralReportToParameter: parameterLinks };
  }
}
