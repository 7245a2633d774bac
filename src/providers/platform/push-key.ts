/** The key under which this device gets push messages. It is known only after a registration since the last start. */
let pushKey: string | undefined;

export function setFirebaseCloudUserKey(key: string): void {
  pushKey = key;
}

export function getFirebaseCloudUserKey(): string | undefined {
  return pushKey;
}
