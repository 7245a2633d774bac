import { inject, Service } from '@angular/core';

import { User as AuthUser } from '~/models/auth';
import { type UserToUnitToRole } from '~/models/auth/records';
import { type Draft } from '~/models/draft';
import { type QueryBuilder } from '~/models/query-builder';
import { listOf, Response } from '~/models/response';
import { searchQuery } from '~/models/search-query';
import { type UnitToUser, type User } from '~/models/system/records';
import { AbstractService, type Outcome } from '~/providers/abstract-service';
import { getFirebaseCloudUserKey } from '~/providers/push-key';
import { AuthService } from '~/providers/rest/auth.service';
import { EventService } from '~/providers/rest/event.service';
import { SystemService } from '~/providers/rest/system.service';

export interface PasswordChange {
  Id: number;
  Password: string;
}

export interface ContactMail {
  Title: string;
  Body: string;
  /** The address that the message goes to. */
  EMail: string;
}

export interface UserProfile {
  authData: AuthUser;
  systemData: User;
}

const passwordOutcome: Outcome = {
  success: 'LCOD_LBL_PASSWORD_UPDATE_SUCCESS',
  error: 'LCOD_LBL_ERROR_UPDATING_PASSWORD',
};

/**
 * User accounts. Each is two records under one id: the account on the authorisation back end, which gives the id, and
 * the person on the system back end. Writes go to the first, then to the second.
 */
@Service()
export class UserService extends AbstractService<User> {
  readonly #auth = inject(AuthService);
  readonly #events = inject(EventService);

  constructor() {
    super(inject(SystemService), 'Users');
  }

  /**
   * When only the second half fails, the caller's record keeps the id that the first half gave. The next try then
   * updates that account instead of asking for one that exists.
   */
  async addUser(userData: Draft<User>): Promise<User> {
    const endPoint = `Users${this.singleQuery()}`;
    const outcome = { success: 'LCOD_LBL_USER_ADDED_SUCCESS', error: 'LCOD_LBL_ERROR_ADDING_USER', action: 'Success' };
    return this.write(async () => {
      if (userData.Id) await this.#updateAccount(userData, userData.Id);
      else userData.Id = await this.#addAccount(userData);
      return this.restService.post(endPoint, userData);
    }, outcome);
  }

  async updateUser(userData: Draft<User>, id: number): Promise<User> {
    const endPoint = `Users/${id}${this.singleQuery()}`;
    const { UnitToUser: unitToUser, ...user } = userData;
    return this.write(
      async () => {
        await this.#updateAccount(userData, id);
        return this.restService.patch(endPoint, { user, unitToUser });
      },
      { success: 'LCOD_LBL_USER_UPDATE_SUCCESS', error: 'LCOD_LBL_ERROR_UPDATING_USER' },
    );
  }

  async #addAccount({ Email, LanguageCode, UnitToUser }: Draft<User>): Promise<number> {
    const units = (UnitToUser ?? []).map(({ UnitId }) => ({ UnitId }));
    const account = new AuthUser({ UserName: Email as string, LanguageCode: LanguageCode as string });
    const { body } = await this.#auth.post('Users', { ...account, UserToUnit: units });
    return listOf<AuthUser>(body)[0].Id;
  }

  async #updateAccount({ Email, StatusId, UnitToUser }: Draft<User>, id: number): Promise<void> {
    await this.#auth.patch(`Users/${id}`, { user: { UserName: Email, StatusId }, userToUnit: UnitToUser });
  }

  updateLanguage(userId: number | string, languageCode: string): Promise<unknown> {
    const endPoint = `Users/UpdateLanguage/${userId}?langCode=${languageCode}`;
    return this.report(() => this.restService.patch(endPoint, null), {
      success: 'LCOD_LBL_LANGUAGE_UPDATE_SUCCESS',
      error: 'LCOD_LBL_ERROR_UPDATING_LANGUAGE',
    });
  }

  sendContactMail(mail: ContactMail): Promise<unknown> {
    return this.writeBody(() => this.#auth.post('Users/SendContactMail', mail), {
      success: 'LCOD_LBL_MAIL_SENT',
      error: 'LCOD_LBL_ERROR_SEND_MAIL',
    });
  }

  async getUser(userId: number | string): Promise<User> {
    return (await this.readRows(`Users(${userId})?$expand=Company($select=LanguageCode)`))[0];
  }

  async getUserRoles(userId: number, query: QueryBuilder): Promise<Response<UserToUnitToRole>> {
    const { body, status } = await this.#auth.get(`Users/GetUnitToRoles(key=${userId})${query.getQuery()}`);
    return new Response(body, status);
  }

  async getUserProfile(userId: number | string): Promise<UserProfile> {
    const { body } = await this.#auth.get(`Users(${userId})?$expand=UserToRole($expand=Role), Company, Status`);
    const units = 'UnitToUser($expand=Unit($expand=City($expand=Country)))';
    const people = await this.readRows(`Users(${userId})?$expand=LanguageCodeNavigation,Company,${units}`);
    return { authData: listOf<AuthUser>(body)[0], systemData: people[0] };
  }

  async getUserUnits(userId: number | string): Promise<UnitToUser[]> {
    const people = await this.readRows(`Users(${userId})?$expand=UnitToUser($expand=Unit)`);
    return people[0].UnitToUser ?? [];
  }

  /** The signed-in user's own password. */
  changePassword(updatedUser: PasswordChange): Promise<unknown> {
    return this.writeBody(() => this.#auth.post('Users/UpdatePassword', updatedUser), passwordOutcome);
  }

  changePasswordAsAdmin(updatedUser: PasswordChange): Promise<unknown> {
    return this.writeBody(() => this.#auth.post('Users/UpdatePasswordAsAdmin', updatedUser), passwordOutcome);
  }

  async addUserRoles(roleIds: readonly number[], userId: number, unitId: number): Promise<void> {
    await this.report(() => this.#auth.post(`Users(${userId},${unitId})/AddRolesByUnit`, roleIds), {
      success: 'LCOD_LBL_ROLE_ADDED_SUCCESS',
      error: 'LCOD_LBL_ERROR_ADDING_ROLE',
    });
  }

  /** A write, though the back end wants it asked like a read. */
  async removeUserRole(roleId: number, userId: number, unitId: number): Promise<void> {
    await this.report(
      () => this.#auth.get(`Users(${userId},${unitId})/RemoveRole(${roleId})`, { timeout: undefined }),
      {
        success: 'LCOD_LBL_ROLE_REMOVED_SUCCESS',
        error: 'LCOD_LBL_ERROR_REMOVING_ROLE',
      },
    );
  }

  /** Registers this device for push messages a little later, with the key and the token that hold then. */
  addAndUpdateUserDevice(): void {
    setTimeout(() => {
      // Nobody waits for it, and a device without its key only goes without push messages.
      this.#events
        .post('Notification/AddFirebaseKey', { cloudKey: getFirebaseCloudUserKey() })
        .catch((error: unknown) => console.warn('The push key could not be registered.', error));
    }, 5000);
  }

  async deleteFirebaseKey(): Promise<true> {
    await this.#events.post('Notification/DeleteFirebaseKey', { cloudKey: getFirebaseCloudUserKey() });
    return true;
  }

  readonly autoSearch = (text?: string): Promise<User[]> =>
    this.find(searchQuery(`(${this.where.contains('Name', text)})`));
}
