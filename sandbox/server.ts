import compress from '@fastify/compress';
import files from '@fastify/static';
import fastify from 'fastify';
import type { FastifyReply, FastifyRequest } from 'fastify';
import { existsSync, statSync } from 'node:fs';
import { join } from 'node:path';
import { setTimeout as wait } from 'node:timers/promises';
import { areas } from './areas/areas.ts';
import { bootConfigurationScript } from './boot-configuration.ts';
import { Door } from './door.ts';
import { Operator, Reply } from './operator.ts';
import { isReplaced, scriptedReply } from './replies.ts';
import { takeApart } from './requests.ts';
import type { Incoming } from './requests.ts';
import type { Session } from './sessions.ts';
import type { WorldOptions } from './world.ts';

const sessionCookie = 'operator_session';

export interface SandboxOptions extends WorldOptions {
  port: number;
  /** The folder of the built application. */
  app: string;
}

function sessionIdOf(request: FastifyRequest): string | undefined {
  const cookies = (request.headers.cookie ?? '').split(/; */);
  return cookies.find((cookie) => cookie.startsWith(`${sessionCookie}=`))?.slice(sessionCookie.length + 1);
}

/** Serves the stand-in operator and the application at one address. */
export async function startSandbox({ port, app, ...options }: SandboxOptions) {
  const operator = new Operator(areas);
  const door = new Door(options);
  const server = fastify({ bodyLimit: 64 * 1024 * 1024, forceCloseConnections: true });
  server.removeAllContentTypeParsers();
  server.addContentTypeParser('*', { parseAs: 'string' }, (_request, body, done) => done(null, body));
  await server.register(compress);
  await server.register(files, { root: app, serve: false });

  /** The answer of the operator's servers: the ordinary one, or what somebody scripted in its place. */
  async function operate(
    incoming: Incoming,
    session: Session,
    reply: FastifyReply,
  ): Promise<Reply | 'lost' | undefined> {
    const path = decodeURI(incoming.path).replace(/\/{2,}/g, '/');
    const script = door.scripted.take(incoming.method, path);
    const operation = operator.find(incoming.method, path);
    if (!script && !operation) return undefined;
    const replaced = script && isReplaced(script);
    const ordinary =
      operation && (!replaced || script.keepEffect)
        ? operator.answer(operation, { ...incoming, path, session, world: door.world })
        : new Reply('', { status: 404 });
    if (script?.delay) await wait(script.delay);
    if (script?.lost) return 'lost';
    if (script?.headers) reply.headers(script.headers);
    return replaced ? scriptedReply(script) : ordinary;
  }

  function sendFile(path: string, reply: FastifyReply): FastifyReply {
    const name = path === '/' ? 'index.html' : decodeURI(path).slice(1);
    const file = join(app, name);
    if (!file.startsWith(app) || !existsSync(file) || !statSync(file).isFile())
      return reply.status(404).send();
    // Files whose name holds a hash never change; the others are asked for each time.
    const lasting = /-[\w-]{8}\.\w+$/.test(name);
    return reply.sendFile(name, { maxAge: lasting ? '1y' : 0, immutable: lasting, cacheControl: true });
  }

  server.addHook('onResponse', (request, reply, done) => {
    const { text: _text, ...logged } = takeApart(request.method, request.url, request.body);
    if (!logged.path.startsWith('/sandbox/')) {
      door.log.push({ time: door.world.now(), ...logged, status: reply.statusCode });
    }
    done();
  });

  server.all('/*', async (request, reply) => {
    const incoming = takeApart(request.method, request.url, request.body);
    const session = door.world.sessions.of(sessionIdOf(request));
    if (incoming.path === '/config.js') {
      const script = bootConfigurationScript(door.world, `http://${request.headers.host}`);
      return reply.type('text/javascript; charset=utf-8').header('Cache-Control', 'no-store').send(script);
    }
    const control = door.answer(incoming, session);
    if (control !== undefined) return reply.type('application/json').send(JSON.stringify(control));

    const answer = await operate(incoming, session, reply);
    if (!answer) return sendFile(incoming.path, reply);
    if (answer === 'lost') {
      reply.hijack();
      request.raw.destroy();
      return reply;
    }
    if (sessionIdOf(request) !== session.id) {
      reply.header('Set-Cookie', `${sessionCookie}=${session.id}; Path=/; HttpOnly; SameSite=Lax`);
    }
    return reply
      .status(answer.status)
      .type(answer.type)
      .header('Cache-Control', 'no-store')
      .send(answer.text);
  });

  await server.listen({ port, host: '127.0.0.1' });
  const address = server.server.address() as { port: number };
  return { url: `http://127.0.0.1:${address.port}`, close: () => server.close() };
}
