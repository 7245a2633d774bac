/*
 * Changes attributes, features and their values, mostly through the shared handlers of records.ts.
 * The values of a feature form a tree by ParentId, and one request sets a single level of it: it
 * compares the drafts with the stored rows of that level, creates the new ones and removes those
 * left out.
 */
import type { Handlers } from "../../call.ts";
import { type Draft, Refusal } from "../../store.ts";
import { cellOf, change, create, need, remove, rowsOf } from "./records.ts";

/** Attributes, features and the values that a feature offers. */
export const features: Handlers = {
  "PATCH Attributes/{id}": change("Attribute", {
    record: "attribute",
    lists: { AttributeTranslation: "attributeTranslation" },
  }),
  "GET Attributes/GetAttributeFormats()": ({ db }) => db.source("system", "AttributeFormat"),

  // The values come in a call of their own right afterwards.
  "POST Features": (call) => [create(call, "Feature", { ...(call.body as Draft), FeatureValue: undefined })],
  "PATCH Features/{id}": change("Feature", {
    record: "feature",
    lists: { FeatureTranslation: "featureTranslation" },
  }),
  "PATCH FeatureValues/{id}": change("FeatureValue", {
    record: "featureValue",
    lists: { FeatureValueTranslation: "featureValueTranslation" },
  }),
  "POST UpdateFeatureValueByFeature({featureId})": (call) => {
    const body = call.body as { featureValue: Draft[]; parentFeatureValueId: number };
    const feature = need(call, "Feature", call.keys["featureId"]);
    const parent = body.parentFeatureValueId ? need(call, "FeatureValue", body.parentFeatureValueId)["Id"] : null;
    const former = rowsOf(call, "Feature", feature["Id"], "FeatureValue").filter((row) => row["ParentId"] === parent);
    const known = new Map(former.map((row) => [row["Id"], row]));
    const drafts = body.featureValue.map((draft) => ({ draft, stored: known.get(cellOf(draft, "Id")) }));
    // A draft with an Id must match a row of this level. This is checked before the first write,
    // so a refusal leaves the values as they were.
    const stray = drafts.find(({ draft, stored }) => draft["Id"] && !stored);
    if (stray) throw new Refusal(400, `Value ${cellOf(stray.draft, "Id")} is none of this feature and parent value.`);

    const link = { FeatureId: feature["Id"], ParentId: parent };
    const values = drafts.map(({ draft, stored }) => stored ?? create(call, "FeatureValue", { ...draft, ...link }));
    // Kept rows are the same objects as in former, so includes can compare them. With 1 and 2
    // stored, drafts for 2 and for one without Id keep 2, create one and remove 1.
    for (const row of former) if (!values.includes(row)) remove(call, "FeatureValue", row);
    return values;
  },
};
