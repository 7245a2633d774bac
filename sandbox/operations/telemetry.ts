import { type Handlers } from '../call.ts';

/** System service: positions, newest values, faults and maintenance of products, totals. */
export const telemetry: Handlers = {};
