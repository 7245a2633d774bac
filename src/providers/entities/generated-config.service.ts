import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import { HttpError } from "~/models/http-error";
import type { Response } from "~/models/response";
import { stateTexts } from "~/models/state-texts";
import type {
  GeneratedConfig,
  GeneratedConfigReply,
  GenerationError,
  GenerationRefusal,
} from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import type { Standing } from "~/providers/rest/today";
import { AbstractService, type Outcome } from "./abstract-service";

/** What has to be known of a file to do something to it. */
type ShownConfig = Pick<GeneratedConfig, "Id" | "StatusId">;

const byStatus: Standing<GeneratedConfig> = {
  fields: ["StatusId"],
  tell: ({ StatusId }) => stateTexts[StatusId],
};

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

  /** Only an active file can be removed. */
  removeGeneratedConfig(config: ShownConfig): Promise<unknown> {
    return this.act("DeleteGeneratedConfig", config, {
      does: "removal",
      success: "LCOD_LBL_SUCCESS_DELETE_CONFIG_HISTORY",
      error: "LCOD_LBL_CANNOT_DELETE_CONFIG_HISTORY",
    });
  }

  /** Makes an active file passive, and the other way round. */
  changeStatusToGeneratedConfig(config: ShownConfig): Promise<unknown> {
    return this.act("ChangeStatusToGeneratedConfig", config, {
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

  private act(action: string, config: ShownConfig, outcome: Outcome): Promise<unknown> {
    const endPoint = `GeneratedConfigs/${action}${this.singleQuery()}`;
    return this.command(config, byStatus, () => this.restService.patch(endPoint, config.Id), outcome);
  }
}

/** What keeps a file from being made, where the back end says so. */
export function generationErrorsOf(error: unknown): readonly GenerationError[] | undefined {
  return error instanceof HttpError ? (error.error as Partial<GenerationRefusal> | null)?.generationErrors : undefined;
}
