import { provideHttpClient, withInterceptors } from "@angular/common/http";
import { ApplicationRef, signal } from "@angular/core";
import { TestBed } from "@angular/core/testing";

import { environment } from "~/environments/environment";
import { Configure } from "~/models/configure";
import { InformationService } from "~/providers/platform/information.service";
import { Restart } from "~/providers/platform/restart";
import { genericHttpInterceptor } from "~/providers/rest/generic-http-interceptor";
import { sampleData } from "../../sandbox/data/index.ts";
import type { ServiceName } from "../../sandbox/schema.ts";
import { Sandbox } from "../../sandbox/server.ts";
import { COMPANY, type Row, type Table } from "../../sandbox/store.ts";
import { sign } from "../../sandbox/token.ts";

/**
 * The stand-in back ends for the tests of a file, with a small company of its own and its administrator signed in.
 * Call it once in a `describe`; its fields are there from the first test on.
 */
export class TestSandbox {
  sandbox!: Sandbox;
  /** The notices that were shown, as [kind, text], newest last. Texts are their keys. */
  notices: [string, string][] = [];
  /** How often the application was started anew: "here", or at which address. */
  restarts: string[] = [];

  constructor(options: { vehicles?: number } = {}) {
    beforeAll(async () => {
      const db = sampleData({ vehicles: options.vehicles ?? 40, seed: "test", now: new Date() });
      this.sandbox = new Sandbox({ db });
      const address = await this.sandbox.listen();
      Object.assign(environment, {
        systemUrl: `${address}/system-api`,
        historyUrl: `${address}/history-api`,
        eventUrl: `${address}/event-api`,
        authUrl: `${address}/auth-api`,
        addressUrl: `${address}/address/reverse?format=jsonv2`,
      });
      Configure.setAddresses();
      this.signIn("admin@example.com");
    });
    afterAll(() => this.sandbox.close());

    beforeEach(() => {
      this.notices = [];
      this.restarts = [];
      TestBed.configureTestingModule({
        providers: [
          provideHttpClient(withInterceptors([genericHttpInterceptor])),
          {
            provide: InformationService,
            useValue: {
              showSnackBar: (kind: string, text: string) => this.notices.push([kind, text]),
              showSnackBarWithDuration: (kind: string, text: string) => this.notices.push([kind, text]),
              dismiss: () => undefined,
            },
          },
          {
            provide: Restart,
            useValue: {
              isComing: signal(false),
              here: () => this.restarts.push("here"),
              at: (path: string) => this.restarts.push(path),
            },
          },
        ],
      });
    });
    afterEach(() => this.sandbox.switches.reset());
  }

  /** Ends when late answers, and all others, are there and taken in. */
  async settled(): Promise<void> {
    await this.sandbox.switches.lateAnswers();
    await TestBed.inject(ApplicationRef).whenStable();
  }

  /** What a back end has stored of a type. */
  table(type: string, service: ServiceName = "system"): Table {
    return this.sandbox.db.table(service, type);
  }

  /** What the user's company has of a type. */
  own(type: string): readonly Row[] {
    return this.table(type).where(COMPANY, 29);
  }

  signIn(userName: string): void {
    const user = this.table("User", "auth").where("UserName", userName)[0];
    const unit = this.table("UserToUnit", "auth").where("UserId", user["Id"])[0];
    const claims = { userId: user["Id"], unitId: unit["UnitId"], companyId: user["CompanyId"] };
    Configure.setUserToken(sign(claims, 3600));
  }
}
