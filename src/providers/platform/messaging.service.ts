import { inject, Service } from "@angular/core";

import { UserService } from "~/providers/entities/user.service";
import { PhonePush } from "./phone-push";
import { setFirebaseCloudUserKey } from "./push-key";

/** Gets a phone ready for push messages. */
@Service()
export class MessagingService {
  readonly #push = inject(PhonePush);
  readonly #users = inject(UserService);
  #listens = false;

  /** Asks the user of a phone for push messages. Nobody waits for the answer; the key goes out when it comes. */
  requestPermission(): void {
    if (!this.#push) return;
    this.#register(this.#push).catch((error: unknown) => console.warn("Push messages could not be asked for.", error));
  }

  async #register(push: PhonePush): Promise<void> {
    await push.ready;
    this.#listen(push);
    if (await push.requestPermission()) push.register();
  }

  /** Once is enough: each start and each sign-in asks anew, and a key must not go out once for each. */
  #listen(push: PhonePush): void {
    if (this.#listens) return;
    this.#listens = true;
    push.listen(
      (key) => {
        setFirebaseCloudUserKey(key);
        this.#users.addAndUpdateUserDevice();
      },
      (error) => window.alert(`Error on registration: ${JSON.stringify(error)}`),
    );
  }
}
