import { Reply } from '../operator.ts';
import type { Operations } from '../operator.ts';

/** Nobody plays a game yet, so no session of one is open. */
export const casino: Operations = {
  'GET /tvexonlinereports/SlotGames/SessionLimits': () => ({ Active: false, BetsValue: 0, WinsValue: 0 }),
  'GET /tvexonlinereports/SlotsGames/closeSession': () => undefined,
  'GET /tvexonlineSSTCasino/home/SessionActivate': ({ query }) => new Reply(query.identifier ? 'OK' : 'KO'),
};
