import { areas } from './areas/areas.ts';
import { Operator } from './operator.ts';
import type { Reply } from './operator.ts';
import { takeApart } from './requests.ts';
import { World } from './world.ts';

const operator = new Operator(areas);

/** One browser's talk with the operator, without a server between them. */
export class Visitor {
  readonly world: World;
  readonly session;

  constructor(world = new World({ now: '2027-03-10T18:00:00Z', elapsed: () => 0 })) {
    this.world = world;
    this.session = world.sessions.of();
  }

  /** The operator's answer as it would travel; nothing when there is no such operation. */
  send(method: string, url: string, body?: string | object): Reply | undefined {
    const text = typeof body === 'object' ? JSON.stringify(body) : body;
    const { session, world } = this;
    return operator.answer({ ...takeApart(method, url, text), session, world, origin: 'http://tolvan.test' });
  }

  /** The answer's value; nothing when the body is empty or there is no such operation. */
  call<T = Record<string, unknown>>(method: string, url: string, body?: string | object): T {
    const reply = this.send(method, url, body);
    return (reply?.type.includes('json') && reply.text ? JSON.parse(reply.text) : reply?.text) as T;
  }

  /** An operation of the main API. */
  get<T = Record<string, unknown>>(path: string): T {
    return this.call('GET', `/tvexonline/${path}`);
  }

  login(name = 'lucia', password = 'demo1234') {
    return this.call('POST', '/tvexonline/account/loginjson', { loginName: name, password });
  }
}
