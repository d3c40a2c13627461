/*
 * Checks self-exclusion and the limits that follow a test, by sending requests as a visitor and
 * reading the replies. Some cases set fields of the customer directly or control the clock, to
 * reach states that requests alone would not produce quickly. The time checks sit exactly on the
 * boundary, one millisecond before the end and at the end itself.
 */
import { gameTokenOf } from '../sessions.ts';
import { Visitor } from '../testing.ts';
import { World } from '../world.ts';

const exclude = 'Colombia/CreateSelfExclusion?renew=false&newDate=';

describe('a self-exclusion', () => {
  it('ends all sessions of the customer and the tokens of his games, and no others', () => {
    const visitor = new Visitor();
    // Both share the first visitor's world, so all three sessions are held in one place and the
    // exclusion can reach the second device.
    const [otherDevice, otherCustomer] = [new Visitor(visitor.world), new Visitor(visitor.world)];
    visitor.login();
    otherDevice.login();
    otherCustomer.login('carla');
    // The token has to be read before the exclusion, while the session of the other device is
    // still logged in.
    const token = gameTokenOf(otherDevice.session)!;
    expect(visitor.get(`${exclude}2027-04-01`)).toEqual({ success: true });
    expect(visitor.world.sessions.byGameToken(token)).toBeUndefined();
    const states = [visitor, otherDevice, otherCustomer].map(
      (one) => one.get('account/GetCurrentUser').status,
    );
    expect(states).toEqual(['ko', 'ko', 'ok']);
  });

  it.each([
    ['colombia', '2027-04-01T05:00:00Z'],
    ['nacional', '2027-03-31T22:00:00Z'],
  ])('under the licence %s ends with the midnight before the chosen day', (licence, end) => {
    // The clock starts one millisecond before the end, when login must still fail, and then moves
    // to the end itself, when it must work. Midnight in Colombia is 05:00 UTC; in Spain it is
    // 22:00 UTC of the day before, because summer time applies.
    let passed = -1;
    const visitor = new Visitor(new World({ licence, now: end, elapsed: () => passed }));
    visitor.login();
    expect(visitor.get(`${exclude}2027-04-01`)).toEqual({ success: true });
    expect(visitor.login()).toMatchObject({ errorCode: 112 });
    passed = 0;
    expect(visitor.login()).toMatchObject({ success: true });
    // The chosen midnight is now the present and no longer lies in the future, so the same request
    // is refused.
    expect(visitor.get(`${exclude}2027-04-01`)).toEqual({ success: false });
  });

  it('cannot be removed before its end', () => {
    const visitor = new Visitor();
    visitor.login();
    const customer = visitor.session.customer!;
    customer.excludedUntil = visitor.world.now() + 1;
    expect(visitor.get('Colombia/RemoveSelfExclusion')).toEqual({ success: false });
    customer.excludedUntil = visitor.world.now();
    expect(visitor.get('Colombia/RemoveSelfExclusion')).toEqual({ success: true });
  });
});

it.each([
  ['REQUIRED', 1200],
  ['NOT_REQUIRED', 600],
  ['NOT_AVAILABLE', 600],
] as const)(
  'while the test for higher limits is %s, a passed one results in a limit of %i',
  (status, limit) => {
    const visitor = new Visitor();
    visitor.login();
    // With any status but REQUIRED the survey is refused before the limits are touched, so the old
    // daily limit of 600 remains.
    visitor.session.customer!.limitsTest = status;
    const amounts = 'newAmountDay=1200&newAmountWeek=1500&newAmountMonth=3000';
    const path = '/CheckReceiveMailMvc/customization/AppendLimitsSurvey';
    visitor.call('GET', `${path}?isApproved=true&${amounts}`);
    expect(visitor.get('account/GetLimits')).toMatchObject({ day: limit });
  },
);
