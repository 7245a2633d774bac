import { inject, Service } from '@angular/core';

import { type Draft } from '~/models/draft';
import { type ReportFeatures } from '~/models/system/records';
import { AbstractService } from '~/providers/abstract-service';
import { SystemService } from '~/providers/rest/system.service';

const saved = 'LCOD_LBL_REPORT_FEATURES_UPDATE_SUCCESS';

/** Over which products and what period each user last ran a designed report. */
@Service()
export class ReportFeatureService extends AbstractService<ReportFeatures> {
  constructor() {
    super(inject(SystemService), 'ReportFeatures');
  }

  /** The signed-in user's settings for a report, if there are any yet. */
  async getReportFeaturesById(reportId: number): Promise<ReportFeatures | undefined> {
    const endPoint = `GetReportFeaturesByReportId(${reportId})${this.query().getQuery()}`;
    return (await this.readBody<ReportFeatures[]>(endPoint))[0];
  }

  async addReportFeatures(reportFeatures: Draft<ReportFeatures>): Promise<ReportFeatures> {
    const request = () => this.restService.post('AddReportFeature', reportFeatures);
    const outcome = { success: saved, error: 'LCOD_LBL_ERROR_ADDING_REPORT_FEATURES' };
    return (await this.writeBody<ReportFeatures[]>(request, outcome))[0];
  }

  /** Settings that are only restored need no notice that they were saved. */
  async updateReportFeaturesById(
    reportFeatures: Draft<ReportFeatures>,
    key: number,
    showSnackBar = true,
  ): Promise<ReportFeatures> {
    const body = { reportFeatures, reportFeaturesToProductArray: reportFeatures.ReportFeaturesToProduct };
    const request = () => this.restService.patch(`UpdateReportFeatureById(${key})`, body);
    const outcome = { success: showSnackBar ? saved : undefined, error: 'LCOD_LBL_ERROR_UPDATING_REPORT_FEATURES' };
    return (await this.writeBody<ReportFeatures[]>(request, outcome))[0];
  }
}
