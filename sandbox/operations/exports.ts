import { type Handlers } from '../call.ts';

/** System service: workbooks of reports and their history. */
export const exports: Handlers = {};
