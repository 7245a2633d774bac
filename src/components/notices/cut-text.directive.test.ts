/*
 * Puts a span with the directive on a small page and asks its tooltip harness twice: before and
 * after the span reports more content than it has room for.
 */
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { Component } from "@angular/core";
import { TestBed } from "@angular/core/testing";
import { MatTooltipHarness } from "@angular/material/tooltip/testing";

import { CutTextDirective } from "./cut-text.directive";

@Component({ imports: [CutTextDirective], template: `<span zepCutText>A long name</span>` })
class Page {}

it("A text is shown whole in a tooltip, but only when it is cut", async () => {
  const fixture = TestBed.createComponent(Page);
  const tooltip = await TestbedHarnessEnvironment.loader(fixture).getHarness(MatTooltipHarness);
  await tooltip.show();
  expect(await tooltip.isOpen()).toBe(false);
  const text = (fixture.nativeElement as HTMLElement).querySelector("span")!;
  // The DOM offers scrollWidth only for reading, so a property on the element itself covers it and
  // stands in for a real layout.
  Object.defineProperty(text, "scrollWidth", { value: 90 });
  await tooltip.show();
  expect(await tooltip.getTooltipText()).toBe("A long name");
});
