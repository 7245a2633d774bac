import { Service } from "@angular/core";

/** "companyChanged": a sign-in or the start has found the user's brand; its data is the brand code. */
export type EventName = "companyChanged";

type Callback = (data: string) => void;

/** Passes events between parts that don't know each other. */
@Service()
export class PubSubService {
  readonly #callbacks = new Map<EventName, readonly Callback[]>();

  subscribe(event: EventName, callback: Callback): void {
    this.#callbacks.set(event, [...this.#of(event), callback]);
  }

  unsubscribe(event: EventName, callback: Callback): void {
    this.#callbacks.set(
      event,
      this.#of(event).filter((subscribed) => subscribed !== callback),
    );
  }

  /** Calls those who were subscribed when it began, in the order in which they came. */
  publish(event: EventName, data: string): void {
    for (const callback of this.#of(event)) callback(data);
  }

  #of(event: EventName): readonly Callback[] {
    return this.#callbacks.get(event) ?? [];
  }
}
