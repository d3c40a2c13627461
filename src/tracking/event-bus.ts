/*
 * Sends one GET request to the operator's event bus for each start of a slot or casino game, with
 * all data in the path.
 */
import { bootConfiguration } from '../app/core/globals';
import { appInfo, eventBusAddress } from './application';
import type { TrackedKey, Tracker } from './event-types';
import { logging } from './logging';
import { ajax } from './requests';

const gameStarts: TrackedKey[] = ['InitGameSlots', 'InitGameCasino'];

/** Reports to the operator's event bus which games a customer opens. */
export const eventBus: Tracker = {
  init: () => undefined,
  track(key, id, name) {
    const user = appInfo.getUserName();
    const address = eventBusAddress();
    if (!gameStarts.includes(key) || !user || !address) return;
    const platform = bootConfiguration().PLATFORM === 'Desktop' ? 'WebAppV2PC' : 'WebAppV2';
    const segments = [user, 'events', 'GameInit', 'create', platform, id, name, key];
    // A missing value becomes an empty segment, so the later ones keep their positions. The
    // encoding keeps a slash in a game's name from adding a segment.
    const path = segments.map((segment) => encodeURIComponent(String(segment ?? ''))).join('/');
    ajax.get(`${address}/api/users/${path}`, () => logging.info(`GameInit: ${key} sent to event bus.`));
  },
};
