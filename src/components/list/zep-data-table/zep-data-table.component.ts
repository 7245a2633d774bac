import { NgComponentOutlet, NgTemplateOutlet } from "@angular/common";
import {
  afterNextRender,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  linkedSignal,
  model,
  signal,
} from "@angular/core";
import { MatIcon } from "@angular/material/icon";
import { type Params, RouterLink } from "@angular/router";

import { BaseComponent } from "~/components/base.component";
import type { SortChange } from "~/components/list/zep-paginator.component";
import { NothingFoundComponent } from "~/components/notices/nothing-found.component";
import { Brand } from "~/providers/platform/brand";
import { InformationService } from "~/providers/platform/information.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { compactLayout, narrowLayout, phoneLayout } from "~/providers/platform/phone-layout";
import { patiently } from "~/providers/rest/written";
import { OpenPages } from "~/providers/session/open-pages";
import { isDatePattern } from "~/providers/texts/dates";
import { Texts } from "~/providers/texts/texts";
import { CellTexts } from "./cell-texts";
import type {
  DetailColumn,
  RowView,
  TableLayout,
  WidthClass,
  ZEPDataTableActionColumnData,
  ZEPDataTableColumnData,
} from "./columns";

const nextDirection = { "": "asc", asc: "desc", desc: "" } as const;

const iconColors: Readonly<Record<string, string>> = {
  red: "var(--mat-sys-error)",
  green: "var(--zep-on)",
  blue: "var(--mat-sys-primary)",
};

/**
 * The rows of a page of a list. It shows them as they come: sorting and paging are the back end's. A click on a row
 * opens all its values below it. On phones a row takes several lines.
 */
@Component({
  selector: "zep-data-table",
  imports: [MatIcon, NgComponentOutlet, NgTemplateOutlet, NothingFoundComponent, RouterLink],
  templateUrl: "./zep-data-table.component.html",
  styleUrl: "./zep-data-table.component.scss",
})
export class ZepDataTableComponent<T extends object> extends BaseComponent {
  /** Hears how the list is to be sorted. */
  readonly paginator = input.required<{ sort(change: SortChange): void }>();
  /** The rows; nothing before the first ones have been read. */
  readonly dataSource = input<readonly T[]>();
  readonly dataColumns = input.required<readonly ZEPDataTableColumnData<T>[]>();
  readonly actionColumns = input<readonly ZEPDataTableActionColumnData<T>[]>([]);
  readonly notExpandable = input(false);
  /** What a row opens when it is clicked: all its values, unless the list says otherwise. */
  readonly detailColumns = input<readonly DetailColumn<T>[]>();
  /** Rows that the list has by way of another record are muted. */
  readonly isInherited = input<(row: T) => boolean>();
  /** Rows that somebody has to look after are tinted. */
  readonly isAlarming = input<(row: T) => boolean>();
  /** The widths of the columns, for the widest table first. */
  readonly layouts = input<readonly TableLayout[]>();
  /** Draws the whole row on phones, but for its buttons. */
  readonly phoneRow = input<RowView>();
  /** The id of the record that is open elsewhere on the page. */
  readonly openId = input<number>();
  /** What shows is no longer what the back end has. */
  readonly isOutdated = input<() => boolean>(() => false);
  /** How the rows are sorted, for lists that begin with an order of their own. */
  readonly sorting = model<SortChange>({ active: "", direction: "" });

  protected readonly texts = inject(Texts);
  readonly #brand = inject(Brand);
  readonly #cells = inject(CellTexts);
  readonly #notices = inject(InformationService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #pages = inject(OpenPages);

