import { type Handlers } from '../call.ts';

/** Authorisation service. */
export const auth: Handlers = {};
