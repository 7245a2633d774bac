/*
 * Keeps a user as two parts under one id, the account and the person. addUser and updateUser split
 * the draft into these parts and hand them to TwoPartService, which carries out the writes; the
 * other methods turn directly to the back end concerned. Passwords, roles and contact mails go to
 * the authorisation back end, the language to the system back end and push keys to the event back
 * end. User-facing writes report their outcome under label keys, while the push key calls show no
 * notice.
 */
import { DestroyRef, inject, Service } from "@angular/core";
import { takeUntilDestroyed } from "@angular/core/rxjs-interop";
import { timer } from "rxjs";

import { User as AuthUser } from "~/models/auth";
import type { UserToUnitToRole } from "~/models/auth/records";
import type { Draft } from "~/models/draft";
import { literal } from "~/models/query/literal";
import type { QueryBuilder } from "~/models/query/query-builder";
import { eachWord } from "~/models/query/quick-filter";
import { searchQuery } from "~/models/query/search-query";
import { listOf, Response } from "~/models/response";
import type { UnitToUser, User } from "~/models/system/records";
import { getFirebaseCloudUserKey } from "~/providers/platform/push-key";
import { READ_TIMEOUT } from "~/providers/rest/api";
import { EventService } from "~/providers/rest/event.service";
import type { Outcome } from "./abstract-service";
import { TwoPartService } from "./two-part-service";

/**
 * Serves both password changes; which of them it is depends on the method called, not on the data.
 */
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

/**
 * Both halves of one user, read from the two back ends under the same id.
 */
export interface UserProfile {
  authData: AuthUser;
  systemData: User;
}

/**
 * Shared by both password changes. Setting the same password twice leaves the same password, hence
 * isRepeatable.
 */
const passwordOutcome: Outcome = {
  success: "LCOD_LBL_PASSWORD_UPDATE_SUCCESS",
  error: "LCOD_LBL_ERROR_UPDATING_PASSWORD",
  isRepeatable: true,
};

/** User accounts: the account itself on the authorisation back end, the person on the system back end. */
@Service()
export class UserService extends TwoPartService<User> {
  private readonly events = inject(EventService);
  /**
   * Held as a field because takeUntilDestroyed needs it later, in a method that runs outside the
   * injection context.
   */
  private readonly ended = inject(DestroyRef);

  constructor() {
    super("Users");
  }

  /**
   * The address becomes the UserName of the account. account and record serve a first create,
   * while accountChanges and recordChanges bring up to date what an earlier try has stored.
   */
  addUser(userData: Draft<User>): Promise<User> {
    const { UnitToUser = [], ...user } = userData;
    const { Email, LanguageCode } = user;
    const account = new AuthUser({ UserName: Email as string, LanguageCode: LanguageCode as string });
    const parts = {
      account: { ...account, UserToUnit: UnitToUser.map(({ UnitId }) => ({ UnitId })) },
      // These changes carry the UserName, the status and the units, but not the language that a
      // new account gets.
      accountChanges: () => accountChanges(userData),
      record: userData,
      recordChanges: { user, unitToUser: UnitToUser },
      // For a draft that knows no id: finds the account that an earlier try left under this
      // address. Undefined means that there is none to take up.
      findLeft: () => this.findLeftAccount(Email as string),
    };
    return this.createParts(userData, parts, {
      success: "LCOD_LBL_USER_ADDED_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_USER",
      action: "Success",
    });
  }

  /**
   * Only a create that stopped half-way leaves an account without a person and without any role. All others belong to
   * somebody or something, and nobody gets them by their address.
   */
  private async findLeftAccount(address: string): Promise<number | undefined> {
    // The roles have to be expanded, or the check below would see none and take an account in use
    // for an abandoned one.
    const query = searchQuery(`UserName eq ${literal(address)}`, { expand: "UserToRole" });
    const accounts = listOf<AuthUser>(await this.auth.get(`Users${query.getQuery()}`));
    // The back end takes i and ı for one letter.
    const left = accounts.find(({ UserName }) => UserName.toLowerCase() === address.toLowerCase());
    // Decided before the people are read, so an account with a role costs no second request.
    if (!left || left.UserToRole?.length) return undefined;
    // The person would have the same id on the system back end. Only when nobody is found does the
    // account count as left behind.
    const people = await this.find(searchQuery(`Id eq ${left.Id}`));
    return people.length ? undefined : left.Id;
  }

  /**
   * The units go to both back ends, as userToUnit and as unitToUser. A new Email also changes the
   * UserName of the account, so the two stay equal.
   */
  updateUser(userData: Draft<User>, id: number): Promise<User> {
    const { UnitToUser: unitToUser, ...user } = userData;
    return this.changeParts(
      id,
      accountChanges(userData),
      { user, unitToUser },
      { success: "LCOD_LBL_USER_UPDATE_SUCCESS", error: "LCOD_LBL_ERROR_UPDATING_USER" },
    );
  }

  updateLanguage(userId: number | string, languageCode: string): Promise<unknown> {
    // All data is in the address, so the body is null: user 1 and "en" give
    // Users/UpdateLanguage/1?langCode=en.
    const endPoint = `Users/UpdateLanguage/${userId}?langCode=${languageCode}`;
    return this.report(() => this.restService.patch(endPoint, null, { timeout: READ_TIMEOUT }), {
      success: "LCOD_LBL_LANGUAGE_UPDATE_SUCCESS",
      error: "LCOD_LBL_ERROR_UPDATING_LANGUAGE",
    });
  }

