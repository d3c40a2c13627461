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
const answered = (whatHappened: string, bonusInstanceCode: unknown) => ({ whatHappened, bonusInstanceCode });

it.each([
  { message: answered('accepted', 7), told: 'CasinoBonus_Accepted SignUp 7', cancels: false, looks: true },
  { message: answered('accepted', '8'), told: 'CasinoBonus_Accepted Deposit 8', cancels: true, looks: true },
  {
    message: answered('accepted', '9'),
    told: 'CasinoBonus_Accepted (unknown trigger) 9',
    cancels: true,
    looks: true,
  },
  { message: answered('no', '8'), told: 'CasinoBonus_Declined Deposit 8', cancels: false, looks: true },
  {
    message: { reason: 'none' },
    told: 'CasinoBonus_NotAvailableAcceptDeclineMessages ',
    cancels: false,
    looks: false,
  },
])('$message is reported as "$told"', async ({ message, told, cancels, looks }) => {
  const close = vi.fn(() => Promise.resolve());
  const page = new Page('PlaytechIframePage', { waitingBonuses }, close);
  TestBed.configureTestingModule({
    providers: [{ provide: Page, useValue: page }],
  });
  TestBed.overrideComponent(PlaytechIframePage, { set: { template: '', imports: [] } });
  testServer();
  const track = vi.spyOn(TestBed.inject(TrackingService), 'track').mockReturnValue();
  const bonuses = TestBed.inject(SlotsBonusesService);
  const cancel = vi.spyOn(bonuses, 'cancelSportBonusIfNeeded').mockReturnValue(of(null));
  const look = vi.spyOn(bonuses, 'showBonusesWaitingMessages').mockReturnValue();
  const { componentInstance } = TestBed.createComponent(PlaytechIframePage);
  componentInstance['hear'](message);
  // A second press.
  componentInstance['hear'](message);
  await Promise.resolve();
  await Promise.resolve();
  const [{ eventType, id = '' }] = track.mock.calls[0];
  expect(`${eventType} ${String(id)}`).toBe(told);
  expect(close).toHaveBeenCalledOnce();
  expect(cancel).toHaveBeenCalledTimes(Number(cancels));
  expect(look).toHaveBeenCalledTimes(Number(looks));
});
