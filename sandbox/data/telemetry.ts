import { type Database } from '../store.ts';
import { type SampleOptions } from './index.ts';

/** What the vehicles report: positions, values, faults, maintenance and breaches, now and in the past. */
export function addTelemetry(_db: Database, _options: SampleOptions): void {}
