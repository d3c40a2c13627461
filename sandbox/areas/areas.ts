import type { Operations } from '../operator.ts';
import { session } from './session.ts';
import { start } from './start.ts';

/** Every area of the operator's servers; a new one is added here. */
export const areas: readonly Operations[] = [session, start];
