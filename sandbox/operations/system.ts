import type { Handlers } from "../call.ts";
import { catalogues } from "./system/catalogues.ts";
import { companies } from "./system/companies.ts";
import { configs } from "./system/configs.ts";
import { dashboards } from "./system/dashboards.ts";
import { designedReports } from "./system/designed-reports.ts";
import { devices } from "./system/devices.ts";
import { faults } from "./system/faults.ts";
import { features } from "./system/features.ts";
import { fleets } from "./system/fleets.ts";
import { geofences } from "./system/geofences.ts";
import { maintenance } from "./system/maintenance.ts";
import { parameters } from "./system/parameters.ts";
import { people } from "./system/people.ts";
import { productTypes } from "./system/product-types.ts";
import { products } from "./system/products.ts";
import { reports } from "./system/reports.ts";
import { typeLinks } from "./system/type-links.ts";
import { unitChanges } from "./system/unit-changes.ts";
import { units } from "./system/units.ts";

/** System service: everything but positions, newest values and exports. */
export const system: Handlers = {
  ...products,
  ...fleets,
  ...productTypes,
  ...typeLinks,
  ...features,
  ...parameters,
  ...catalogues,
  ...configs,
  ...faults,
  ...maintenance,
  ...geofences,
  ...devices,
  ...dashboards,
  ...units,
  ...unitChanges,
  ...people,
  ...companies,
  ...reports,
  ...designedReports,
};
