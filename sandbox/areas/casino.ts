import type { Operations } from '../operator.ts';
import { privately } from './privately.ts';

/** Nobody plays a game yet, so no session of one is open. */
export const casino: Operations = {
  'GET /tvexonlinereports/SlotGames/SessionLimits': () => ({ Active: false, BetsValue: 0, WinsValue: 0 }),
  'GET /tvexonlinereports/SlotsGames/closeSession': () => undefined,
  'GET /tvexonlineSSTCasino/home/SessionActivate': privately((_customer, { query }) =>
    // The codes that terminals show have six digits.
    /^\d{6}$/.test(query.identifier ?? '') ? 'OK' : 'KO',
  ),
};
