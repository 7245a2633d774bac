/*
 * Posts an injector test to the system back end and has the result of that request shown as a
 * notice.
 */
import { inject, Service } from "@angular/core";

import type { InjectorTest } from "~/models/system/records";
import { SystemService } from "~/providers/rest/system.service";
import { AbstractService } from "./abstract-service";

/** Tests that a unit runs on its machine from afar. */
@Service()
export class DiagnosticService extends AbstractService<InjectorTest> {
  constructor() {
    super(inject(SystemService), "Diagnostic");
  }

  /**
   * The success text announces that the test is starting, not how it went. The answer's body is
   * passed on as `unknown`.
   */
  postEnjektorTest(testData: InjectorTest): Promise<unknown> {
    return this.writeBody(() => this.restService.post("Diagnostic/enjektor-test", testData), {
      success: "LCOD_LBL_ENJEKTOR_TEST_STARTING",
      error: "LCOD_LBL_ERROR_ADDING_TEST",
    });
  }
}
