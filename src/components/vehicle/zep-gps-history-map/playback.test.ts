/*
 * Drives the playback with fake timers and compares one log of everything it reports: numbers are
 * places, booleans tell whether it runs. Their order in the log is the order of the calls.
 */
import { TestBed } from "@angular/core/testing";

import { Playback } from "./playback";

describe("the playback of a track", () => {
  beforeEach(() => void vi.useFakeTimers());
  afterEach(() => void vi.useRealTimers());

  function playback(length: number) {
    // An object, so that a test can change the length while the playback runs.
    const track = { length };
    const log: (number | boolean)[] = [];
    const player = TestBed.runInInjectionContext(
      () =>
        new Playback(
          () => track.length,
          (place) => log.push(place),
          (isRunning) => log.push(isRunning),
        ),
    );
    const wait = (seconds: number) => vi.advanceTimersByTime(1000 * seconds);
    return { player, track, log, wait };
  }

  it("goes one place further every two seconds and ends on the last one", () => {
    const { player, log, wait } = playback(2);
    player.start();
    // A second start while it runs adds neither another `true` nor a second timer.
    player.start();
    wait(1.9);
    expect(log).toEqual([true]);
    wait(10);
    expect(log).toEqual([true, 0, 1, false]);
    // Only a reset brings it back.
    player.start();
    wait(10);
    // Started again at its end, it reports the last place, 1, once more and stops.
    expect(log.slice(4)).toEqual([true, 1, false]);
  });

  it("goes on after a pause, and begins anew after a reset", () => {
    const { player, log, wait } = playback(9);
    player.start();
    wait(4);
    player.pause();
    wait(10);
    player.start();
    wait(2);
    player.reset();
    wait(10);
    // The pause keeps the place, so 2 follows 1; the reset reports the stop and then place 0.
    expect(log).toEqual([true, 0, 1, false, true, 2, false, 0]);
  });

  it("finds its way on a track that has become shorter or empty, and ends with its map", () => {
    const { player, track, log, wait } = playback(9);
    player.start();
    wait(6);
    track.length = 1;
    wait(2);
    expect(log).toEqual([true, 0, 1, 2]);
    track.length = 0;
    wait(4);
    player.reset();
    expect(log).toEqual([true, 0, 1, 2, false]);
    player.start();
    TestBed.resetTestingModule();
    // There are places to go to again, so only the end of the injector can keep the log at `true`.
    track.length = 9;
    wait(4);
    expect(log.slice(5)).toEqual([true]);
  });
});
