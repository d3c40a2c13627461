/*
 * Checks that the page requests its races only once, and that locked races are left out of the
 * next races but stay in the data of the racecourses.
 */
import { openPage } from '../../core/page-testing';
import { HorsesPage } from './horses-page';

it('the races of a sport are loaded once', async () => {
  vi.useFakeTimers();
  const item = { SportHandle: 'horse_racing' };
  const { shown, server } = openPage(HorsesPage, 'HorsesPage', { item }, { HOME_RT: 1000 });
  const race = { NodeId: 1, Name: 'Carrera 1', SportHandle: 'horse_racing' };
  const races = JSON.stringify([race, { ...race, NodeId: 2, Locked: true }]);
  for (const request of server.match(() => true)) request.flush(races);
  // A request repeated within these nine seconds would stay unanswered and make verify fail.
  await vi.advanceTimersByTimeAsync(9000);
  vi.useRealTimers();
  server.verify();
  expect(shown['next']()?.map(({ NodeId }) => NodeId)).toEqual([1]);
  expect(shown['courses']()).toHaveLength(2);
});
