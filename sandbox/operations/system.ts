import { type Handlers } from '../call.ts';

/** System service: everything but positions, newest values and exports. */
export const system: Handlers = {};
