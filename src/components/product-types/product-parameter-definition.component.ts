import { Component, inject } from "@angular/core";

import { PickListComponent } from "~/components/frames/zep-pick-list.component";
import type { QueryBuilder } from "~/models/query/query-builder";
import type { Response } from "~/models/response";
import type { ParameterDefinition } from "~/models/system/records";
import { ParameterDefinitionService } from "~/providers/entities/parameter-definition.service";
import { ParameterService } from "~/providers/entities/parameter.service";
import { ProductTypeService } from "~/providers/entities/product-type.service";
import { LazyDialogs } from "~/providers/platform/lazy-dialogs";
import { Texts } from "~/providers/texts/texts";
import type { ParameterAssignmentDialogData } from "./add-product-type-parameter-definition-dialog.component";
import { assignmentDialog, settingsOf } from "./assignment";
import { TypePicker } from "./type-picker";

/** The definitions that a product type doesn't have itself; what it has from a type above it can be set anew. */
@Component({
  selector: "product-parameter-definition",
  imports: [PickListComponent],
  template: `<zep-pick-list title="LCOD_LBL_PARAMETER_DEFINITIONS" [page]="this" />`,
})
export class ProductParameterDefinitionComponent extends TypePicker<ParameterDefinition> {
  readonly #definitions = inject(ParameterDefinitionService);
  readonly #types = inject(ProductTypeService);
  readonly #dialogs = inject(LazyDialogs);
  readonly #texts = inject(Texts);

  readonly service = null;
  readonly list = this.offer({
    expand: `ParameterSource, Parameter($expand=${inject(ParameterService).expandNames("ParameterTranslation")})`,
    fixed: () => `not ProductTypeToParameterDefinition/any(x: x/ProductTypeId eq ${this.type.productTypeId()})`,
    dataColumns: [
      { name: "Id", label: "LCOD_LBL_ID", fxShow: "sm" },
      {
        name: "Parameter.ParameterTranslation[0].Value",
        label: "LCOD_LBL_PARAMETER_NAME",
        fxShow: "xs",
        isName: true,
      },
      { name: "ParameterSource.Name", label: "LCOD_LBL_SOURCE", fxShow: "xs" },
      { name: "Parameter.ShortDesc", label: "LCOD_LBL_PARAMETER_DESC", fxShow: "sm" },
      { name: "Desc", label: "LCOD_LBL_PARAMETER_DEF_DESC", fxShow: "xs" },
    ],
    filterString: ["Parameter/ShortDesc", "Desc"],
    langSearch: ["Parameter/ParameterTranslation"],
    filterNumber: ["Id"],
  });

  async add(definition: ParameterDefinition): Promise<void> {
    const data: ParameterAssignmentDialogData = {
      parameterId: definition.ParameterId,
      name: this.#texts.name(definition.Parameter?.ParameterTranslation),
      save: (assignment) => {
        const settings = settingsOf(definition, this.type.productTypeId(), assignment);
        return this.follow(this.#types.addProductTypeParameterDefinition(...settings));
      },
    };
    await this.#dialogs.open(assignmentDialog, { width: "500px", data });
  }

  protected override read(query: QueryBuilder): Promise<Response<ParameterDefinition>> {
    return this.#definitions.setQueryBuilder(query).getParameterDefinitions();
  }
}
