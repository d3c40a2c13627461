/*
 * Lets a client steer and inspect the simulation through a handful of HTTP operations. Each
 * request is matched by method and path, then acts on the current world, the scripted replies, the
 * hub or the request log. A reset replaces the first two and the log, while the hub stays the
 * same, so other code should read these fields anew each time and not keep their old values.
 */
import { trackerCalls } from './areas/tracking.ts';
import type { CasinoHub, HubMessage } from './casino/hub.ts';
import { ScriptedReplies } from './replies.ts';
import type { ScriptedReply } from './replies.ts';
import type { ParsedRequest, LoggedRequest } from './requests.ts';
import type { Session } from './sessions.ts';
import { World } from './world.ts';
import type { WorldOptions, WorldPatch } from './world.ts';

/** The control API under /sandbox/, for tests and for trying the application by hand. */
export class ControlApi {
  readonly #options: WorldOptions;
  readonly #hub: CasinoHub;
  world: World;
  scripted = new ScriptedReplies();
  requests: LoggedRequest[] = [];

  constructor(options: WorldOptions, hub: CasinoHub) {
    this.#options = options;
    this.#hub = hub;
    this.world = new World(options);
  }

  /** The response to a control request; undefined when the path is no part of the control API. */
  answer({ method, path, query, body }: ParsedRequest, session: Session): unknown {
    // Method and path must match exactly; a known path with another method ends in the default
    // case.
    switch (`${method} ${path}`) {
      case 'POST /sandbox/reset':
        // The body overrides the initial options for this reset only, because the stored options
        // stay unchanged.
        this.world = new World({ ...this.#options, ...(body as WorldOptions) });
        // Must come before the replacement: afterwards a release request reaches only the new
        // object.
        this.scripted.release();
        this.scripted = new ScriptedReplies();
        this.requests = [];
        return this.world.summary();
      case 'GET /sandbox/state':
        return this.world.summary();
      case 'PATCH /sandbox/state':
        this.world.patch(body as WorldPatch, session);
        return this.world.summary();
      case 'POST /sandbox/replies':
        // The body may be one reply or an array of them; flat() turns both into a list.
        for (const reply of [body].flat() as ScriptedReply[]) this.scripted.add(reply);
        return { success: true };
      case 'POST /sandbox/release':
        this.scripted.release();
        return { success: true };
      case 'POST /sandbox/push':
        for (const message of [body].flat() as HubMessage[]) this.#hub.push(message);
        return { success: true };
      case 'GET /sandbox/requests':
        return this.requests.filter((request) =>
          request.path.toLowerCase().includes((query.path ?? '').toLowerCase()),
        );
      case 'GET /sandbox/trackers':
        // Computed from the same log, so deleting the requests clears these calls as well.
        return trackerCalls(this.requests);
      case 'DELETE /sandbox/requests':
        this.requests = [];
        return { success: true };
      default:
        return undefined;
    }
  }

  /** Adds a request to the log. Its status is 0 until the response has been sent. */
  log(request: ParsedRequest): LoggedRequest {
    // The status comes last so that nothing in the request overrides it. The caller gets the very
    // object that is in the log, and a status set on it later shows up there.
    const logged = { time: this.world.now(), ...request, status: 0 };
    this.requests.push(logged);
    return logged;
  }
}
