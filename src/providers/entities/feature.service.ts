import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import { otherThan } from "~/models/query/conditions";
import { searchQuery } from "~/models/query/search-query";
import type { Feature } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** What describes products by a closed list of values, such as a colour. */
@Service()
export class FeatureService extends AbstractService<Feature> {
  constructor() {
    super(inject(SystemService), "Features");
  }

  updateFeature(feature: Draft<Feature>, featureId: number): Promise<Feature> {
    return this.change(
      featureId,
      { feature, featureTranslation: feature.FeatureTranslation },
      { success: "LCOD_LBL_FEATURE_UPDATED_SUCCESS", error: "LCOD_LBL_ERROR_UPDATING_FEATURE" },
    );
  }

  addFeature(feature: Draft<Feature>): Promise<Feature> {
    return this.createWithoutQuery(feature, {
      success: "LCOD_LBL_FEATURE_ADDED_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_FEATURE",
    });
  }

  /** Features, but for the one that looks for its parent. */
  readonly autoSearch = (text?: string, featureId?: number | null): Promise<Feature[]> => {
    const filter = ` ( ${this.where.anyName("FeatureTranslation", text)})${otherThan(featureId)}`;
    return this.find(searchQuery(filter, { expand: this.expandNames("FeatureTranslation") }));
  };
}
