/*
 * Runs MessagingService against a phone made of mocks, whose listen keeps the callbacks that it is
 * given, so that a test can report a key or a failure itself. The service asks and registers
 * behind promises, so the tests wait for a call or an answer before they check what follows from
 * it. The mocks and both arrays are shared by the tests and emptied before each.
 */
import { TestBed } from "@angular/core/testing";

import { UserService } from "~/providers/entities/user.service";
import { MessagingService } from "./messaging.service";
import { PhonePush } from "./phone-push";
import { getFirebaseCloudUserKey } from "./push-key";

describe("MessagingService", () => {
  const addAndUpdateUserDevice = vi.fn();
  const registered: ((key: string) => void)[] = [];
  const failed: ((error: unknown) => void)[] = [];
  const phone = {
    ready: Promise.resolve(),
    requestPermission: vi.fn<PhonePush["requestPermission"]>().mockResolvedValue(true),
    register: vi.fn(),
    listen: (onKey: (key: string) => void, onError: (error: unknown) => void) => {
      registered.push(onKey);
      failed.push(onError);
    },
  } satisfies PhonePush;

  beforeEach(() => {
    vi.clearAllMocks();
    // Emptied in place, as listen pushes into these same arrays.
    registered.length = failed.length = 0;
    TestBed.configureTestingModule({
      providers: [
        { provide: PhonePush, useValue: phone },
        { provide: UserService, useValue: { addAndUpdateUserDevice } },
      ],
    });
  });

  it("registers a phone at each request, and hears of each key once", async () => {
    const messaging = TestBed.inject(MessagingService);
    messaging.requestPermission();
    messaging.requestPermission();
    await vi.waitFor(() => expect(phone.register).toHaveBeenCalledTimes(2));

    // Had the second request listened again, there would be two callbacks here and the device
    // would be updated twice.
    for (const report of registered) report("key-1");
    expect(getFirebaseCloudUserKey()).toBe("key-1");
    expect(addAndUpdateUserDevice).toHaveBeenCalledTimes(1);
  });

  it("registers nothing against the will of the user", async () => {
    // Holds for the next call alone; later ones resolve to true again.
    phone.requestPermission.mockResolvedValueOnce(false);
    TestBed.inject(MessagingService).requestPermission();
    // Without this wait the check below would pass before the user had even been asked.
    await vi.waitFor(() => expect(phone.requestPermission).toHaveResolvedWith(false));
    expect(phone.register).not.toHaveBeenCalled();
  });

  it("tells why a registration failed", async () => {
    const alert = vi.spyOn(window, "alert").mockImplementation(() => undefined);
    TestBed.inject(MessagingService).requestPermission();
    // The service listens only after ready has been fulfilled, so there is no callback right after
    // the request.
    await vi.waitFor(() => expect(failed).toHaveLength(1));
    failed[0]({ error: "no service" });
    expect(alert).toHaveBeenCalledWith('Error on registration: {"error":"no service"}');
  });

  it("does nothing in a browser", () => {
    // Must come before the first inject, which creates the injector and fixes its providers.
    TestBed.overrideProvider(PhonePush, { useValue: undefined });
    TestBed.inject(MessagingService).requestPermission();
    expect(phone.requestPermission).not.toHaveBeenCalled();
  });
});
