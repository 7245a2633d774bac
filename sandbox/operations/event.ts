import { type Handlers } from '../call.ts';

/** Event service. */
export const event: Handlers = {};
