import { Database } from "../store.ts";
import { addCompany } from "./company.ts";
import { addTelemetry } from "./telemetry.ts";

export interface SampleOptions {
  /** How many vehicles and machines the company has. */
  vehicles: number;
  seed: string;
  /** The day that all dates are laid around. */
  now: Date;
}

/** A database with sample data; the same options give the same rows. */
export function sampleData(options: SampleOptions): Database {
  const db = new Database();
  addCompany(db, options);
  addTelemetry(db, options);
  return db;
}
