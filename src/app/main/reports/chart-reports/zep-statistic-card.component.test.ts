/*
 * Leads a single card through waiting, known, turned and emptied, each step starting from the
 * state that the one before has left.
 */
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";

import { MatColors } from "./mat-colors";
import { ZepStatisticCardComponent } from "./zep-statistic-card.component";

it("A figure shows once it is known, also when it is 0; its card can be turned over until it is gone", async () => {
  TestBed.configureTestingModule({ imports: [MatIconTestingModule] });
  const fixture = TestBed.createComponent(ZepStatisticCardComponent);
  const card = fixture.nativeElement as HTMLElement;
  // Sets the given inputs, waits for the card to settle and returns its text, its button's label
  // and whether it is waiting. Inputs that are not named keep their value, so an empty object only
  // reads the card again.
  const set = async (inputs: object) => {
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    await fixture.whenStable();
    return [card.textContent.trim(), card.querySelector("button")?.ariaLabel, !!card.querySelector("[role=status]")];
  };
  const press = async () => {
    card.querySelector("button")!.click();
    return set({});
  };
  expect(await set({ description: "Hours", color: MatColors.GREEN, twoSided: true })).toEqual(["", undefined, true]);
  expect(await set({ value: 0 })).toEqual(["0Hours", "more", false]);
  expect(card.querySelector("b")!.style.color).toBe("rgb(58, 122, 80)");
  expect(await press()).toEqual(["", "Flip widget", false]);
  expect(await set({ value: null })).toEqual(["", undefined, true]);
  // The card was turned when its value went. That the front shows now proves that it was turned
  // back meanwhile, and that an empty text counts as known.
  expect(await set({ value: "" })).toEqual(["Hours", "more", false]);
  expect(await set({ twoSided: false })).toEqual(["Hours", undefined, false]);
});
