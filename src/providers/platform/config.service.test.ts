/*
 * Checks how loaded settings are merged into the shared `environment` object: null leaves a
 * built-in value in place, except for `companyId`, where null is taken over.
 */
import { TestBed } from "@angular/core/testing";

import { environment } from "~/environments/environment";
import { Api } from "~/providers/rest/api";
import { ConfigService } from "./config.service";

describe("the settings of an installation", () => {
  const builtIn = { ...environment };
  // Writes the values back into the same object, since whoever imports `environment` holds that
  // one.
  afterEach(() => Object.assign(environment, builtIn));

  it("leave the built-in ones where they tell nothing, and may name no company", async () => {
    const body = { tiles: null, systemUrl: null, companyId: null, guideUrl: "/guide" };
    // Stands in for Api with the one method that the load needs.
    TestBed.configureTestingModule({ providers: [{ provide: Api, useValue: { get: async () => ({ body }) } }] });
    await TestBed.inject(ConfigService).load();
    expect(environment).toEqual({ ...builtIn, companyId: null, guideUrl: "/guide" });
  });
});
