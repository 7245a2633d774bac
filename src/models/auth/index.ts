import { model } from "~/models/model";
import type * as records from "./records";

// Records of the authorisation back end that the client also makes itself. All others are types alone, in "./records".

export type User = records.User;
export const User = model<User>("Log", "UserAction", "UserLogin", "UserToRole", "UserToUnit", "UserToUnitToRole");

export type Unit = records.Unit;
export const Unit = model<Unit>("InverseParent", "UnitToRole", "UserAction", "UserToUnit");

export type Company = records.Company;
export const Company = model<Company>("CompanyToMenu", "Log", "Role", "Unit", "User", "UserLogin");

export type UserAction = records.UserAction;
export const UserAction = model<UserAction>();

export type KvkkCompany = records.KvkkCompany;
export const KvkkCompany = model<KvkkCompany>();
