/*
 * Runs one route search through the real HTTP interceptor against a fake backend, so that both the
 * request that goes out and the path made from the answer can be checked.
 */
import { provideHttpClient, withInterceptors } from "@angular/common/http";
import { HttpTestingController, provideHttpClientTesting } from "@angular/common/http/testing";
import { TestBed } from "@angular/core/testing";

import { environment } from "~/environments/environment";
import { Configure } from "~/models/configure";
import { genericHttpInterceptor } from "~/providers/rest/generic-http-interceptor";
import { DirectionsService } from "./directions.service";

describe("the way to a place", () => {
  const [from, to] = [
    { Latitude: 41, Longitude: 29 },
    { Latitude: 39.9, Longitude: 32.8 },
  ];
  beforeEach(() => {
    TestBed.configureTestingModule({
      providers: [provideHttpClient(withInterceptors([genericHttpInterceptor])), provideHttpClientTesting()],
    });
  });
  // The environment is one object that its importers share, so the address must not outlast the
  // test.
  afterEach(() => (environment.directionsUrl = ""));

  it("is asked of the service that is set up, which never gets the token", async () => {
    environment.directionsUrl = "https://directions.example";
    Configure.setUserToken("secret");
    const way = TestBed.inject(DirectionsService).find(from, to);
    // This looks at once, without waiting, so the search must have sent its request before it
    // first pauses. Longitude comes first: latitude 41 and longitude 29 turn into "29,41".
    const asked = TestBed.inject(HttpTestingController).expectOne(({ url }) =>
      url.startsWith("https://directions.example/route/v1/driving/29,41;32.8,39.9?"),
    );
    expect(asked.request.headers.keys()).toEqual([]);
    // Swapped as in the address; getting from and to back shows that the answer's pairs are turned
    // round again.
    const coordinates = [from, to].map(({ Latitude, Longitude }) => [Longitude, Latitude]);
    asked.flush(JSON.stringify({ routes: [{ distance: 450_000, geometry: { coordinates } }] }));
    await expect(way).resolves.toEqual({ path: [from, to], distance: 450_000 });
  });
});
