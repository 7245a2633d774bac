import { type Handlers } from '../call.ts';

/** History service. */
export const history: Handlers = {};
