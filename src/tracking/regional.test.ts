/*
 * Sends events through the regional trackers and the event bus and compares the addresses they
 * request. The licence, the settings and the visitor are placed in global variables beforehand.
 * Pixels are observed through a spy, and fetch is replaced by a mock.
 */
import { setConsent } from './consent';
import type { TrackedEvent } from './event-types';
import { eventBus } from './event-bus';
import { regionalTrackers } from './regional';
import { pixels } from './requests';

const pixelSettings = {
  doubleClick: {
    host: 'https://click.test',
    advertiser: '9',
    activities: { deposit: { group: 'g', category: 'c' }, registration: { group: 'g', category: 'r' } },
  },
  veInteractive: { host: 'https://ve.test', journey: 'j' },
  occ: { host: 'https://occ.test' },
  antevenio: { host: 'https://ant.test', offer: '1', event: '2' },
  sift: 'key',
};

describe('regional trackers', () => {
  const pixel = vi.spyOn(pixels, 'loadPixelByImg');
  const page = globalThis as { _sift?: unknown[] };

  // Clears the Sift queue and the recorded pixels first, so the result belongs to this event
  // alone. The trackers' init is not called.
  function report(licence: number, ...event: TrackedEvent): string[] {
    page._sift = [];
    pixel.mockReset();
    Object.assign(globalThis, {
      GLOBALS: { LICENSE_TYPE: licence, TRACKERS: pixelSettings },
      appInsights: { context: { user: { id: 'v/1', authenticatedId: 'ana' } } },
    });
    for (const tracker of Object.values(regionalTrackers())) tracker.track(...event);
    return pixel.mock.calls.map(([address]) => address);
  }

  it('load the pixels of a Mexican sign-up only with consent to advertising', () => {
    const signUp: TrackedEvent = ['FinishRegister', 'OK', 'ana', '', 'event'];
    setConsent({ advertismentOK: true });
    // The order is that of the pixel table. Taboola is absent because the settings above have no
    // entry for it, and the visitor 'v/1' is escaped to 'v%2F1'.
    expect(report(4, ...signUp)).toEqual([
      'https://click.test/ddm/activity/src=9;type=g;cat=r;dc_lat=;dc_rdid=;tag_for_child_directed_treatment=;ord=1?',
      'https://ve.test/DataReceiverService.asmx/Pixel?journeycode=j',
      'https://occ.test/educacion/assets/tp/tpocc2.php',
      'https://ant.test/p.ashx?o=1&e=2&t=v%2F1',
    ]);
    expect(page._sift).toContainEqual(['_setUserId', 'ana']);
    expect(report(4, 'FinishRegister', 'KO')).toEqual([]);
    expect(report(21, ...signUp)).toEqual([]);
    // Consent to analytics alone must replace the advertising consent given before, or the pixels
    // would load again.
    setConsent({ analyticsOK: true });
    expect(report(4, ...signUp)).toEqual([]);
  });

  it('report opened games to the event bus, if its address is set', () => {
    const server = vi.fn(async () => new Response(''));
    vi.stubGlobal('fetch', server);
    const open = (EventBusApiUrl: string, logged = true) => {
      const globalVars = { user: { logged, username: 'ana b' }, features: { EventBusApiUrl } };
      Object.assign(globalThis, { appComponentRef: { component: { globalVars } } });
      eventBus.track('InitGameSlots', '7', 'Reels/2');
    };
    open('');
    open('https://bus.test', false);
    open('https://bus.test');
    // The mock keeps its recorded calls, so fetch can be restored before an assertion that may
    // fail.
    vi.unstubAllGlobals();
    expect(server).toHaveBeenCalledExactlyOnceWith(
      'https://bus.test/api/users/ana%20b/events/GameInit/create/WebAppV2/7/Reels%2F2/InitGameSlots',
      expect.anything(),
    );
  });
});