  readonly #width = signal(Infinity);
  readonly #isPhone = phoneLayout();
  readonly #isNarrow = narrowLayout();
  readonly #isCompact = compactLayout();
  protected readonly layout = computed(() =>
    this.#isPhone() ? undefined : this.layouts()?.find(({ from }) => this.#width() >= from),
  );
  protected readonly drawnRow = computed(() => (this.#isPhone() ? this.phoneRow() : undefined));

  protected readonly expandedElement = signal<T | undefined>(undefined);
  /** A click only marks the row. */
  protected readonly isMarking = computed(() => this.detailColumns()?.length === 0);
  readonly #columns = computed(() => this.dataColumns().filter(({ fxShow }) => fxShow));
  protected readonly shownColumns = computed(() => {
    const widths = this.layout()?.columns;
    return this.#columns().filter((column, place) => widths?.[place] !== 0 && this.#isInSight(column));
  });
  protected readonly widths = computed(() => {
    const columns = this.#columns();
    const isShown = (place: number) => {
      const actions = this.#actionGroups()[place - columns.length];
      return this.#isInSight(columns[place] ?? actions[0]) && (!actions || this.#mayUse(actions));
    };
    return this.layout()?.columns.filter((width, place) => width !== 0 && isShown(place));
  });
  /** Columns keep their widths: where there is no room for them, the table scrolls sideways. */
  protected readonly leastWidth = computed(() =>
    this.widths()
      ?.map((width) => (width === "*" ? (this.layout()?.rest ?? 160) : typeof width === "number" ? width : 0))
      .reduce((sum, width) => sum + width, 0),
  );
  /** Phones show the columns of every width, and one of them large. */
  readonly #onPhones = computed(() => this.dataColumns().filter(({ fxShow }) => fxShow === "xs"));
  protected readonly firstOnPhones = computed(
    () => this.#onPhones().find(({ isName }) => isName) ?? this.#onPhones()[0],
  );
  /** Heads its row, and is what its buttons are about, for whoever can't see them side by side. */
  protected readonly naming = computed(() => {
    const shown = this.shownColumns();
    const isText = ({ fxShow, type }: (typeof shown)[number]) => fxShow === "xs" && type !== "icon" && type !== "image";
    return shown.find(({ isName }) => isName) ?? shown.find(isText);
  });
  protected readonly hasOneOnPhones = computed(() => this.#onPhones().length === 1);
  /** What was begun in these rows by their buttons and isn't done, or doesn't show yet. Nothing else begins there then. */
  readonly #underWay = linkedSignal<readonly T[] | undefined, readonly Pressed<T>[]>({
    source: this.dataSource,
    computation: (_, before) => (before?.value ?? []).filter(({ isDone }) => !isDone),
  });
  readonly #actionGroups = computed(() => [...Map.groupBy(this.actionColumns(), ({ name }) => name).values()]);
  /** What the user may do, and what leads to pages that don't send him away. */
  readonly #open = computed(() => new Set(this.actionColumns().filter((column) => this.#isOpen(column))));
  /** Buttons that the user never gets need no column. */
  protected readonly actionCells = computed(() => this.#actionGroups().filter((columns) => this.#mayUse(columns)));
  protected readonly rows = computed(() =>
    (this.dataSource() ?? []).map((row) => ({
      row,
      id: idOf(row),
      isInherited: this.isInherited()?.(row) ?? false,
      isAlarming: this.isAlarming()?.(row) ?? false,
      cells: this.shownColumns().map((column) => this.#cellOf(row, column)),
      actions: this.#actionsOf(row),
    })),
  );
  /** Those in sight: a cell that spans more of them takes room from the others. */
  protected readonly columnCount = computed(
    () => this.shownColumns().length + this.actionCells().filter(([first]) => this.#isInSight(first)).length,
  );
  /** Whether a row shows two buttons of a cell at once. Otherwise they share one place. */
  protected readonly showTogether = computed(() =>
    this.actionCells().map((_, cell) => this.rows().some(({ actions }) => actions[cell].filter(Boolean).length > 1)),
  );
  protected readonly details = computed(() => {
    const row = this.expandedElement();
    if (!row) return [];
    return (this.detailColumns() ?? this.dataColumns()).map((column) => ({
      label: this.headingOf(column),
      // In words, a symbol is what it says.
      text: column.iconText
        ? this.texts.get(column.iconText(row))
        : this.#cells.textOf(this.#cells.columnValue(row, column), column.pipe),
    }));
  });

  constructor() {
    super();
    const host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const destroyed = inject(DestroyRef);
    afterNextRender(() => {
      if (!this.layouts()) return;
      const observer = new ResizeObserver(([{ contentRect }]) => this.#width.set(contentRect.width));
      observer.observe(host);
      destroyed.onDestroy(() => observer.disconnect());
    });
  }

  protected onRowClick(row: T): void {
    if (this.notExpandable()) return;
    // Whoever marks a value to copy it doesn't want the row to open.
    if (window.getSelection()?.type === "Range") return;
    this.expandedElement.update((expanded) => (expanded === row && !this.isMarking() ? undefined : row));
  }

  /** On the row itself Enter and Space do what a click does; the buttons in it keep theirs. */
  protected onRowKey(event: KeyboardEvent, row: T): void {
    if (event.target !== event.currentTarget || !["Enter", " "].includes(event.key)) return;
    event.preventDefault();
    this.onRowClick(row);
  }

  /** The back end can't sort by one row of a list, nor by a button. */
  protected isSortable({ name, sortDisabled }: ZEPDataTableColumnData<T>): boolean {
    return !sortDisabled && !name.includes("[");
  }

  protected sort({ name }: ZEPDataTableColumnData<T>): void {
    const { active, direction } = this.sorting();
    this.sorting.set({ active: name, direction: nextDirection[active === name ? direction : ""] });
    this.paginator().sort(this.sorting());
  }

  protected ariaSort({ name, names }: ZEPDataTableColumnData<T>): "ascending" | "descending" | null {
    const { active, direction } = this.sorting();
    if (!direction || ![name, ...(names ?? [])].some((path) => path === active)) return null;
    return direction === "asc" ? "ascending" : "descending";
  }

  protected press({ run, reason }: { run: () => void; reason?: string }, { detail }: MouseEvent): void {
    // The second press of a double click may reach the row that has taken the place of the first one.
    if (detail > 1) return;
    // Phones have no pointer that could rest on it to learn why.
    if (reason) this.#notices.showSnackBar("info", reason);
    else run();
  }

  async #run(row: T, column: ZEPDataTableActionColumnData<T>): Promise<void> {
    const work = column.onClick?.(row);
    if (!(work instanceof Promise)) return;
    const pressed: Pressed<T> = { key: keyOf(row), column, isDone: false };
    this.#underWay.update((others) => [...others, pressed]);
    try {
      await patiently(work, this.#dialogs.isAsking);
    } finally {
      // What is done shows with the next rows.
      pressed.isDone = true;
      if (!this.isOutdated()()) this.#underWay.update((all) => all.filter((one) => one !== pressed));
    }
  }

  #cellOf(row: T, column: ZEPDataTableColumnData<T>) {
    const { names, type } = column;
    const pipe = type === "tooltip" ? undefined : column.pipe;
    const values =
      type === "multi-line" && names
        ? names.map((path) => this.#cells.valueOf(row, path))
        : [this.#cells.columnValue(row, column)];
    const [text, secondLine] = values.map((value) => this.#cells.textOf(value, pipe));
    const symbol = text === "-" ? undefined : text;
    return {
      text,
      secondLine,
      icon: type === "icon" ? symbol : undefined,
      iconText: column.iconText && this.texts.get(column.iconText(row)),
      picture: type === "image" ? this.#brand.typePicture(symbol) : undefined,
    };
  }

  /** Names are cut where there is no room, figures never. */
  #isWhole({ isWhole, type, pipe }: ZEPDataTableColumnData<T>): boolean {
    return isWhole ?? (type === "number" || type === "icon" || isDatePattern(pipe));
  }

  protected classesOf(column: ZEPDataTableColumnData<T>): string {
    const classes = {
      number: column.type === "number",
      whole: this.#isWhole(column),
      mark: this.layout() && column.type === "icon",
      drawn: column.cell,
      first: column === this.firstOnPhones(),
    };
    const own = Object.entries(classes).flatMap(([name, isSo]) => (isSo ? [name] : []));
    return [`from-${column.fxShow}`, ...own].join(" ");
  }

  protected headingOf({ label, unit }: DetailColumn<T>): string {
    return unit ? `${this.texts.get(label)} (${unit})` : this.texts.get(label);
  }

  protected iconColor(color?: string): string | undefined {
    return iconColors[color ?? ""];
  }

  /** Whether the window is wide enough for a column. What phones lack is left to the style sheet. */
  #isInSight({ fxShow }: { fxShow?: WidthClass }): boolean {
    return !(fxShow === "md" && this.#isNarrow()) && !(fxShow === "lg" && this.#isCompact());
  }

  #mayUse(columns: readonly ZEPDataTableActionColumnData<T>[]): boolean {
    return columns.some((column) => this.#open().has(column));
  }

  #isOpen({ authorizeAbility: ability, routerLink, hasRouteParam }: ZEPDataTableActionColumnData<T>): boolean {
    if (ability && !this.zepIsAuthorized(ability)) return false;
    return !routerLink || !this.#pages.isClosed(hasRouteParam ? `${routerLink}/1` : routerLink);
  }

  #actionsOf(row: T) {
    const cells = this.actionCells();
    const name = cells.length ? this.#nameOf(row) : "-";
    return cells.map((columns) => columns.map((column) => this.#actionOf(row, name, column)));
  }

  #actionOf(row: T, rowName: string, column: ZEPDataTableActionColumnData<T>) {
    const { icon, iconColor, isDisabled } = column;
    if (!(isDisabled?.(row) ?? true) || !this.#open().has(column)) return undefined;
    const reason = column.whyOff?.(row);
    const underWay = this.#underWay().filter(({ key }) => key === keyOf(row));
    const name = this.texts.get(column.tooltip);
    return {
      name,
      spoken: rowName === "-" ? name : `${name}: ${rowName}`,
      reason: underWay.length ? undefined : reason && this.texts.get(reason),
      isOff: !!reason || !!underWay.length,
      isBusy: underWay.some((work) => work.column === column),
      icon: typeof icon === "string" ? icon : icon(row),
      color: reason ? undefined : this.iconColor(typeof iconColor === "function" ? iconColor(row) : iconColor),
      run: () => void this.#run(row, column),
      link: constructLink(column.routerLink, column.hasRouteParam, idOf(row)),
      queryParams: column.queryParams && this.#constructQueryParams(row, column.queryParams),
    };
  }

  #nameOf(row: T): string {
    const column = this.naming();
    return column ? this.#cellOf(row, column).text : "-";
  }

  #constructQueryParams(row: T, fields: Params): Params {
    const valueOf = (field: string) => {
      const [record, names] = field.split("/");
      return names ? this.#cells.displayData(row, `${record}.${names}[0].Value`) : this.#cells.valueOf(row, field);
    };
    return Object.fromEntries(Object.entries(fields).map(([name, field]) => [name, valueOf(field as string)]));
  }
}

interface Pressed<T> {
  key: unknown;
  column: ZEPDataTableActionColumnData<T>;
  isDone: boolean;
}

/** What tells a row from the others, also when it is read anew. */
function keyOf(row: object): unknown {
  return idOf(row) || row;
}

function idOf(row: object): number {
  return (row as { Id?: number }).Id ?? 0;
}

function constructLink(link: string | undefined, hasRouteParam = false, id: number): string[] | undefined {
  if (!link) return undefined;
  const steps = link.split("/").filter(Boolean);
  return ["/", ...steps, ...(hasRouteParam && id ? [String(id)] : [])];
}
