/*
 * Runs the promotion flows against a simulated operator, from a tracked event through the event
 * bus to the dialogs or pages that the customer sees. `start` logs a customer in, connects the
 * listeners and returns handles for the customer's data on the server and for the recorded events.
 * A test first fills `busEvents`, then tracks a login, which makes the application fetch them. As
 * much of this runs asynchronously, the tests wait for a visible result before they compare.
 */
import { TestBed } from '@angular/core/testing';
import { Visitor } from '../../../../sandbox/testing.ts';
import { World } from '../../../../sandbox/world.ts';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { testOperator } from '../../core/http/test-operator';
import type { RootScope } from '../../core/root-scope';
import { TrackingService } from '../../core/tracking/tracking.service';
import { Prompts } from '../../core/prompts';
// Imported here, because loading these files with the first event may take too long on a busy machine.
import { BonusService } from '../mexico/bonus.service';
import '../mexico/first-deposit-offer';
import './event-handlers';
import { PromotionEvents } from './promotion-events';

/** Starts the application for a customer of the simulated operator. */
function start(licence: string, username = 'carla') {
  const now = '2027-03-10T18:00:00Z';
  // Only `Date` is faked: the one-minute limit follows the set time, while `setTimeout` and the
  // waiting in the tests keep running.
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
  // Records the type of each event that reaches the handlers, including the login that starts a
  // fetch.
  tracking.handlers.push({ handleEvent: (type) => events.push(type) });
  const triggerEvents = () => tracking.event('Login');
  return { customer, openModalOrPage, events, triggerEvents };
}

const timeoutMs = 20_000;
/**
 * Gives work that is already under way a chance to finish, so that a test can also notice what
 * should not have happened.
 */
const nextTask = () => new Promise((done) => setTimeout(done));

afterEach(() => vi.useRealTimers());

/**
 * `transactionId` is outside `data` here, so the handler for pending events has to copy it there
 * before the deposit can trigger a bonus.
 */
const deposit = (id: string, eventType: number, transactionId = '71') => ({
  id,
  eventData: { eventType, trackingData: { userId: 'carla', transactionId, data: { amount: 20 } } },
});

describe('pending events of the servers', () => {
  it('are tracked once, even if another one is faulty, and loaded at most once a minute', async () => {
    const { customer, events, triggerEvents } = start('nacional', 'lucia');
    // The slash in 'a/1' has to be encoded in the path that marks the event as processed.
    // 'betCompleted' would itself start a fetch when tracked, but the minute since the last one
    // hasn't passed.
    customer.busEvents = [{ id: 'a/1', eventData: { eventType: 'betCompleted' } }, deposit('b', 6)];
    triggerEvents();
    await vi.waitFor(() => expect(events).toEqual([2, 'betCompleted', 6]), timeoutMs);
    expect(customer.busEvents).toEqual([]);

    // The request that marks the event as processed was lost.
    customer.busEvents = [deposit('b', 6), deposit('c', 6)];
    // 59 seconds after the first fetch is too early, so only the login is recorded.
    vi.setSystemTime('2027-03-10T18:00:59Z');
    triggerEvents();
    await nextTask();
    expect(events.slice(3)).toEqual([2]);
    // Two minutes after the first fetch the bus is read again. 'b' is skipped because its id is
    // already known, and only 'c' adds a 6.
    vi.setSystemTime('2027-03-10T18:02:00Z');
    triggerEvents();
    await nextTask();
    expect(events.slice(4)).toEqual([2, 6]);
  });

  it('open the bonus that a deposit has triggered', async () => {
    const { customer, openModalOrPage, triggerEvents } = start('nacional');
    customer.busEvents = [deposit('b', 6)];
    triggerEvents();
    await vi.waitFor(() => expect(openModalOrPage).toHaveBeenCalled(), timeoutMs);
    const waitingBonuses = [expect.objectContaining({ triggerTypeName: 'Deposit' })];
    expect(openModalOrPage).toHaveBeenCalledExactlyOnceWith(
      'PlaytechIframePage',
      { waitingBonuses },
      expect.anything(),
    );
  });
});

