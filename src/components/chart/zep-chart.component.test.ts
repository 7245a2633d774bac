import { ApplicationRef } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { chartOptions } from "~/components/frames/chart-options";
import type { ChartOptions, ChartSeries } from "~/models/chart";
import { ChartTypeIds } from "~/models/chart-type-ids";
import { LocaleService } from "~/providers/texts/locale.service";
import { savedFiles } from "~/testing/saved-files";
import { ZepChartComponent } from "./zep-chart.component";

/**
 * Has markup as well as braces with a bar, so that a name which is parsed anywhere, not just
 * written, comes out changed.
 */
const hostile = "<img src=x onerror=alert(1)> {a|b}";
const day = (date: number) => new Date(2026, 2, date).getTime();

describe("ZepChartComponent", () => {
  const saved = savedFiles();
  let drawn: string[];

  /** jsdom has neither sizes nor a canvas: here is one that keeps the texts drawn on it. */
  beforeEach(() => {
    // A fresh list for each test, or a text from the test before could end a wait too early.
    drawn = [];
    const context = new Proxy(
      {},
      {
        // Names that are not listed give a function that does nothing, so the drawing code can
        // call whatever it likes. Those listed are the ones whose result is used further.
        get: (_, name) =>
          ({
            fillText: (text: string) => drawn.push(text),
            // Six pixels a letter: layouts that depend on the width of a text come out the same on
            // every machine.
            measureText: (text: string) => ({ width: text.length * 6 }),
            createLinearGradient: () => ({ addColorStop: () => undefined }),
            canvas: document.createElement("canvas"),
          })[name as string] ?? (() => undefined),
        // A set trap that doesn't return true makes assignments throw in strict mode, and drawing
        // assigns styles and fonts all the time.
        set: () => true,
      },
    );
    vi.spyOn(HTMLCanvasElement.prototype, "getContext").mockReturnValue(context as never);
    vi.stubGlobal(
      "ResizeObserver",
      class {
        constructor(private readonly tell: (entries: unknown[]) => void) {}
        /**
         * Answers at once, where a browser would wait for its next layout. The size is therefore
         * known as soon as the component observes its stage.
         */
        observe = () => this.tell([{ contentRect: { width: 600, height: 300 } }]);
        disconnect = () => undefined;
      },
    );
  });
  afterEach(() => vi.unstubAllGlobals());

  // The tables below call this while the tests are being collected, before any beforeEach has run.
  function options(type: ChartTypeIds, changes: Partial<ChartOptions> = {}): ChartOptions {
    return { ...chartOptions("Rapor", type, "Tarih", false, "palette1"), ...changes };
  }

  // Set by show, so it can be called only after that. It gives new options to the same component,
  // which keeps its state.
  let change: (shown: ChartOptions) => void;
  function show(shown: ChartOptions, part?: { startValue: number; endValue: number }): HTMLElement {
    TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
    const fixture = TestBed.createComponent(ZepChartComponent);
    change = (shown) => fixture.componentRef.setInput("options", shown);
    // The options are a required input and must be there before the first change detection, which
    // autoDetectChanges starts.
    change(shown);
    fixture.componentRef.setInput("part", part);
    fixture.autoDetectChanges();
    return fixture.nativeElement as HTMLElement;
  }

  // The first day tells the series apart (10, 11, 12 and so on), the second is a gap in all of
  // them, and the third is equal, so that two stacked bars reach 25.
  const series = (...names: string[]): ChartSeries[] =>
    names.map((name, index) => ({
      name,
      data: [
        [day(1), 10 + index],
        [day(2), null],
        [day(3), 12.5],
      ],
    }));

  // The last column is a text that must appear on the canvas. Shares are worked out from the
  // values: 30 of 30 + 10 is 75 %, and the half ring tells 30 %, the mean of 20 and 40.
  it.each<[string, ChartOptions, string]>([
    ["lines", options(ChartTypeIds.LINE, { series: series("Hız", hostile) }), "12.50"],
    ["areas", options(ChartTypeIds.AREA, { series: series("Hız", hostile) }), "Tarih"],
    ["bars", options(ChartTypeIds.BAR, { series: series("Hız", hostile) }), "Tarih"],
    ["stacked bars", options(ChartTypeIds.BAR_STACKED, { series: series("Hız", hostile) }), "25"],
    ["a heat map", options(ChartTypeIds.HEATMAP, { series: series("Hız", hostile) }), "Hız"],
    ["a pie", options(ChartTypeIds.PIE, { series: [30, 10], labels: ["Hız", hostile] }), "75 %"],
    ["the figure of a pie's only slice", options(ChartTypeIds.PIE, { series: [30], labels: [hostile], yAxes: [{ title: "", color: undefined, opposite: false, decimals: 2, unit: "L" }] }), "30 L"], // prettier-ignore
    ["a donut", options(ChartTypeIds.DONUT, { series: [30, 10], labels: ["Hız", hostile] }), "25 %"],
    ["a ring", options(ChartTypeIds.RADIALBAR, { series: [37.5], labels: [hostile] }), "37.50 %"],
    ["a half ring", options(ChartTypeIds.RADIALBAR_GAUGE, { series: [20, 40], labels: ["Hız", hostile] }), "30 %"],
  ])("draws %s, with markup in names as text", async (_name, shown, text) => {
    const chart = show(shown);
    await vi.waitFor(() => expect(drawn).toContain(text));
    expect(chart.querySelector(".canvas")!.getAttribute("aria-label")).toContain(hostile);
    // An img element would mean that the name had been read as markup on its way into the page.
    expect(chart.querySelector("img")).toBeNull();
  });

  it.each([
    ["sum", "18"],
    ["min", "-4"],
    ["max", "12"],
    [undefined, "6"],
  ])("gives the ninth share and all further ones the value of its kind: %s", (process, value) => {
    // Eight shares stand alone, and 10, -4, NaN and 12 fall together: their sum is 18, and without
    // a process their mean is 18 / 3 = 6, as NaN is not counted.
    const series = [1, 2, 3, 4, 5, 6, 7, -8, 10, -4, NaN, 12];
    const labels = series.map((_, index) => `Araç ${index + 1}`);
    const chart = show(options(ChartTypeIds.PIE, { series, labels, legend: "below", process }));
    const values = Array.from(chart.querySelectorAll(".value"), (item) => item.textContent);
    expect(values).toEqual(["1", "2", "3", "4", "5", "6", "7", "-8", value]);
  });

  it("says no title twice that differs in capitals alone", async () => {
    const titled = (subtitle: string) => options(ChartTypeIds.PIE, { title: "Yakıt Seviyesi", subtitle });
    const chart = show(titled("YAKIT SEVİYESİ"));
    const head = () => chart.querySelector("zep-chart-head")!.textContent.trim();
    expect(head()).toBe("Yakıt Seviyesi");
    change(titled("Depodaki yakıt"));
    await vi.waitFor(() => expect(head()).toContain("Depodaki yakıt"));
  });

  it("names the ninth series and all further ones once, without the value of any ring", async () => {
    const names = Array.from({ length: 11 }, (_, index) => `Araç ${index + 1}`);
    const chart = show(options(ChartTypeIds.LINE, { series: series(...names) }));
    const legend = () => Array.from(chart.querySelectorAll("li"), (item) => item.textContent.trim());
    expect(legend()).toEqual([...names.slice(0, 8), "Diğer"]);
    // These labels carry a value within the name itself, which the common entry must not take over
    // from one of its rings.
    const labels = names.map((name) => `${name}: 5 (0, 10)`);
    change(options(ChartTypeIds.RADIALBAR, { series: names.map(() => 50), labels }));
    await vi.waitFor(() => expect(legend()).toEqual([...labels.slice(0, 8), "Diğer"]));
  });

  it("tells how far the ninth series and all further ones reach together, and saves each", async () => {
    const names = Array.from({ length: 11 }, (_, index) => `Araç ${index + 1}`);
    const chart = show(options(ChartTypeIds.LINE, { series: series(...names) }));
    const slider = chart.querySelector("[role=slider]")!;
    slider.dispatchEvent(new KeyboardEvent("keydown", { key: "Home" }));
    await TestBed.inject(ApplicationRef).whenStable();
    // The last three series have 18, 19 and 20 on the first day, told as their mean with the range
    // behind it. Nine rows stay below the limit of ten, so none is dropped.
    expect(slider.getAttribute("aria-valuetext")).toMatch(/Araç 8: 17, Diğer: 19 \(18 – 20\)$/);
    chart.querySelector("button")!.click();
    // The file is made from the options as given, not from the grouped series, so all eleven
    // columns are there.
    expect((await saved[0].file.text()).split("\r\n")[1]).toBe(
      `01.03.2026 00:00:00;${names.map((_, i) => 10 + i).join(";")}`,
    );
  });

  it.each([
    ["tr", "12,5"],
    ["es", "12,5"],
    ["en", "12.5"],
  ])(
    "saves the values as spreadsheets in %s read them, in a table that no name can turn into something else",
    async (language, half) => {
      // The first name begins like a formula and gets an apostrophe before it. The second only
      // contains one, so quotation marks around it and doubled ones within are enough.
      const chart = show(options(ChartTypeIds.LINE, { series: series("=1+1", 'Devir,=1+1 "B"') }));
      // Registered after the chart is there: the language is read at the time of saving.
      TestBed.inject(LocaleService).registerLocale(language);
      chart.querySelector("button")!.click();
      expect(saved[0].name).toBe("Rapor.csv");
      expect((await saved[0].file.text()).replace("\uFEFF", "").split("\r\n")).toEqual([
        `"LCOD_LBL_DATETIME";"'=1+1";"Devir,=1+1 ""B"""`,
        "01.03.2026 00:00:00;10;11",
        "02.03.2026 00:00:00;;",
        `03.03.2026 00:00:00;${half};${half}`,
      ]);
    },
  );

  // A series may have times and still nothing to show, so counting series or points would not do.
  it.each<[string, ChartSeries[]]>([
    ["no series", []],
    ["times without a value", [{ name: "Hız", data: [[day(1), null]] }]],
  ])("says that there is nothing to show for %s", (_name, series) => {
    const chart = show(options(ChartTypeIds.LINE, { series }));
    expect(chart.textContent).toContain("LCOD_LBL_NO_DATA_FOUND");
    expect(chart.querySelector("button")).toBeNull();
  });

  // Lines keep the chosen part as times, bars as places counted from 0.
  it.each([
    ["lines", ChartTypeIds.LINE, { startValue: day(1), endValue: day(2) }],
    ["bars", ChartTypeIds.BAR, { startValue: 0, endValue: 1 }],
  ])("begins with the part of the time that another drawing of its %s shows", async (_name, type, part) => {
    const chart = show(options(type, { series: series("Hız") }), part);
    // Zooming out goes through the drawing and does nothing before there is one.
    await vi.waitFor(() => expect(drawn).toContain("Tarih"));
    const whole = () => chart.querySelector<HTMLElement>("[aria-label='Tüm dönemi göster']");
    whole()!.click();
    await vi.waitFor(() => expect(whole()).toBeNull());
  });

  it("tells its values to the keyboard, too", async () => {
    const chart = show(options(ChartTypeIds.LINE, { series: series("Hız", "Yakıt") }));
    await vi.waitFor(() => expect(drawn).toContain("Tarih"));
    const slider = chart.querySelector("[role=slider]")!;
    const press = async (key: string) => {
      slider.dispatchEvent(new KeyboardEvent("keydown", { key }));
      await TestBed.inject(ApplicationRef).whenStable();
      return slider.getAttribute("aria-valuetext");
    };
    // With nothing pointed at yet, the right arrow leads to the first time, not the second.
    expect(await press("ArrowRight")).toBe("01/03/2026 00:00, Hız: 10, Yakıt: 11");
    expect(await press("End")).toBe("03/03/2026 00:00, Hız: 12.50, Yakıt: 12.50");
    // Both series have a gap here, so the time stands alone.
    expect(await press("ArrowLeft")).toBe("02/03/2026 00:00");
  });

  it("stays usable when newer values are fewer than those that the keyboard was at", async () => {
    const bars = (count: number) =>
      options(ChartTypeIds.BAR, { series: series("Hız").map((one) => ({ ...one, data: one.data.slice(0, count) })) });
    const chart = show(bars(3));
    await vi.waitFor(() => expect(drawn).toContain("Tarih"));
    const slider = chart.querySelector("[role=slider]")!;
    slider.dispatchEvent(new KeyboardEvent("keydown", { key: "End" }));
    // Each round builds on the one before. With one value left the keyboard moves to that time,
    // and it stays there when three are back, instead of returning to the end. Without values the
    // attribute is gone, but the slider must remain the same element.
    for (const [count, told] of [
      [1, "01/03/2026 00:00, Hız: 10"],
      [0, null],
      [3, "01/03/2026 00:00, Hız: 10"],
    ] as const) {
      change(bars(count));
      await TestBed.inject(ApplicationRef).whenStable();
      expect(slider.getAttribute("aria-valuetext")).toBe(told);
    }
  });
});
