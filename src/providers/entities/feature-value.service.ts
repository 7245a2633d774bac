import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import { searchQuery } from "~/models/query/search-query";
import { listOf } from "~/models/response";
import type { FeatureValue } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

const updated = {
  success: "LCOD_LBL_FEATURE_VALUE_UPDATED_SUCCESSFULLY",
  error: "LCOD_LBL_ERROR_UPDATING_FEATURE_VALUES",
};

/** The values that features offer, some only under a certain value of the parent feature. */
@Service()
export class FeatureValueService extends AbstractService<FeatureValue> {
  constructor() {
    super(inject(SystemService), "FeatureValues");
  }

  updateFeatureValue(featureValue: Draft<FeatureValue>, id: number): Promise<FeatureValue> {
    const body = { featureValue, featureValueTranslation: featureValue.FeatureValueTranslation };
    return this.write(() => this.restService.patch(`FeatureValues/${id}`, body), updated);
  }

  /** Makes the list all that the feature offers under a parent value, or without one for 0. Others are deleted. */
  updateFeatureValueByFeature(
    featureValue: readonly Draft<FeatureValue>[],
    featureId: number,
    parentFeatureValueId: number,
  ): Promise<FeatureValue[]> {
    const body = { featureValue, parentFeatureValueId };
    const outcome = { ...updated, isRepeatable: true };
    return this.writeList(() => this.restService.post(`UpdateFeatureValueByFeature(${featureId})`, body), outcome);
  }

  async addFeatureValue(featureValue: Draft<FeatureValue>): Promise<FeatureValue> {
    return listOf<FeatureValue>(await this.restService.post("FeatureValues", featureValue))[0];
  }

  /** All that a feature offers under a parent value: whoever edits the list sends it back whole. */
  getByParentAndFeature(
    text: string | undefined,
    parentId: number | null | undefined,
    featureId: number | null,
  ): Promise<FeatureValue[]> {
    const among = typeof parentId === "number" ? ` and ParentId eq ${parentId} and FeatureId eq ${featureId}` : "";
    return this.among(text, among);
  }

  readonly search = (text?: string, parentId?: number | null): Promise<FeatureValue[]> =>
    this.among(text, typeof parentId === "number" ? ` and ParentId eq ${parentId}` : "");

  readonly searchByFeature = (text?: string, featureId?: number | null): Promise<FeatureValue[]> =>
    this.among(text, typeof featureId === "number" ? ` and FeatureId eq ${featureId}` : "");

  readonly autoSearch = this.searchByFeature;

  private among(text: string | undefined, condition: string): Promise<FeatureValue[]> {
    const filter = `(${this.where.anyName("FeatureValueTranslation", text)})${condition}`;
    return this.find(searchQuery(filter, { expand: this.expandNames("FeatureValueTranslation") }));
  }
}
