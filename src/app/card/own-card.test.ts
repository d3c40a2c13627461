/*
 * Checks that the order of requests, not of replies, decides which balance is kept.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalVars } from '../core/global-vars';
import { testServer } from '../core/http/testing';
import { OwnCard } from './own-card';

it('ignores an older balance that arrives after a newer one', () => {
  const server = testServer();
  const card = TestBed.inject(OwnCard);
  card.reloadAfterPayment();
  card.reloadAfterPayment();
  const [older, newer] = server.match(({ url }) => url.includes('GetClientCardBalance'));
  const reply = (cardBalance: number) => JSON.stringify({ success: true, cardnumber: '1', cardBalance });
  // The second request is answered first and stores 85. The reply to the first, with 45, then has
  // a lower number and is ignored.
  newer.flush(reply(85));
  older.flush(reply(45));
  expect(TestBed.inject(GlobalVars).user.tolvanCard.balance).toBe(85);
});
