/*
 * Fills a database in two stages: first what the companies share, then what belongs to each of the
 * two customers. The order follows what each step needs: ids of product types, models, users and
 * products are returned by one step and handed to later ones, bundled in a Customer for those near
 * the end.
 */
import type { Database } from "../store.ts";
import { addAssignments, addUnitChanges } from "./assignments.ts";
import { addTraits } from "./attributes.ts";
import { addBrands } from "./brands.ts";
import { addCompanies, DORVIN, HALVANE } from "./companies.ts";
import { addConfigurations } from "./configurations.ts";
import type { Customer } from "./customer.ts";
import { addDashboards } from "./dashboards.ts";
import { addDesignedReports } from "./designed-reports.ts";
import { addFaults } from "./faults.ts";
import { addFleets } from "./fleets.ts";
import { addGeofences } from "./geofences.ts";
import { addIcons } from "./icons.ts";
import type { SampleOptions } from "./index.ts";
import { kinds } from "./kinds.ts";
import { addLists } from "./lists.ts";
import { addMaintenances } from "./maintenance.ts";
import { addMeasurements } from "./measurements.ts";
import { addMenu } from "./menu.ts";
import { addEventTypes, addWishes } from "./notifications.ts";
import { addPeople } from "./people.ts";
import { addProductTypes } from "./product-types.ts";
import { addReports } from "./reports.ts";
import { addRights } from "./rights.ts";
import { Sample } from "./sample.ts";
import { addTexts } from "./texts.ts";
import { addTriggers } from "./triggers.ts";
import { addUnits } from "./units.ts";
import { addVehicles, type Catalogue } from "./vehicles.ts";

/** The sample company, a small second one, and the catalogue that all companies share. */
export function addCompany(db: Database, options: SampleOptions): void {
  const customers = [DORVIN, HALVANE];
  addTexts(db);
  addLists(db);
  addRights(db);
  addMenu(db, customers);
  addIcons(db, DORVIN, customers);

  // A sample belongs to one company, so the shared steps run under the first customer's.
  const platform = new Sample(db, options, DORVIN);
  addCompanies(platform);
  const types = addProductTypes(platform);
  addMeasurements(platform, types);
  addTriggers(platform, types);
  addConfigurations(platform, types);
  addFaults(platform, types);
  addMaintenances(platform, types);
  // Built once, before the loop, so that both customers draw on the same makers and models and
  // these are stored a single time.
  const catalogue: Catalogue = { types, models: addBrands(db), traits: addTraits(db, types, kinds) };

  addEventTypes(platform);

  for (const company of customers) {
    const sample = new Sample(db, options, company);
    const unitTypes = addUnits(sample);
    const users = addPeople(sample);
    // The option sizes DORVIN only; HALVANE has 20 whatever is asked for.
    const count = company === DORVIN ? options.vehicles : 20;
    const products = addVehicles(sample, count, catalogue, unitTypes);
    const customer: Customer = { sample, types, unitTypes, users, products };
    const fleets = addFleets(customer);
    addGeofences(customer);
    addAssignments(customer);
    addUnitChanges(customer);
    addDashboards(customer);
    // The count is 0 only if the option is, and then just the reports are left out: the other
    // steps still run, with an empty fleet to work on.
    if (count) addReports(customer, fleets);
    addDesignedReports(customer);
    addWishes(customer, fleets);
  }
}
