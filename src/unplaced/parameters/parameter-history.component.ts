import { Component, computed, inject, input, linkedSignal, resource, signal, viewChild } from "@angular/core";
import { MatCheckbox } from "@angular/material/checkbox";
import { MatTab, MatTabGroup } from "@angular/material/tabs";

import { ZepTextFieldComponent } from "~/components/fields/zep-text-field/zep-text-field.component";
import { DayFilterComponent } from "~/components/list/day-filter.component";
import { FailureComponent } from "~/components/notices/failure.component";
import { WaitingDialComponent } from "~/components/notices/waiting-dial.component";
import { QueryBuilder } from "~/models/query/query-builder";
import { folded } from "~/models/same-letters";
import type { Parameter, Product } from "~/models/system/records";
import { ParameterService } from "~/providers/entities/parameter.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { readValue } from "~/providers/rest/read-value";
import { Texts } from "~/providers/texts/texts";
import { ParameterHistoryListComponent } from "./parameter-history-list.component";

/** The values that a product has reported of the parameters of its type. Each picked parameter has a tab. */
@Component({
  selector: "parameter-history",
  imports: [
    DayFilterComponent,
    FailureComponent,
    MatCheckbox,
    MatTab,
    MatTabGroup,
    ParameterHistoryListComponent,
    WaitingDialComponent,
    ZepTextFieldComponent,
  ],
  templateUrl: "./parameter-history.component.html",
  styleUrl: "./parameter-history.component.scss",
})
export class ParameterHistoryComponent {
  readonly product = input.required<Pick<Product, "ProductTypeId" | "DeviceId">>();

  protected readonly texts = inject(Texts);
  readonly #types = inject(ProductTypeService);
  readonly #names = inject(ParameterService).expandNames("ParameterTranslation");

  /** What the product's type has, in the order in which it got it. */
  protected readonly parameterList = resource({
    params: () => this.product().ProductTypeId ?? undefined,
    loader: ({ params }) => this.#readParameters(params),
  });
  protected readonly filter = signal<string | null>("");
  protected readonly filteredParameters = computed(() => {
    const text = folded(this.filter() ?? "");
    return this.#all().filter((parameter) => folded(this.nameOf(parameter)).includes(text));
  });
  /** In the order in which they were picked, never none. */
  protected readonly selectedParameters = linkedSignal(() => this.#all().slice(0, 1));
  /** The tab that is open. Each visit is one of its own, which begins with the newest values and without dates. */
  protected readonly visit = linkedSignal<{ parameter?: Parameter }>(() => ({ parameter: this.#all()[0] }));
  protected readonly list = viewChild(ParameterHistoryListComponent);

  protected nameOf({ ParameterTranslation }: Parameter): string {
    return this.texts.name(ParameterTranslation);
  }

  protected onTabChanged(place: number): void {
    const parameter = this.selectedParameters()[place];
    // Said also when a pick has opened the tab.
    if (parameter !== this.visit().parameter) this.visit.set({ parameter });
  }

  /** The last tab opens. A parameter that is the only one stays. */
  protected onSelectChanged(parameter: Parameter, isPicked: boolean): void {
    const others = this.selectedParameters().filter((one) => one !== parameter);
    const picked = isPicked || !others.length ? [...others, parameter] : others;
    this.selectedParameters.set(picked);
    this.visit.set({ parameter: picked[picked.length - 1] });
  }

  #all(): readonly Parameter[] {
    return readValue(this.parameterList) ?? [];
  }

  async #readParameters(typeId: number): Promise<Parameter[]> {
    const query = new QueryBuilder()
      .setSelect("*")
      .setExpand(`ParameterDefinition($expand=Parameter($expand=${this.#names}))`)
      .setOrder("Id");
    const { dataList } = await this.#types.getProductTypesParameterDefinitions(typeId, query);
    // A type may have several definitions of one parameter.
    const parameters = dataList.map(({ ParameterDefinition }) => ParameterDefinition!.Parameter!);
    return [...new Map(parameters.map((parameter) => [parameter.Id, parameter])).values()];
  }
}
