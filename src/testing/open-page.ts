import type { HarnessLoader } from "@angular/cdk/testing";
import { TestbedHarnessEnvironment } from "@angular/cdk/testing/testbed";
import { TestBed } from "@angular/core/testing";
import { MatIconTestingModule } from "@angular/material/icon/testing";
import { provideRouter, RouteReuseStrategy } from "@angular/router";
import { RouterTestingHarness } from "@angular/router/testing";
import { jwtDecode } from "jwt-decode";

import { routes } from "~/app/app.routes";
import { NewPageForNewRecord } from "~/app/route-reuse";
import { environment } from "~/environments/environment";
import type { Abilities } from "~/models/abilities";
import { Configure } from "~/models/configure";
import { sessionKeys } from "~/models/storage-keys";
import { UserActionService } from "~/providers/entities/user-action.service";
import { SessionStore } from "~/providers/session/session-store";

const unrecorded = { addUserAction: async () => undefined };

/**
 * Opens an address of the application and gives the finder of all that stands in the window, dialogs included. With
 * `rights`, even none, a user is signed in who holds just those.
 */
export async function openPage(address: string, rights?: readonly Abilities[]): Promise<HarnessLoader> {
  TestBed.configureTestingModule({
    imports: [MatIconTestingModule],
    providers: [
      provideRouter(routes),
      { provide: RouteReuseStrategy, useClass: NewPageForNewRecord },
      // Visits are recorded when the test has long ended.
      { provide: UserActionService, useValue: { setQueryBuilder: () => unrecorded } },
    ],
  });
  if (rights) await signIn(rights.map(String));
  const { fixture } = await RouterTestingHarness.create(address);
  return TestbedHarnessEnvironment.documentRootLoader(fixture);
}

async function signIn(rights: string[]): Promise<void> {
  const store = TestBed.inject(SessionStore);
  await store.set(sessionKeys.token, Configure.UserToken);
  await store.set(sessionKeys.userId, jwtDecode<{ userId: string }>(Configure.UserToken).userId);
  await store.set(sessionKeys.tokenExpiredTime, "2999/01/01 00:00:00");
  await store.set(sessionKeys.companyId, environment.companyId);
  await store.set(sessionKeys.userRole, rights);
  Configure.setAbilities(rights);
}
