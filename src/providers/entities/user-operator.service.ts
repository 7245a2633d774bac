/*
 * Creates, changes and finds operators on the system back end. Writes go through the base class
 * with their label keys, and autoSearch turns the typed words into a filter on both names.
 */
import { inject, Service } from "@angular/core";

import type { Draft } from "~/models/draft";
import { eachWord } from "~/models/query/quick-filter";
import { searchQuery } from "~/models/query/search-query";
import type { UserOperator } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** The people who work with the products. */
@Service()
export class UserOperatorService extends AbstractService<UserOperator> {
  constructor() {
    super(inject(SystemService), "UserOperators");
  }

  addUserOperator(operator: Draft<UserOperator>): Promise<UserOperator> {
    return this.create(operator, {
      success: "LCOD_LBL_OPERATOR_ADDED_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_OPERATOR",
    });
  }

  updateUserOperator(operator: Draft<UserOperator>, id: number): Promise<UserOperator> {
    // The expanded rows leave the operator and go beside it in the body, so userOperator holds its
    // own fields only. What wasn't expanded is undefined and vanishes from the JSON.
    const { Debt: debt, Status: status, ...userOperator } = operator;
    return this.change(
      id,
      { userOperator, debt, status },
      { success: "LCOD_LBL_OPERATOR_UPDATE_SUCCESS", error: "LCOD_LBL_ERROR_UPDATING_OPERATOR" },
    );
  }

  /** Active operators with what they hold. */
  readonly autoSearch = (text = ""): Promise<UserOperator[]> => {
    // A word may stand in either name, so "kaya ali" finds Ali Kaya too.
    const isCalled = (word: string) =>
      `(${this.where.contains("Surname", word)}) or (${this.where.contains("Name", word)})`;
    return this.find(searchQuery(`StatusId eq 1 and ${eachWord(text, isCalled)}`, { expand: "Debt" }));
  };
}
