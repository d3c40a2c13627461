import { areas } from './areas/areas.ts';
import { Operator } from './operator.ts';
import type { Reply } from './operator.ts';
import { parseRequest } from './requests.ts';
import { World } from './world.ts';

const operator = new Operator(areas);

/** Calls the simulated operator directly, with a session of its own and without a server. */
export class Visitor {
  readonly world: World;
  readonly session;

  constructor(world = new World({ now: '2027-03-10T18:00:00Z', elapsed: () => 0 })) {
    this.world = world;
    this.session = world.sessions.of();
  }

  /** Sends a request; undefined when no operation has this address. */
  send(method: string, url: string, body?: string | object): Reply | undefined {
    const text = typeof body === 'object' ? JSON.stringify(body) : body;
    const { session, world } = this;
    return operator.answer({
      ...parseRequest(method, url, text),
      session,
      world,
      origin: 'http://tolvan.test',
    });
  }

  /** The value of the reply to a request; undefined when the body is empty or there is no such operation. */
  call<T = Record<string, unknown>>(method: string, url: string, body?: string | object): T {
    const reply = this.send(method, url, body);
    return (reply?.type.includes('json') && reply.text ? JSON.parse(reply.text) : reply?.text) as T;
  }

  /** Calls an operation of the main API. */
  get<T = Record<string, unknown>>(path: string): T {
    return this.call('GET', `/tvexonline/${path}`);
  }

  login(name = 'lucia', password = 'demo1234') {
    return this.call('POST', '/tvexonline/account/loginjson', { loginName: name, password });
  }
}
