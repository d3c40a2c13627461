/*
 * Sends the same message twice to the page that hosts the platform's frame, then checks four
 * effects: the tracked event, the closing of the page, the cancelling of a sport bonus and the
 * call for the next waiting bonus. The repeated message must add nothing, so `close` is expected
 * once in each case. Spies replace the service methods, and a `Page` with a fake `close` supplies
 * the waiting bonuses.
 */
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { testServer } from '../../core/http/testing';
import { TrackingService } from '../../core/tracking/tracking.service';
import { Page } from '../../platform/page';
import { BonusTriggerType } from '../bonus-operations';
import { SlotsBonusesService } from '../slots-bonuses.service';
import { PlaytechIframePage } from './playtech-iframe-page';

const waitingBonuses = [
  { bonusInstanceCode: '7', triggerType: BonusTriggerType.SignUp, triggerTypeName: 'SignUp' },
  { bonusInstanceCode: '8', triggerType: BonusTriggerType.Deposit, triggerTypeName: 'Deposit' },
];
/**
 * The code is `unknown` because a message may hold a number: 7 has to match the waiting bonus '7'.
 */
const answerMessage = (whatHappened: string, bonusInstanceCode: unknown) => ({
  whatHappened,
  bonusInstanceCode,
});

// Accepting cancels a sport bonus for deposit bonus 8 and for 9, which isn't among the waiting
// bonuses, but not for sign-up bonus 7.
it.each([
  {
    message: answerMessage('accepted', 7),
    event: 'CasinoBonus_Accepted SignUp 7',
    cancels: false,
    showsNext: true,
  },
  {
    message: answerMessage('accepted', '8'),
    event: 'CasinoBonus_Accepted Deposit 8',
    cancels: true,
    showsNext: true,
  },
  {
    message: answerMessage('accepted', '9'),
    event: 'CasinoBonus_Accepted (unknown trigger) 9',
    cancels: true,
    showsNext: true,
  },
  {
    message: answerMessage('no', '8'),
    event: 'CasinoBonus_Declined Deposit 8',
    cancels: false,
    showsNext: true,
  },
  {
    message: { reason: 'none' },
    event: 'CasinoBonus_NotAvailableAcceptDeclineMessages ',
    cancels: false,
    showsNext: false,
  },
])('$message is tracked as "$event"', async ({ message, event, cancels, showsNext }) => {
  const close = vi.fn(() => Promise.resolve());
  const page = new Page('PlaytechIframePage', { waitingBonuses }, close);
  TestBed.configureTestingModule({
    providers: [{ provide: Page, useValue: page }],
  });
  // Without a template no frame is created, and the messages go straight to `onMessage`.
  TestBed.overrideComponent(PlaytechIframePage, { set: { template: '', imports: [] } });
  testServer();
  const track = vi.spyOn(TestBed.inject(TrackingService), 'track').mockReturnValue();
  const bonuses = TestBed.inject(SlotsBonusesService);
  const cancel = vi.spyOn(bonuses, 'cancelSportBonusIfNeeded').mockReturnValue(of(null));
  const showNext = vi.spyOn(bonuses, 'showBonusesWaitingMessages').mockReturnValue();
  const { componentInstance } = TestBed.createComponent(PlaytechIframePage);
  componentInstance['onMessage'](message);
  // A double click.
  componentInstance['onMessage'](message);
  // The next waiting bonus is requested only after the awaited `close`, so pending promise
  // callbacks have to run first.
  await Promise.resolve();
  await Promise.resolve();
  // Cancelling tracks a second event, so only the first call counts. An event without an id leaves
  // the trailing space in the expected text.
  const [{ eventType, id = '' }] = track.mock.calls[0];
  expect(`${eventType} ${String(id)}`).toBe(event);
  expect(close).toHaveBeenCalledOnce();
  expect(cancel).toHaveBeenCalledTimes(Number(cancels));
  expect(showNext).toHaveBeenCalledTimes(Number(showsNext));
});