it('offers the sign-up bonus only to customers who are logged in', async () => {
  document.cookie = 'ifr_bns=won';
  start('mexico');
  const offer = vi.spyOn(TestBed.inject(BonusService), 'signUpBonusFlow').mockResolvedValue();
  const { user } = TestBed.inject(GlobalVars);
  // The logged-out round comes first. If it made an offer too, the spy would count two calls.
  for (const logged of [false, true]) {
    user.logged = logged;
    TestBed.inject(Events).publish('start:casino');
  }
  await vi.waitFor(() => expect(offer).toHaveBeenCalled(), timeoutMs);
  await nextTask();
  expect(offer).toHaveBeenCalledOnce();
  // Removes the cookie, so that it can't affect the tests below.
  document.cookie = 'ifr_bns=; max-age=0';
});

describe('a first deposit in Mexico', () => {
  /** Answers each dialog in turn, and returns the titles of all dialogs. */
  async function pay(amount: number, answers: boolean[], code = 'BIENVENIDA') {
    const { customer, events, triggerEvents } = start('mexico');
    const titles: string[] = [];
    const prompts = TestBed.inject(Prompts);
    // Each question takes the next answer. Once the list is used up, the reply is 'cancel'.
    vi.spyOn(prompts, 'ask').mockImplementation(async ({ header }) => {
      titles.push(header!);
      return answers.shift() ? 'ok' : 'cancel';
    });
    // `push` returns the new length, so this dialog is always confirmed and uses up no answer.
    vi.spyOn(prompts, 'confirm').mockImplementation(async ({ header }) => titles.push(header!) > 0);
    // The id equals the default `transactionId` of `deposit`, which links the event to this
    // movement and its amount.
    Object.assign(customer.movements[0], { id: '71', amount });
    customer.firstDepositCode = code;
    customer.busEvents = [deposit('b', 5)];
    triggerEvents();
    // The flow counts as finished when an event with one of these words in its name is tracked.
    const last = /Redeemed|Declined|Lower|DoesntHave/;
    await vi.waitFor(() => expect(events.some((event) => last.test(String(event)))).toBe(true), timeoutMs);
    // Skips the first three bonuses, so that the result shows what the deposit has added.
    return { titles, bonuses: customer.casinoBonuses.map(({ terms }) => terms).slice(3) };
  }

  const [offer, maximum, tooLow] = ['ifrFdbAcceptDecline', 'ifrFdbMaxAcceptDecline', 'ifrFdbMinAmount'];

  // 500 is granted in full after one question, and 50 is too low even when accepted. For 3000 a
  // second question offers the maximum of 1000, and declining it leaves no bonus.
  it.each([
    { amount: 500, answers: [true], dialogs: [offer], bonuses: ['$500 para el casino.'] },
    { amount: 500, answers: [false], dialogs: [offer], bonuses: [] },
    { amount: 50, answers: [true], dialogs: [offer, tooLow], bonuses: [] },
    { amount: 3000, answers: [true, true], dialogs: [offer, maximum], bonuses: ['$1000 para el casino.'] },
    { amount: 3000, answers: [true, false], dialogs: [offer, maximum], bonuses: [] },
  ])(
    'of $amount with the answers $answers ends with $bonuses',
    async ({ amount, answers, dialogs, bonuses }) => {
      // `pay` removes the answers from its list as it goes, so it gets a copy of the row's array.
      const { titles, bonuses: got } = await pay(amount, [...answers]);
      expect(titles).toEqual(dialogs.map((name) => `${name}Title`));
      expect(got).toEqual(bonuses);
    },
  );

  it('offers nothing to customers without a promotion', async () => {
    expect(await pay(500, [], '')).toEqual({ titles: [], bonuses: [] });
  });
});
