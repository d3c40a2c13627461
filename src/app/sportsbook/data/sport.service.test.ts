/*
 * Checks the service against a fake server: the addresses it requests, the order and filtering of
 * lists, empty replies and a lost network. `start` sets up the server for a platform and must run
 * before a request is made, since it also creates the service. `answer` then replies to the single
 * open request. Tests that call `start` twice reset the test bed in between.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { firstValueFrom, noop, Observable } from 'rxjs';
import { Events } from '../../core/events';
import { testServer } from '../../core/http/testing';
import { SportService } from './sport.service';

/**
 * The addresses are compared as text, so the order of these numbers matters as well as their
 * presence.
 */
const allTypes = '97;1;18;184;874;959;158;259;317;393;195;459;159;911;303;313';

describe('the sports catalogue', () => {
  let server: HttpTestingController;

  const start = (PLATFORM: string) => {
    server = testServer({ PLATFORM });
    return TestBed.inject(SportService);
  };

  const answer = async <Reply>(request: Observable<Reply>, body: unknown) => {
    // `firstValueFrom` subscribes at once, which sends the request. Awaiting it here would block,
    // as the reply is only given on the next line.
    const reply = firstValueFrom(request);
    server.expectOne(() => true).flush(JSON.stringify(body));
    return reply;
  };

  // Category 7 is sent as such, while -1 is raised to 0 and gives the market types of the sport
  // instead. Without a sport that list is empty for a league, but holds all types for running
  // events. The id "9&x" shows that values are escaped.
  it.each<[string, (service: SportService) => Observable<unknown>]>([
    ['home/GetEvents?parentid=9&languageCode=es&category=7', (s) => s.getEventsCountry('9', 7, 'soccer')],
    [
      'home/GetEvents?parentid=9&languageCode=es&gametypes=1;18',
      (s) => s.getEventsCountry('9', -1, 'soccer'),
    ],
    ['home/GetEvents?parentid=9%26x&languageCode=es&gametypes=', (s) => s.getEventsCountry('9&x')],
    [
      'home/GetHiglightEventsBySportHandle?sportHandle=tennis&languageCode=es&count=20&gametypes=97;195;393',
      (s) => s.getHighligthEventsBySportHandle('tennis'),
    ],
    [
      'home/GetLiveEventsBySportHandle?sporthandle=golf&languageCode=es',
      (s) => s.GetLiveEventsBySportHandle('golf'),
    ],
    [
      `home/GetLiveEventsBySportHandle?languageCode=es&gametypes=${allTypes}`,
      (s) => s.GetLiveEventsBySportHandle(),
    ],
    [
      `NoSessionTimeout/GetHomeLiveEvents?languageCode=es&includeLiveCount=true&gametypes=${allTypes};2083`,
      (s) => s.getHomeLiveEventCount(),
    ],
  ])('requests %s', (address, call) => {
    // Nothing is sent until someone subscribes.
    call(start('smartphone')).subscribe();
    expect(server.expectOne(() => true).request.urlWithParams).toBe(`/main/${address}`);
  });

  it('sorts the events of a league by priority, then by date', async () => {
    const event = (NodeId: string, Priority: number, StarDate: string) => ({
      NodeId,
      Priority,
      StarDate,
      SportHandle: 'soccer',
    });
    const list = [event('c', 5, '/Date(9)/'), event('b', 5, '/Date(8)/'), event('a', 9, '/Date(9)/')];
    const events = await answer(start('Desktop').getEventsCountry('1'), list);
    // Priority 9 comes first although its date is late. The two events with priority 5 are then
    // ordered by date, compared as text, so 8 comes before 9.
    expect(events.map(({ NodeId }) => NodeId)).toEqual(['a', 'b', 'c']);
  });

  it.each<[string, (service: SportService) => Observable<unknown>]>([
    ['countries', (s) => s.getCountries('1')],
    ['events of a league', (s) => s.getEventsCountry('1')],
    ['highlights', (s) => s.getHomeEvent()],
    ['running events', (s) => s.GetLiveEventsBySportHandle()],
  ])('returns an empty list for a reply without %s', async (_what, call) => {
    // Both values are valid JSON without a list, and each must still give an empty one.
    for (const emptyReply of [null, '']) {
      expect(await answer(call(start('Desktop')), emptyReply)).toEqual([]);
      // The next pass calls `start` again, which needs a fresh test bed.
      TestBed.resetTestingModule();
    }
  });

  it('reports a lost network before the first reply, and later retries until the network is back', () => {
    vi.useFakeTimers();
    // One observable serves all three subscriptions below. `sendPolled` keeps its flags per call,
    // not per subscription, so each attempt knows how the former ones ended.
    const request = start('smartphone').getEventsCountry('1');
    const failed = vi.fn();
    TestBed.inject(Events).subscribe('user:serverfail', failed);
    const loseNetwork = () => server.expectOne(() => true).error(new ProgressEvent('error'));
    const answered = vi.fn();

    request.subscribe({ error: noop });
    // No reply has arrived yet, so the failure is reported instead of retried.
    loseNetwork();
    expect(failed).toHaveBeenCalledOnce();
    request.subscribe();
    // The first reply switches the request to silent retries for a lost network.
    server.expectOne(() => true).flush('[]');
    request.subscribe(answered);
    loseNetwork();
    // The retry waits for `home_rt`, so the time skipped here must not be shorter than that.
    vi.advanceTimersByTime(5000);
    server.expectOne(() => true).flush('[]');
    expect(answered).toHaveBeenCalledOnce();
    // Still one: the second loss of the network caused no further alert.
    expect(failed).toHaveBeenCalledOnce();
    vi.useRealTimers();
  });

  it('returns undefined for an event that is over', async () => {
    // A `null` reply has no `NodeId`, which is how the service recognizes that the event is over.
    expect(await answer(start('Desktop').getGamesLiveEvent('1'), null)).toBeUndefined();
  });

  it('leaves out the categories that desktops show as columns', async () => {
    const list = [1, 18, 7].map((CategoryId) => ({ CategoryId, CategoryName: 'x' }));
    const kind = { SportHandle: 'soccer', CountryCode: 'ES' };
    // Types 1 and 18 are columns for this sport on desktops, so only category 7 is left. On a
    // phone nothing counts as shown, and the full list comes back.
    expect(await answer(start('Desktop').GetCategoriesByLeague('1', kind), list)).toEqual([list[2]]);
    TestBed.resetTestingModule();
    expect(await answer(start('smartphone').GetCategoriesByLeague('1', kind), list)).toEqual(list);
  });
});
