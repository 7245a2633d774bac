import { DOCUMENT, inject, InjectionToken } from "@angular/core";

/**
 * A phone's push messages. The phone application in which this client runs puts them on its window as `phonePush`
 * before the page loads. Browsers have none.
 */
export interface PhonePush {
  /** Fulfilled once the phone answers. */
  readonly ready: Promise<unknown>;
  /** Asks the user; true when messages may come. */
  requestPermission(): Promise<boolean>;
  /** Asks the push service for this device's key, which goes to the listeners. */
  register(): void;
  /** Reports all registrations from now on, also those that the phone renews itself. */
  listen(registered: (key: string) => void, failed: (error: unknown) => void): void;
}

export const PhonePush = new InjectionToken<PhonePush | undefined>("PhonePush", {
  factory: () => (inject(DOCUMENT).defaultView as { phonePush?: PhonePush } | null)?.phonePush,
});
