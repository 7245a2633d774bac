import type { HarnessLoader } from "@angular/cdk/testing";
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { provideRouter } from "@angular/router";
import { RouterTestingHarness } from "@angular/router/testing";

import { routes } from "~/app/app.routes";
import { UserActionService } from "~/providers/entities/user-action.service";

/** Opens an address of the application and gives the finder of all that stands in the window, dialogs included. */
export async function openPage(address: string): Promise<HarnessLoader> {
  TestBed.configureTestingModule({
    imports: [MatIconTestingModule],
    providers: [
      provideRouter(routes),
      // Visits are recorded when the test has long ended.
      {
        provide: UserActionService,
        useValue: { setQueryBuilder: () => undefined, addUserAction: async () => undefined },
      },
    ],
  });
  const { fixture } = await RouterTestingHarness.create(address);
  return TestbedHarnessEnvironment.documentRootLoader(fixture);
}
