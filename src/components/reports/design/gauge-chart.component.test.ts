/*
 * Renders the gauge with one series at a time and checks the text and colour of the value below
 * the dial, for readable, pale, missing and broken bands.
 */
import { inputBinding } from "@angular/core";
import { TestBed } from "@angular/core/testing";

import { GaugeChartComponent } from "./gauge-chart.component";

/**
 * Shares up to 0.5 have the first colour, those above it the second: 80 on a scale from 0 to 100
 * is 0.8 and takes the second.
 */
const halves = '[[0.5,"#0f7a55"],[1,"#2149c1"]]';

describe("The gauge of a designed report", () => {
  it.each([
    ["the chosen value in the colour of its band", [12.5, 80], halves, "80.00 °C", "#2149c1"],
    ["a value in a colour that can't be read", [0, 10], "", "10.00 °C", "#57616a"],
    ["a value in a red that is too light", [0, 120], undefined, "120.00 °C", "#b3261e"],
    ["a value below the scale", [0, -4.25], halves, "-4.25 °C", "#0f7a55"],
    ["bands that nobody can read as the usual ones", [0, 75], "{", "75.00 °C", "#3660b9"],
    ["no value of a machine that has none", [0, NaN], halves, "-", "#57616a"],
  ])("shows %s", async (_name, series, colors, text, color) => {
    const inputs = { series, index: 1, minValue: 0, maxValue: 100, valueUnit: "°C", colorJson: colors };
    const bindings = Object.entries(inputs).map(([name, value]) => inputBinding(name, () => value));
    const fixture = TestBed.createComponent(GaugeChartComponent, { bindings });
    // A first value is set without frames in between, so the final text is there at once.
    await fixture.whenStable();
    // The figures of the scale are texts too, and come before the value.
    const value = (fixture.nativeElement as HTMLElement).querySelector("text:last-of-type")!;
    expect([value.textContent, value.getAttribute("fill")]).toEqual([text, color]);
  });
});
