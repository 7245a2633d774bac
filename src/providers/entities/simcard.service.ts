/*
 * Adds, changes and looks up SIM cards in the Simcards set of the system back end, leaving the
 * requests themselves to AbstractService. The lookup turns the typed text into the form of a
 * stored number before comparing it with TelNo, and its filter drops cards linked to a device.
 */
import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import { searchQuery } from "~/models/query/search-query";
import { storedNumber } from "~/models/stored-number";
import type { Simcard } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The SIM cards, known by their phone numbers. */
@Service()
export class SimcardService extends AbstractService<Simcard> {
  constructor() {
    super(inject(SystemService), "Simcards");
  }

  updateSimcard(simcard: Draft<Simcard>, id: number): Promise<Simcard> {
    return this.change(id, simcard, {
      success: "LCOD_LBL_SIMCARD_UPDATED_SUCCESS",
      error: "LCOD_LBL_ERROR_UPDATING_SIM_CARD",
    });
  }

  addSimcard(simcard: Draft<Simcard>): Promise<Simcard> {
    const outcome = { success: "LCOD_LBL_SIMCARD_ADDED_SUCCESS", error: "LCOD_LBL_ERROR_ADDING_SIM_CARD" };
    // The draft goes on as the caller gave it; CreatedTime is named beside it.
    return this.create(simcard, outcome, ["CreatedTime"]);
  }

  /** Cards that no unit carries. */
  readonly autoSearch = (text = ""): Promise<Simcard[]> =>
    this.find(searchQuery(`(${this.where.contains("TelNo", storedNumber(text))}) and not Device/any()`));
}
