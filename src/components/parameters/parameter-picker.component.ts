/*
 * Adapts the general autocomplete field to parameters by replacing two things: the search it uses
 * and the text it shows for a value. The template is the general field's own.
 */
import { Component, inject } from "@angular/core";

import type { Picked } from "~/components/fields/search/picked";
import type { SearchFunction } from "~/components/fields/search/picker-search";
import {
  autoCompleteImports,
  ZepAutoCompleteComponent,
} from "~/components/fields/zep-auto-complete/zep-auto-complete.component";
import type { Parameter } from "~/models/system/records";
import { ParameterService } from "~/providers/entities/parameter.service";
import { numberedParameter } from "./numbered-parameter";

/** Picks a parameter, found by its name and shown with its number. */
@Component({
  selector: "parameter-picker",
  imports: [autoCompleteImports],
  templateUrl: "../fields/zep-auto-complete/zep-auto-complete.component.html",
})
export class ParameterPickerComponent extends ZepAutoCompleteComponent<Parameter> {
  readonly #parameters = inject(ParameterService);
  readonly #numbered = numberedParameter();

  protected override usualSearch(): SearchFunction<Parameter> {
    return this.#parameters.searchForReports;
  }

  /**
   * The value is a parameter, a text or null. A parameter is written with its number, a text is
   * shown unchanged, and null gives an empty text.
   */
  protected override readonly displayFn = (value: Picked<Parameter>): string =>
    value && typeof value !== "string" ? this.#numbered(value) : (value ?? "");
}
