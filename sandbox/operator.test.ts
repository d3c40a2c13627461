/*
 * Tests the operator without a server: first how it matches methods and paths, then that the real
 * operations survive bad parameters, and last that time comes from the clock given to the world.
 */
import { areas } from './areas/areas.ts';
import { Operator } from './operator.ts';
import { parseRequest } from './requests.ts';
import { Visitor } from './testing.ts';
import { World } from './world.ts';

describe('Operator', () => {
  const operator = new Operator([{ 'GET /api/Order': () => 'order', 'POST /api/pay/*': ({ rest }) => rest }]);
  const world = new World();
  const session = world.sessions.of();

  it.each([
    ['GET', '/API/order', '"order"'],
    ['GET', '//api//order', '"order"'],
    ['POST', '/api/order', undefined],
    ['POST', '/Api/Pay/20.5/', '"20.5/"'],
  ])('%s %s gives %s', (method, url, text) => {
    expect(operator.answer({ ...parseRequest(method, url, ''), session, world, origin: '' })?.text).toBe(
      text,
    );
  });

  it.each(['', '?amount=x&id=x&index=99&itemid=-5&parentid=-1&raceId=-1&dayDifference=9&text=%25'])(
    'answers every operation without an exception, even with invalid parameters: "%s"',
    (query) => {
      const visitor = new Visitor();
      for (const [method, path] of areas.flatMap(Object.keys).map((name) => name.split(' ')))
        for (const isLogged of [true, false]) {
          // The same visitor goes through the whole list, so a login from the round before must
          // end first.
          visitor.get('account/logOff');
          if (isLogged) visitor.login();
          expect(() => visitor.send(method, path.replace('*', 'x') + query, 'a=b'), path).not.toThrow();
        }
    },
  );

  it('runs without a server, and with the clock of a test', () => {
    let minutes = 0;
    const visitor = new Visitor(new World({ now: 1_000_000, elapsed: () => minutes * 60_000 }));
    minutes = 3;
    visitor.login();
    minutes = 5;
    // The login came after 3 minutes: 1,000,000 + 3 * 60,000 = 1,180,000. The time of the
    // question, 1,300,000, would be wrong.
    expect(visitor.get('account/GetCurrentSessionStart')).toBe('/Date(1180000)/');
  });
});
