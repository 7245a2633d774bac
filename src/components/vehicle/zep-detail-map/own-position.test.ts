/*
 * Drives `OwnPosition` with a fake geolocation and fake timers, so that a test decides what each
 * watch reports and when the pause before the next one is over. `watches` keeps every watch ever
 * begun, `running` only those not yet cleared; comparing the two shows whether old watches are
 * ended.
 */
import { TestBed } from "@angular/core/testing";

import { OwnPosition } from "./own-position";

describe("the user's own place", () => {
  let watches: { take: PositionCallback; fail: PositionErrorCallback }[];
  let running: Set<number>;
  let own: OwnPosition;

  beforeEach(() => {
    vi.useFakeTimers();
    [watches, running] = [[], new Set()];
    vi.stubGlobal("navigator", {
      geolocation: {
        watchPosition: (take: PositionCallback, fail: PositionErrorCallback) => {
          // `push` returns the new length, so the first watch gets the id 1, the same number that
          // is returned below.
          running.add(watches.push({ take, fail }));
          return watches.length;
        },
        clearWatch: (id: number) => running.delete(id),
      },
    });
    own = TestBed.runInInjectionContext(() => new OwnPosition());
    own.watch();
  });
  afterEach(() => {
    // Goes first, because ending the injector makes `OwnPosition` clear its timer and its watch,
    // and for that it needs the stubbed navigator.
    TestBed.resetTestingModule();
    vi.useRealTimers();
    vi.unstubAllGlobals();
  });

  // Answers the newest watch and then lets the whole pause pass, so a restart that this causes has
  // already happened on return.
  const fix = (accuracy: number, latitude = 41) => {
    watches.at(-1)!.take({ coords: { latitude, longitude: 29, accuracy } } as GeolocationPosition);
    vi.advanceTimersByTime(5000);
  };

  it("is looked for anew while it is rough, five times, and then taken as it is", () => {
    // The first five rough answers each start a new watch, which makes six; the last two are
    // merely taken. The good answer after that sets the count back, so the next rough one starts
    // the seventh.
    for (let times = 0; times < 7; times++) fix(900);
    expect([watches.length, running.size, own.accuracy()]).toEqual([6, 1, 900]);
    fix(200);
    fix(900);
    expect(watches).toHaveLength(7);
  });

  it("is given up after five failures", () => {
    // A failure is counted before the limit is checked: the first four start anew and the fifth
    // doesn't, which leaves five watches, one fewer than with rough answers.
    for (let times = 0; times < 5; times++) {
      watches.at(-1)!.fail({} as GeolocationPositionError);
      vi.advanceTimersByTime(5000);
    }
    expect(watches).toHaveLength(5);
  });

  it("is none at latitude 0, and nobody looks on once the map is gone", () => {
    fix(20, 0);
    expect(own.position()).toBeUndefined();
    // Leaves a restarted watch running, so there is something to end when the module is reset.
    fix(900);
    TestBed.resetTestingModule();
    vi.advanceTimersByTime(5000);
    expect(running.size).toBe(0);
  });
});
