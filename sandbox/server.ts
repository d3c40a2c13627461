import compress from '@fastify/compress';
import files from '@fastify/static';
import fastify from 'fastify';
import type { FastifyReply, FastifyRequest } from 'fastify';
import { existsSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { areas } from './areas/areas.ts';
import { bootConfigurationScript } from './boot-configuration.ts';
import { CasinoHub } from './casino/hub.ts';
import { casinoPicture } from './casino/pictures.ts';
import { contentPolicy, needsPolicy, plainly, safetyHeaders } from './content-policy.ts';
import { Door } from './door.ts';
import { Operator, Reply } from './operator.ts';
import { cookieReach, headersFor, mayAsk } from './own-pages.ts';
import { replacement } from './replies.ts';
import { takeApart } from './requests.ts';
import type { LoggedRequest } from './requests.ts';
import type { WorldOptions } from './world.ts';

const sessionCookie = 'operator_session';

export interface SandboxOptions extends WorldOptions {
  port: number;
  /** The folder of the built application. */
  app: string;
}

/** The two places where the application looks for pictures of games. */
const casinoPictures = /^\/(?:lobby_tiles|tvexonline\/AppWeb\/images\/slots(?:\/mobile)?)\/(.+)$/;
/** Scripts, styles and pictures of other servers, and the letters of their pages. */
const outside = join(import.meta.dirname, 'outside');
const fonts = join(import.meta.dirname, '../node_modules/@fontsource-variable/inter/files');

function holds(folder: string, name: string): boolean {
  const file = join(folder, name);
  return file.startsWith(folder) && existsSync(file) && statSync(file).isFile();
}

function sessionIdOf(request: FastifyRequest): string | undefined {
  const cookies = (request.headers.cookie ?? '').split(/; */);
  return cookies.find((cookie) => cookie.startsWith(`${sessionCookie}=`))?.slice(sessionCookie.length + 1);
}

/** Serves the stand-in operator and the application at one address. */
export async function startSandbox({ port, app, ...options }: SandboxOptions) {
  const operator = new Operator(areas);
  const hub: CasinoHub = new CasinoHub(() => door.world);
  const door = new Door(options, hub);
  const logged = new WeakMap<FastifyRequest, LoggedRequest>();
  const server = fastify({ bodyLimit: 64 * 1024 * 1024, forceCloseConnections: true });
  server.server.on('upgrade', (request, socket, head) => hub.accept(request, socket, head));
  server.addHook('preClose', async () => hub.close());
  server.removeAllContentTypeParsers();
  server.addContentTypeParser('*', { parseAs: 'string' }, (_request, body, done) => done(null, body));
  await server.register(compress);
  await server.register(files, { root: app, serve: false, preCompressed: true });
  server.addHook('onSend', async (request, reply) => {
    const entry = logged.get(request);
    if (entry) entry.status = reply.statusCode;
  });

  function send({ status, type, text, lasting }: Reply, reply: FastifyReply): FastifyReply {
    if (!reply.hasHeader('Content-Type')) reply.type(type);
    return reply
      .status(status)
      .header('Cache-Control', lasting ? 'max-age=86400' : 'no-store')
      .send(text);
  }

  function sendFile(path: string, reply: FastifyReply): FastifyReply {
    const name = path === '/' ? 'index.html' : decodeURI(path).slice(1);
    const root = [app, outside, fonts].find((folder) => holds(folder, name));
    if (!root) return reply.status(404).send();
    // Files whose name holds a hash never change; the others are asked for each time.
    const lasting = /-[\w-]{8}\.\w+$/.test(name);
    // Beside the build, the site's folder holds files of other makers under `assets`.
    const isOfSite = root === app || name.startsWith('assets/');
    if (isOfSite && needsPolicy(name))
      reply.header('Content-Security-Policy', plainly(contentPolicy(door.world.globals)));
    return reply.sendFile(name, root, { maxAge: lasting ? '1y' : 0, immutable: lasting, cacheControl: true });
  }

  server.all('/*', async (request, reply) => {
    reply.headers({ ...safetyHeaders, ...headersFor(request.headers) });
    if (request.method === 'OPTIONS') return reply.status(204).send();
    const incoming = takeApart(request.method, request.url, request.body);
    const { world } = door;
    const origin = `http://${request.headers.host}`;
    const session = world.sessions.of(sessionIdOf(request));
    const control = door.answer(incoming, session);
    if (control !== undefined) return send(Reply.json(control), reply);

    logged.set(request, door.note(incoming));
    if (!mayAsk(incoming.path, request.headers)) return reply.status(403).send();
    if (sessionIdOf(request) !== session.id) {
      const reach = cookieReach(request.headers);
      reply.header('Set-Cookie', `${sessionCookie}=${session.id}; Path=/; HttpOnly; ${reach}`);
    }
    const script = door.scripted.take(incoming.method, incoming.path) ?? { path: '', released: undefined };
    const replaced = replacement(script);
    const ordinary = replaced || script.lost || script.closed ? script.keepEffect : true;
    const answer = ordinary ? operator.answer({ ...incoming, session, world, origin }) : undefined;

    if (script.delay) await wait(script.delay);
    await script.released;
    if (script.lost || script.closed) {
      reply.hijack();
      if (script.lost) request.raw.socket.end('lost');
      else request.raw.socket.destroy();
      return reply;
    }
    reply.headers(script.headers ?? {});
    if (answer === Reply.never && !replaced) return reply.hijack();
    if (replaced ?? answer) return send((replaced ?? answer)!, reply);
    if (incoming.path === '/config.js') {
      const text = bootConfigurationScript(world, origin, session);
      return send(new Reply(text, { type: 'text/javascript; charset=utf-8' }), reply);
    }
    const [, picture] = casinoPictures.exec(incoming.path) ?? [];
    const drawn = picture && casinoPicture(decodeURIComponent(picture));
    if (drawn) return send(new Reply(drawn, { type: 'image/svg+xml', lasting: true }), reply);
    return sendFile(incoming.path, reply);
  });

  await server.listen({ port, host: '127.0.0.1' });
  const address = server.server.address() as { port: number };
  return { url: `http://127.0.0.1:${address.port}`, close: () => server.close() };
}
