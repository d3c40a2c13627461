/*
 * Runs `CashOut` against the sandbox server and checks which messages the customer sees. The
 * prompts are replaced by functions that record or count the calls and agree at once, and texts
 * stay translation keys. The cases cover a normal payout, one that another request has already
 * paid, a closed market and a broken connection.
 */
import { HttpErrorResponse } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import { noop, throwError } from 'rxjs';
import { Visitor } from '../../../sandbox/testing.ts';
import { GlobalVars } from '../core/global-vars';
import { testOperator } from '../core/http/test-operator';
import { Message, PromptOptions, Prompts } from '../core/prompts';
import { TrackingService } from '../core/tracking/tracking.service';
import { paperTickets } from './bet-sources';
import { CashOut } from './cash-out';

/** Places a bet of 1€ on a match. */
function placeBet(visitor: Visitor) {
  visitor.login();
  const [{ Games }] = visitor.get<{ Games: { Results: { NodeId: string }[] }[] }[]>(
    'home/GetHiglightEventsBySportHandle?sportHandle=soccer&gametypes=1',
  );
  // The selection must be on the order form before `closebet` places the bet, which then is the
  // last in the customer's list.
  visitor.get(`orderform/additembyid?itemid=${Games[0].Results[0].NodeId}`);
  visitor.get('orderform/closebet');
  return visitor.world.customer('lucia')!.bets.at(-1)!;
}

it.each<[string, number, boolean, string[]]>([
  ['at the current price', 3, false, ['CloseBet1 3€', 'BetClose1 3€']],
  ['as completed when another request has paid it', 3, true, ['CloseBet1 3€', 'BetClose1 3€']],
  ['as impossible while its market is closed', 0, false, ['notForSale']],
])('shows a cash-out %s', async (_how, price, isPaidMeanwhile, messages) => {
  const visitor = new Visitor();
  const { ticket, legs } = placeBet(visitor);
  const [{ id, odd }] = legs;
  // Sets the odds so that the offer equals `price`: a bet placed at odds of 2 with a price of 3
  // needs 2 * 0.92 / 3, about 0.61. A price of 0 gives odds of 0, the case of the closed market.
  visitor.world.patch({ odds: { [id]: price && (odd * 0.92) / price } }, visitor.session);
  const shown: string[] = [];
  const confirm = async ({
    message,
    messageText = `${message}`,
    cancel,
  }: Message & Partial<PromptOptions>) => {
    // Keeps the key and the amount, so 'CloseBet1 3€ CloseBet2<br />…' becomes 'CloseBet1 3€', and
    // a text without an amount becomes its first word.
    shown.push(/^\S+( [\d,]+€)?/.exec(messageText)![0]);
    // The question has a cancel button and the final messages have none, so the other payment
    // lands between the customer's consent and the request from `CashOut`.
    if (cancel && isPaidMeanwhile)
      visitor.get(`orderform/payoutbetticket?ticketid=${ticket}&amount=${price * 100}`);
    return true;
  };
  testOperator(visitor);
  TestBed.configureTestingModule({
    providers: [
      { provide: Prompts, useValue: { confirm, text: (key: string) => key } },
      { provide: TrackingService, useValue: { event: () => undefined, view: () => undefined } },
    ],
  });
  await TestBed.inject(CashOut).start(ticket, paperTickets);
  expect(shown).toEqual(messages);
});

it('does not call a cash-out refused when its connection breaks, and shows the new balance after the message', async () => {
  const visitor = new Visitor();
  const { ticket } = placeBet(visitor);
  let finish: () => void = noop;
  testOperator(visitor, {}, (reply, url) => {
    if (!url.includes('payoutbetticket')) return reply;
    // Holds the payout back until `finish` is called. The bet is therefore still open when
    // `CashOut` reloads it, and the result stays unknown.
    finish = () => void reply.subscribe();
    // Angular reports status 0 when no response has arrived.
    return throwError(() => new HttpErrorResponse({ status: 0 }));
  });
  const confirm = vi.fn(async () => true);
  const inform = vi.fn(async () => finish());
  TestBed.configureTestingModule({
    providers: [
      { provide: Prompts, useValue: { confirm, inform, text: (key: string) => key } },
      { provide: TrackingService, useValue: { event: () => undefined, view: () => undefined } },
    ],
  });
  const { user } = TestBed.inject(GlobalVars);
  Object.assign(user, { logged: true, username: 'lucia' });
  await TestBed.inject(CashOut).start(ticket, paperTickets);
  // The one call is the question. A message of completion would also go through `confirm` and make
  // it two.
  expect(confirm).toHaveBeenCalledOnce();
  expect(inform).toHaveBeenCalledExactlyOnceWith('Attention', 'paymentUnknown');
  expect(user.balance).toBe(visitor.world.customer('lucia')!.balance);
  expect(user.balance).toBeGreaterThan(249);
});
