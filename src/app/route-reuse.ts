import { type ActivatedRouteSnapshot, BaseRouteReuseStrategy } from "@angular/router";

/** Another record in the address means a new page, so that no page has to change its record while it stands. */
export class NewPageForNewRecord extends BaseRouteReuseStrategy {
  override shouldReuseRoute(future: ActivatedRouteSnapshot, current: ActivatedRouteSnapshot): boolean {
    return super.shouldReuseRoute(future, current) && sameRecords(future.params, current.params);
  }
}

function sameRecords(a: Record<string, unknown>, b: Record<string, unknown>): boolean {
  return Object.keys({ ...a, ...b }).every((name) => a[name] === b[name]);
}
