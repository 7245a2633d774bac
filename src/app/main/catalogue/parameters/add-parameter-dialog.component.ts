/*
 * Asks for the fields of a new parameter in a dialog and adds it through the service. The fields,
 * their rules and their draft come from the parameter fields component, so this class only joins
 * them to the form and sends the result.
 */
import { Component, inject } from "@angular/core";

import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { QueryBuilder } from "~/models/query/query-builder";
import { ParameterService } from "~/providers/entities/parameter.service";
import {
  parameterDraft,
  ParameterFieldsComponent,
  parameterFields,
  parameterRules,
} from "./parameter-fields.component";

/** Adds a parameter and closes with its id. It gets its definitions on its own page. */
@Component({
  selector: "app-add-parameter-dialog",
  imports: [ParameterFieldsComponent, ZepFormDialogComponent],
  template: `
    <zep-form-dialog title="LCOD_LBL_PARAMETER" action="LCOD_LBL_ADD" [form]="form">
      <parameter-fields [form]="form" />
    </zep-form-dialog>
  `,
})
export class AddParameterDialogComponent {
  readonly #parameters = inject(ParameterService);
  protected readonly form = dialogForm({
    draft: parameterFields(),
    rules: parameterRules,
    // The query is set just before the call and asks for the names along with the new record,
    // though only its `Id` is passed on.
    send: async (fields) => {
      const query = new QueryBuilder().setSelect("*").setExpand(this.#parameters.expandNames("ParameterTranslation"));
      return (await this.#parameters.setQueryBuilder(query).addParameter(parameterDraft(fields))).Id;
    },
  });
}
