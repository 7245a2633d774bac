/*
 * Shows the values recorded for the products, parameters and period that are chosen in a report's
 * tab. The tab's listed signal steers it: an effect begins the list anew when that changes, and
 * read builds its request from the same signal. The rows come with ids only, so read adds the
 * names from the chosen records before the table gets them.
 */
import { Component, effect, inject, input, untracked } from "@angular/core";

import { BaseListPageComponent } from "~/components/frames/base-list-page.component";
import type { ListDefinition } from "~/components/frames/list-definition";
import { ZepListPageComponent } from "~/components/frames/zep-list-page/zep-list-page.component";
import { NothingFoundNotice } from "~/components/notices/nothing-found-notice";
import { ConstantParameterUnitTypes } from "~/models/constant-parameter-unit-types";
import { deviceTime } from "~/models/device-time";
import type { ParameterHistory } from "~/models/history/records";
import type { QueryBuilder } from "~/models/query/query-builder";
import { Response } from "~/models/response";
import { roundedText } from "~/models/rounded-text";
import { ParameterHistoryService } from "~/providers/entities/parameter-history.service";
import { Texts } from "~/providers/texts/texts";
import type { GeneralTab } from "./general-tab";

/** A value with the names of what it belongs to, which the reply doesn't have. */
interface NamedValue extends ParameterHistory {
  ProductName?: string;
  ParameterName?: string;
}

/** The bare values that a general report lists, the newest first. */
@Component({
  selector: "value-list",
  imports: [ZepListPageComponent],
  template: `<zep-list-page [page]="this"><ng-content /></zep-list-page>`,
})
export class ValueListComponent extends BaseListPageComponent<NamedValue> {
  readonly tab = input.required<GeneralTab>();

  readonly service = inject(ParameterHistoryService);
  readonly #texts = inject(Texts);
  readonly #nothingFound = inject(NothingFoundNotice);
  override readonly tableSize = 10;
  readonly list: ListDefinition<NamedValue> = {
    order: "DeviceDateTime desc",
    // Records without a value are left out by the back end, while those with a zero still come.
    fixed: () => "Value ne null",
    dataColumns: [
      { name: "ProductName", label: "LCOD_LBL_PRODUCT", fxShow: "xs", sortDisabled: true },
      { name: "DeviceSerialCode", label: "LCOD_LBL_DEVICE", fxShow: "md" },
      { name: "ParameterName", label: "LCOD_LBL_PARAMETER", fxShow: "xs", sortDisabled: true },
      { name: "Value", label: "LCOD_LBL_VALUE", fxShow: "xs", value: valueText, type: "number" },
      {
        name: "DeviceDateTime",
        label: "LCOD_LBL_MESSAGE_DATE",
        fxShow: "xs",
        // Falls back to the time of the last message where the device gave none.
        value: ({ DeviceDateTime, LastMsgDateTime }) => deviceTime(DeviceDateTime || LastMsgDateTime),
        pipe: "date",
      },
    ],
    notExpandable: true,
  };

  constructor() {
    super();
    // Empty until the effect has run once, so the first choices don't begin the list anew; only
    // later ones do.
    let former: unknown;
    effect(() => {
      const listed = this.tab().listed();
      // Comparing the objects is enough, as listed keeps its former one while the choices are the
      // same. Untracked keeps signals that are read while beginning anew from triggering this
      // effect.
      if (former && former !== listed) untracked(() => this.beginAnew());
      former = listed;
    });
  }

  protected override async read(query: QueryBuilder): Promise<Response<NamedValue>> {
    // Taken once, before the request, so that the names below fit the ids that were asked for even
    // if the choices change meanwhile.
    const { products, parameters, start, end } = this.tab().listed();
    // The whole record comes without asking.
    const service = this.service.setQueryBuilder(query.setSelect(undefined));
    const { dataList, status, totalCount } = await service.getParameterHistoryForGeneralReport({
      ParameterIds: parameters.map(({ Id }) => Id),
      ProductIds: products.map(({ Id }) => Id),
      MinDate: start,
      MaxDate: end,
    });
    this.#nothingFound.showIfEmpty(dataList);

    // Maps spare a search through the choices for each row. A row whose id isn't among them gets
    // no name.
    const productNames = new Map(products.map(({ Id, Name }) => [Id, Name]));
    const parameterNames = new Map(parameters.map((one) => [one.Id, this.#texts.name(one.ParameterTranslation)]));
    const rows = dataList.map((row) => ({
      ...row,
      ProductName: productNames.get(row.ProductId),
      ParameterName: parameterNames.get(row.ParameterId),
    }));
    // The total goes along with the rows, since these are one page and their number doesn't tell
    // how many there are.
    return new Response<NamedValue>({ value: rows, "@odata.count": totalCount }, status);
  }
}

/** Hours say more than seconds. */
function valueText({ Value, ParameterUnitTypeId }: ParameterHistory): string | number | null {
  // Null has to leave here, because null divided by 3600 is 0 and would pass for a value. A zero
  // needs no conversion either.
  if (!Value) return Value;
  // 5400 seconds become 1.5 hours, and 1000 seconds become 0.2777…, which is rounded to 0.28.
  // Other units keep their number and are only rounded.
  return roundedText(ParameterUnitTypeId === Number(ConstantParameterUnitTypes.second) ? Value / 3600 : Value, 2);
}
