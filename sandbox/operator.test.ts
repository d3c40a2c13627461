import { areas } from './areas/areas.ts';
import { Operator } from './operator.ts';
import { takeApart } from './requests.ts';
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
    expect(operator.answer({ ...takeApart(method, url, ''), session, world })?.text).toBe(text);
  });

  it('runs without a server, on the clock it is given', () => {
    let minutes = 0;
    const own = new World({ now: 1_000_000, elapsed: () => minutes * 60_000 });
    const visitor = own.sessions.of();
    const call = (method: string, url: string, body = '') =>
      new Operator(areas).answer({ ...takeApart(method, url, body), session: visitor, world: own })?.text;
    minutes = 3;
    call('POST', '/tvexonline/account/loginjson', 'loginName=lucia&password=demo1234');
    minutes = 5;
    expect(call('GET', '/tvexonline/account/GetCurrentSessionStart')).toBe('"/Date(1180000)/"');
  });
});
