import { inject, Service } from "@angular/core";

import type { SystemLoginPermission } from "~/models/auth/records";
import type { Draft } from "~/models/draft";
import { AuthService } from "~/providers/rest/auth.service";
import { AbstractService } from "./abstract-service";

/** Who has accepted the text about personal data, and when. A single record is read by its user's number. */
@Service()
export class SystemLoginPermissionService extends AbstractService<SystemLoginPermission> {
  constructor() {
    super(inject(AuthService), "SystemLoginPermissions");
  }

  /** Records the signed-in user's consent; the back end says when it was given. */
  addSystemLoginPermission(permission: Draft<SystemLoginPermission>): Promise<SystemLoginPermission> {
    const outcome = { success: "LCOD_LBL_KVKK_PERMISSION_SUCCESS", error: "LCOD_LBL_ERROR_KVKK_PERMISSION" };
    return this.createWithoutQuery(permission, outcome, ["ConfirmDate"]);
  }
}
