import type { Resource } from "@angular/core";

/** What a resource has read; nothing until then and after a failure, where asking for its value would throw. */
export function readValue<T>(resource: Resource<T>): T | undefined {
  return resource.hasValue() ? resource.value() : undefined;
}
