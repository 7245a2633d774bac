import { type Database } from '../store.ts';
import { type SampleOptions } from './index.ts';

/** The sample company: its catalogue, units, people, vehicles, devices and what they keep. */
export function addCompany(_db: Database, _options: SampleOptions): void {}
