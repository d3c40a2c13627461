import { Operator } from './operator.ts';
import { takeApart } from './requests.ts';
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
    expect(operator.answer({ ...takeApart(method, url, ''), session, world, origin: '' })?.text).toBe(text);
  });

  it('runs without a server, on the clock it is given', () => {
    let minutes = 0;
    const visitor = new Visitor(new World({ now: 1_000_000, elapsed: () => minutes * 60_000 }));
    minutes = 3;
    visitor.login();
    minutes = 5;
    expect(visitor.get('account/GetCurrentSessionStart')).toBe('/Date(1180000)/');
  });
});
