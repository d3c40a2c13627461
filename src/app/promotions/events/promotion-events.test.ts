import { TestBed } from '@angular/core/testing';
import { Visitor } from '../../../../sandbox/testing.ts';
import { World } from '../../../../sandbox/world.ts';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { testOperator } from '../../core/http/test-operator';
import type { RootScope } from '../../core/root-scope';
import { TrackingService } from '../../core/tracking/tracking.service';
import { Prompts } from '../../core/prompts';
// What is loaded with the first event is here by then, however busy the machine is.
import { BonusService } from '../mexico/bonus.service';
import '../mexico/first-deposit-offer';
import './event-handlers';
import { PromotionEvents } from './promotion-events';

/** A customer of the stand-in whose application has just started. */
function start(licence: string, username = 'carla') {
  const now = '2027-03-10T18:00:00Z';
  vi.useFakeTimers({ toFake: ['Date'], now: new Date(now) });
  const visitor = testOperator(new Visitor(new World({ licence, now, elapsed: () => 0 })), {
    URLBASE_CASINO_BONUSES: '/tvexonlinecasinobonuses',
    URLBASE_TOLVAN_EVENT_BUS: '/eventbus/api',
  });
  visitor.login(username);
  const globalVars = TestBed.inject(GlobalVars);
  Object.assign(globalVars.user, { logged: true, username });
  globalVars.gNav.attach({} as HTMLIonNavElement);
  const openModalOrPage = vi.fn();
  globalVars.rootScope = { openModalOrPage } as unknown as RootScope;
  TestBed.inject(PromotionEvents).listen();
  const customer = visitor.world.customer(username)!;
  const tracking = TestBed.inject(TrackingService);
  const events: unknown[] = [];
  tracking.handlers.push({ handleEvent: (type) => events.push(type) });
  const comeBack = () => tracking.event('Login');
  return { customer, openModalOrPage, events, comeBack };
}

const patience = 20_000;
const settled = () => new Promise((done) => setTimeout(done));

afterEach(() => vi.useRealTimers());

const deposit = (id: string, eventType: number, transactionId = '71') => ({
  id,
  eventData: { eventType, trackingData: { userId: 'carla', transactionId, data: { amount: 20 } } },
});

describe('what has happened on the servers', () => {
  it('is reported once, whatever else is wrong with it, and at most once a minute', async () => {
    const { customer, events, comeBack } = start('nacional', 'lucia');
    customer.busEvents = [{ id: 'a/1', eventData: { eventType: 'betCompleted' } }, deposit('b', 6)];
    comeBack();
    await vi.waitFor(() => expect(events).toEqual([2, 'betCompleted', 6]), patience);
    expect(customer.busEvents).toEqual([]);

    // The bus did not hear that it was processed.
    customer.busEvents = [deposit('b', 6), deposit('c', 6)];
    vi.setSystemTime('2027-03-10T18:00:59Z');
    comeBack();
    await settled();
    expect(events.slice(3)).toEqual([2]);
    vi.setSystemTime('2027-03-10T18:02:00Z');
    comeBack();
    await settled();
    expect(events.slice(4)).toEqual([2, 6]);
  });

  it('lets the customer answer the bonus that a deposit brings', async () => {
    const { customer, openModalOrPage, comeBack } = start('nacional');
    customer.busEvents = [deposit('b', 6)];
    comeBack();
    await vi.waitFor(() => expect(openModalOrPage).toHaveBeenCalled(), patience);
    const waitingBonuses = [expect.objectContaining({ triggerTypeName: 'Deposit' })];
    expect(openModalOrPage).toHaveBeenCalledExactlyOnceWith(
      'PlaytechIframePage',
      { waitingBonuses },
      expect.anything(),
    );
  });
});

it('offers the bonus of a sign-up to customers who have logged in, not to visitors', async () => {
  document.cookie = 'ifr_bns=won';
  start('mexico');
  const offer = vi.spyOn(TestBed.inject(BonusService), 'signUpBonusFlow').mockResolvedValue();
  const { user } = TestBed.inject(GlobalVars);
  for (const logged of [false, true]) {
    user.logged = logged;
    TestBed.inject(Events).publish('start:casino');
  }
  await vi.waitFor(() => expect(offer).toHaveBeenCalled(), patience);
  await settled();
  expect(offer).toHaveBeenCalledOnce();
  document.cookie = 'ifr_bns=; max-age=0';
});

describe('a first deposit in Mexico', () => {
  /** Answers each question in turn; `told` holds the titles of all dialogs. */
  async function pay(amount: number, answers: boolean[], code = 'BIENVENIDA') {
    const { customer, events, comeBack } = start('mexico');
    const told: string[] = [];
    vi.spyOn(TestBed.inject(Prompts), 'confirm').mockImplementation(async ({ header, cancel }) => {
      told.push(header!);
      return !cancel || answers.shift()!;
    });
    Object.assign(customer.movements[0], { id: '71', amount });
    customer.firstDepositCode = code;
    customer.busEvents = [deposit('b', 5)];
    comeBack();
    const last = /Redeemed|Declined|Lower|DoesntHave/;
    await vi.waitFor(() => expect(events.some((event) => last.test(String(event)))).toBe(true), patience);
    return { told, bonuses: customer.casinoBonuses.map(({ terms }) => terms).slice(3) };
  }

  const [offer, maximum, tooLow] = ['ifrFdbAcceptDecline', 'ifrFdbMaxAcceptDecline', 'ifrFdbMinAmount'];

  it.each([
    { amount: 500, answers: [true], dialogs: [offer], bonuses: ['$500 para el casino.'] },
    { amount: 500, answers: [false], dialogs: [offer], bonuses: [] },
    { amount: 50, answers: [true], dialogs: [offer, tooLow], bonuses: [] },
    { amount: 3000, answers: [true, true], dialogs: [offer, maximum], bonuses: ['$1000 para el casino.'] },
    { amount: 3000, answers: [true, false], dialogs: [offer, maximum], bonuses: [] },
  ])('of $amount, answered $answers, ends with $bonuses', async ({ amount, answers, dialogs, bonuses }) => {
    const { told, bonuses: got } = await pay(amount, [...answers]);
    expect(told).toEqual(dialogs.map((name) => `${name}Title`));
    expect(got).toEqual(bonuses);
  });

  it('brings nothing to customers without a promotion', async () => {
    expect(await pay(500, [], '')).toEqual({ told: [], bonuses: [] });
  });
});
