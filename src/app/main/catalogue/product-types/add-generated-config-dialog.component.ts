/*
 * Asks for a description, has the configuration generated for a product type, and hands out the
 * result as a file and an Excel export. Sending goes through one private method that reports
 * generation errors and throws them on, so that nothing is handed out after a failure. Mismatches
 * don't count as a failure: the files are delivered, and a warning follows after the dialog has
 * closed.
 */
import { Component, inject } from "@angular/core";
import { FormField } from "@angular/forms/signals";
import { MAT_DIALOG_DATA, MatDialogRef } from "@angular/material/dialog";
import { lastValueFrom } from "rxjs";

import { dialogForm } from "~/components/fields/zep-form-dialog/dialog-form";
import { ZepFormDialogComponent } from "~/components/fields/zep-form-dialog/zep-form-dialog.component";
import { ZepLongTextComponent } from "~/components/fields/zep-long-text/zep-long-text.component";
import { notBlank } from "~/components/fields/zep-text-field/not-blank";
import { Warnings } from "~/components/notices/warnings";
import type { GeneratedConfigReply, GenerationError, GenerationMismatch } from "~/models/system/records";
import { GeneratedConfigService, generationErrorsOf } from "~/providers/entities/generated-config.service";
import { Texts } from "~/providers/texts/texts";
import { ConfigFiles } from "./config-files";

/**
 * Has the configuration of a product type's units made, and saves it. Whoever doesn't wait for that gets it all the same.
 */
@Component({
  selector: "app-add-generated-config-dialog",
  imports: [FormField, ZepFormDialogComponent, ZepLongTextComponent],
  template: `
    <zep-form-dialog goesOn title="LCOD_LBL_ADD_GENERATED_CONFIG" action="LCOD_LBL_SAVE" [form]="form">
      <zep-long-text label="LCOD_LBL_DESCRIPTION" [formField]="form.description" />
    </zep-form-dialog>
  `,
})
export class AddGeneratedConfigDialogComponent {
  /**
   * The dialog's data is the bare id of the product type, not an object, so whoever opens it has
   * to pass a number.
   */
  readonly #productTypeId = inject<number>(MAT_DIALOG_DATA);
  readonly #dialog = inject(MatDialogRef);
  readonly #service = inject(GeneratedConfigService);
  readonly #files = inject(ConfigFiles);
  readonly #warnings = inject(Warnings);
  readonly #texts = inject(Texts);

  protected readonly form = dialogForm({
    draft: { description: "" },
    rules: (path) => notBlank(path.description),
    // Runs in order: generate, download, export, warn. The export isn't awaited, so the result
    // doesn't depend on when it ends.
    send: async ({ description }) => {
      const { generatedConfig, mismatch, mismatchDetails } = await this.#generate(description);
      this.#files.downloadFile(generatedConfig);
      void this.#files.exportExcel(generatedConfig);
      // Must not be awaited: it waits for the dialog to close, and send would stay pending until
      // then.
      if (mismatch) void this.#openWarningDialog(mismatchDetails);
      return true;
    },
  });

  /**
   * Adds the record and gives back the reply with the generated configuration and any mismatches.
   */
  async #generate(Description: string): Promise<GeneratedConfigReply> {
    // The file fields go out empty, as their content is what the reply brings; the description and
    // the product type are added below.
    const config = { FileContext: "", StatusId: 1, PcfgVersion: "", PfileFormat: "" };
    try {
      return await this.#service.add({ ...config, ProductTypeId: this.#productTypeId, Description });
    } catch (error) {
      // Gives nothing for failures that carry no generation errors, such as a lost connection;
      // these are thrown on without opening the list.
      const errors = generationErrorsOf(error);
      if (errors) this.openGenerationErrorDialog(errors);
      // Thrown on in both cases, so that send fails too and neither the download nor a success
      // follows.
      throw error;
    }
  }

  /** The description stays, and can be sent again once the errors are mended. */
  openGenerationErrorDialog(errors: readonly GenerationError[]): void {
    // One group of three lines per error. UserMessage is a text key and gets translated; without
    // it the raw ErrorMessage is shown. Not awaited, so the failure reaches the form while the
    // list is still open.
    void this.#warnings.tell({
      title: "LCOD_LBL_GENERATED_CONFIG_ERROR",
      entries: errors.map(({ ParameterName, LocalParameterNumber, UserMessage, ErrorMessage }) => [
        ["LCOD_LBL_PARAMETER_NAME", ParameterName],
        ["LCOD_LBL_LOCAL_PARAMETER_NO", LocalParameterNumber],
        ["LCOD_LBL_ERROR_MESSAGE", UserMessage ? this.#texts.get(UserMessage) : ErrorMessage],
      ]),
    });
  }

  /** The units get the file, so this comes once the dialog is gone. */
  async #openWarningDialog(mismatches: readonly GenerationMismatch[]): Promise<void> {
    // The dialog may already be closed when the reply arrives. Its afterClosed then completes
    // without a value, for which lastValueFrom would reject; the default lets the warning appear
    // all the same.
    await lastValueFrom(this.#dialog.afterClosed(), { defaultValue: undefined });
    await this.#warnings.tell({
      title: "LCOD_LBL_GENERATED_CONFIG_WARNING",
      message: "LCOD_LBL_FAILED_PARAMETERS",
      entries: mismatches.map(({ ParameterName, Reason }) => [
        ["LCOD_LBL_PARAMETER_NAME", ParameterName],
        ["LCOD_LBL_MISMATCH_REASON", this.#texts.get(Reason)],
      ]),
    });
  }
}
