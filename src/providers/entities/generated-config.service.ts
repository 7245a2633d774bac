import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import { HttpError } from "~/models/http-error";
import type { Response } from "~/models/response";
import type {
  GeneratedConfig,
  GeneratedConfigReply,
  GenerationError,
  GenerationRefusal,
} from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService, type Outcome } from "./abstract-service";

/** The configuration files of units, which the back end makes for a whole product type. */
@Service()
export class GeneratedConfigService extends AbstractService<GeneratedConfig> {
  constructor() {
    super(inject(SystemService), "GeneratedConfigs");
  }

  getGeneratedConfigToProductType(productTypeId: number): Promise<Response<GeneratedConfig>> {
    return this.readList(`GeneratedConfigs/GetGeneratedConfigToProductType(key=${productTypeId})`);
  }

  /** The bare record, which comes only without a query. */
  getGeneratedConfigs(id: number): Promise<GeneratedConfig> {
    return this.readBody(`GeneratedConfigs/${id}`);
  }

  removeGeneratedConfig(id: number): Promise<GeneratedConfig[]> {
    return this.act("DeleteGeneratedConfig", id, {
      success: "LCOD_LBL_SUCCESS_DELETE_CONFIG_HISTORY",
      error: "LCOD_LBL_CANNOT_DELETE_CONFIG_HISTORY",
    });
  }

  /** Makes an active file passive, and the other way round. */
  changeStatusToGeneratedConfig(id: number): Promise<GeneratedConfig[]> {
    return this.act("ChangeStatusToGeneratedConfig", id, {
      success: "LCOD_LBL_SUCCESS_CHANGE_CONFIG_HISTORY",
      error: "LCOD_LBL_CANNOT_CHANGE_CONFIG_HISTORY",
    });
  }

  /** Has a file made. It can come with a list of parameters that didn't fit. */
  add(config: Draft<GeneratedConfig>): Promise<GeneratedConfigReply> {
    delete config.Id;
    return this.writeBody(() => this.restService.post("GeneratedConfigs", config), {
      success: "LCOD_LBL_GENERATED_CONFIG_ADDED_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_GENERATED_CONFIG",
      conflict: "LCOD_LBL_GENERATED_CONFIG_CONFLICT_WARNING",
    });
  }

  /** A refusal may name the file that holds the same already. Where it lists errors, whoever asked tells them. */
  protected override failureText(error: unknown, outcome: Outcome): string {
    const text = super.failureText(error, { ...outcome, plain: !!generationErrorsOf(error) });
    if (!(error instanceof HttpError) || error.status !== 409) return text;
    const fileName = (error.error as { fileName?: string } | null)?.fileName;
    return fileName ? `${text} ${fileName}` : text;
  }

  private async act(action: string, id: number, outcome: Outcome): Promise<GeneratedConfig[]> {
    const endPoint = `GeneratedConfigs/${action}${this.singleQuery()}`;
    return this.writeList(() => this.restService.patch(endPoint, id), outcome);
  }
}

/** What keeps a file from being made, where the back end says so. */
export function generationErrorsOf(error: unknown): readonly GenerationError[] | undefined {
  return error instanceof HttpError ? (error.error as Partial<GenerationRefusal> | null)?.generationErrors : undefined;
}
