import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import type { ReportFeatures } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

const saved = "LCOD_LBL_REPORT_FEATURES_UPDATE_SUCCESS";

/** Over which products and what period each user last ran a designed report. */
@Service()
export class ReportFeatureService extends AbstractService<ReportFeatures> {
  constructor() {
    super(inject(SystemService), "ReportFeatures");
  }

  /** The signed-in user's settings for a report, if there are any yet. */
  async getReportFeaturesById(reportId: number): Promise<ReportFeatures | undefined> {
    const endPoint = `GetReportFeaturesByReportId(${reportId})${this.query().getQuery()}`;
    return (await this.readBody<ReportFeatures[]>(endPoint))[0];
  }

  addReportFeatures(reportFeatures: Draft<ReportFeatures>): Promise<ReportFeatures> {
    return this.write(() => this.restService.post("AddReportFeature", reportFeatures), {
      success: saved,
      error: "LCOD_LBL_ERROR_ADDING_REPORT_FEATURES",
    });
  }

  /** Settings that are only restored need no notice that they were saved. */
  updateReportFeaturesById(
    reportFeatures: Draft<ReportFeatures>,
    key: number,
    showSnackBar = true,
  ): Promise<ReportFeatures> {
    const body = { reportFeatures, reportFeaturesToProductArray: reportFeatures.ReportFeaturesToProduct };
    return this.write(() => this.restService.patch(`UpdateReportFeatureById(${key})`, body), {
      success: showSnackBar ? saved : undefined,
      error: "LCOD_LBL_ERROR_UPDATING_REPORT_FEATURES",
    });
  }
}
