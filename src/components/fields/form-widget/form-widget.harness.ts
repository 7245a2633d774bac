/*
 * Builds a CDK harness predicate that narrows widgets by what their getLabel gives.
 */
import {
  type BaseHarnessFilters,
  type ComponentHarness,
  type ComponentHarnessConstructor,
  HarnessPredicate,
} from "@angular/cdk/testing";

export interface WidgetFilters extends BaseHarnessFilters {
  label?: string | RegExp;
}

/** Finds a widget by its label, as people do. */
export function withLabel<H extends ComponentHarness & { getLabel(): Promise<string | null> }>(
  widget: ComponentHarnessConstructor<H>,
  options: WidgetFilters,
): HarnessPredicate<H> {
  // Without a label in the options this filter isn't added; a string must equal the whole label, a
  // regular expression need only match.
  return new HarnessPredicate(widget, options).addOption("label", options.label, (harness, label) =>
    HarnessPredicate.stringMatches(harness.getLabel(), label),
  );
}
