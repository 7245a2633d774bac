import { DestroyRef, inject, signal } from "@angular/core";

import type { Position } from "~/models/position";

/** What is no better than this many metres is asked for again. */
const GOOD = 200;
const MOST_RETRIES = 5;
const PAUSE = 5000;

/**
 * Where the user's own device is, from `watch` on until the component that holds it ends. Devices often begin with a rough
 * guess: starting anew makes them look again, a few times at most.
 */
export class OwnPosition {
  readonly position = signal<Position | undefined>(undefined);
  /** Radius in metres around it in which the device surely is. */
  readonly accuracy = signal(0);

  #retryCount = 0;
  #watchId?: number;
  #restart?: ReturnType<typeof setTimeout>;

  constructor() {
    inject(DestroyRef).onDestroy(() => this.#stop());
  }

  watch(): void {
    // Browsers leave it out on pages without a safe connection.
    const devices = navigator.geolocation as Geolocation | undefined;
    if (!devices) {
      console.error("Geolocation API tarayıcınızda desteklenmiyor.");
      return;
    }
    this.#watchId = devices.watchPosition(
      ({ coords }) => this.#take(coords),
      () => {
        if (++this.#retryCount < MOST_RETRIES) this.#watchAnew();
      },
      { enableHighAccuracy: true, timeout: 10_000, maximumAge: 0 },
    );
  }

  #take({ latitude: Latitude, longitude: Longitude, accuracy }: GeolocationCoordinates): void {
    this.position.set(Latitude && Longitude ? { Latitude, Longitude } : undefined);
    this.accuracy.set(accuracy);
    if (accuracy <= GOOD) this.#retryCount = 0;
    else if (this.#retryCount < MOST_RETRIES) {
      this.#retryCount++;
      this.#watchAnew();
    }
  }

  #watchAnew(): void {
    this.#stop();
    this.#restart = setTimeout(() => this.watch(), PAUSE);
  }

  #stop(): void {
    clearTimeout(this.#restart);
    if (this.#watchId !== undefined) navigator.geolocation.clearWatch(this.#watchId);
    this.#watchId = undefined;
  }
}