  /**
   * Not marked isRepeatable, unlike the passwords, since a second request could mean a second
   * mail.
   */
  sendContactMail(mail: ContactMail): Promise<unknown> {
    return this.writeBody(() => this.auth.post("Users/SendContactMail", mail), {
      success: "LCOD_LBL_MAIL_SENT",
      error: "LCOD_LBL_ERROR_SEND_MAIL",
    });
  }

  /** With a token of its own for a session that isn't in force yet. */
  async getUser(userId: number | string, token?: string): Promise<User | undefined> {
    const headers = token ? { authorization: `Bearer ${token}` } : undefined;
    const reply = await this.restService.get(`Users(${userId})?$expand=Company($select=LanguageCode)`, { headers });
    return listOf<User>(reply)[0];
  }

  /**
   * The caller's query decides on paging and filters, and the rows come back as the dataList of
   * the Response.
   */
  async getUserRoles(userId: number, query: QueryBuilder): Promise<Response<UserToUnitToRole>> {
    const { body, status } = await this.auth.get(`Users/GetUnitToRoles(key=${userId})${query.getQuery()}`);
    return new Response(body, status);
  }

  /**
   * The reads run one after the other, so when the account can't be read, the person isn't asked
   * for and the whole call fails.
   */
  async getUserProfile(userId: number | string): Promise<UserProfile> {
    const account = await this.auth.get(`Users(${userId})?$expand=UserToRole($expand=Role), Company, Status`);
    const units = "UnitToUser($expand=Unit($expand=City($expand=Country)))";
    const people = await this.readRows(`Users(${userId})?$expand=LanguageCodeNavigation,Company,${units}`);
    return { authData: listOf<AuthUser>(account)[0], systemData: people[0] };
  }

  async getUserUnits(userId: number | string): Promise<UnitToUser[]> {
    const people = await this.readRows(`Users(${userId})?$expand=UnitToUser($expand=Unit)`);
    return people[0].UnitToUser ?? [];
  }

  /** The signed-in user's own password. */
  changePassword(updatedUser: PasswordChange): Promise<unknown> {
    return this.writeBody(() => this.auth.post("Users/UpdatePassword", updatedUser), passwordOutcome);
  }

  /**
   * Same body and notices as changePassword; only the endpoint differs, and Id names the user who
   * gets the password.
   */
  changePasswordAsAdmin(updatedUser: PasswordChange): Promise<unknown> {
    return this.writeBody(() => this.auth.post("Users/UpdatePasswordAsAdmin", updatedUser), passwordOutcome);
  }

  /**
   * The roles count for this one unit. Roles [1, 2] for user 7 in unit 2 go as the body to
   * Users(7,2)/AddRolesByUnit.
   */
  async addUserRoles(roleIds: readonly number[], userId: number, unitId: number): Promise<void> {
    await this.report(() => this.auth.post(`Users(${userId},${unitId})/AddRolesByUnit`, roleIds), {
      success: "LCOD_LBL_ROLE_ADDED_SUCCESS",
      error: "LCOD_LBL_ERROR_ADDING_ROLE",
    });
  }

  /** A write, though the back end wants it asked like a read. */
  async removeUserRole(roleId: number, userId: number, unitId: number): Promise<void> {
    // The time limit is explicitly undefined because this GET changes data: giving up on it midway
    // would leave open whether the role is gone.
    await this.report(() => this.auth.get(`Users(${userId},${unitId})/RemoveRole(${roleId})`, { timeout: undefined }), {
      does: "removal",
      success: "LCOD_LBL_ROLE_REMOVED_SUCCESS",
      error: "LCOD_LBL_ERROR_REMOVING_ROLE",
    });
  }

  /** Registers this device for push messages a little later, with the key and the token that hold then. */
  addAndUpdateUserDevice(): void {
    // If the service is destroyed within the five seconds, the timer ends with it and nothing is
    // sent.
    timer(5000)
      .pipe(takeUntilDestroyed(this.ended))
      .subscribe(() => {
        // Nobody waits for it, and a device without its key only goes without push messages.
        this.events
          .post("Notification/AddFirebaseKey", { cloudKey: getFirebaseCloudUserKey() })
          .catch((error: unknown) => console.warn("The push key could not be registered.", error));
      });
  }

  /**
   * Unlike the registration, a failure here reaches the caller: the promise resolves to true or
   * rejects. The key is read at the call, so it must not be cleared before.
   */
  async deleteFirebaseKey(): Promise<true> {
    await this.events.post("Notification/DeleteFirebaseKey", { cloudKey: getFirebaseCloudUserKey() });
    return true;
  }

  readonly autoSearch = (text = ""): Promise<User[]> => {
    // Each word may stand in either name, so "Işık Elif" finds Elif Işık. The filter sets no
    // condition on the status, unlike the search for operators.
    const isCalled = (word: string) =>
      `${this.where.contains("Name", word)} or ${this.where.contains("SurName", word)}`;
    return this.find(searchQuery(eachWord(text, isCalled)));
  };
}

/**
 * Gives addUser and updateUser the same body for the account. A draft without UnitToUser leaves
 * userToUnit undefined, and the JSON then doesn't mention the units at all.
 */
function accountChanges({ Email, StatusId, UnitToUser }: Draft<User>) {
  return { user: { UserName: Email, StatusId }, userToUnit: UnitToUser };
}
