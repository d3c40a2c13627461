/*
 * Serves the simulated operator and the built application from one HTTP server on the loopback
 * address. A single catch-all route tries its sources in a fixed order: the control API, a
 * scripted reply, the operator, the generated configuration, pictures of games and finally files
 * on disk. The current world is read from the control API during the request, not kept from the
 * start. Scripted delays and dropped connections take place after the operator's turn, so a client
 * can miss the reply to an operation that took effect.
 */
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
import { contentPolicy, needsPolicy, allowPlainHttp, securityHeaders } from './content-policy.ts';
import { ControlApi } from './control-api.ts';
import { Operator, Reply } from './operator.ts';
import { cookieAttributes, corsHeaders, isAllowed } from './cross-site.ts';
import { replacement } from './replies.ts';
import { parseRequest } from './requests.ts';
import type { LoggedRequest } from './requests.ts';
import type { WorldOptions } from './world.ts';

const sessionCookie = 'operator_session';

export interface SandboxOptions extends WorldOptions {
  port: number;
  /** The folder of the built application. */
  app: string;
}

/**
 * Pages of other companies that open in a window of their own, and pages that lead there with a form. With an opener
 * policy, the application would lose the window.
 */
const externalWindows = /^\/(provider|games)\/|\/(payuform|bancomerform|GetBBVAMexDepositFormRequest)\b/i;
/** The two paths from which the application loads pictures of games. */
const casinoPictures = /^\/(?:lobby_tiles|tvexonline\/AppWeb\/images\/slots(?:\/mobile)?)\/(.+)$/;
/** Files that other companies' servers deliver in production, and the fonts of the simulated pages. */
const external = join(import.meta.dirname, 'external');
const fonts = join(import.meta.dirname, '../node_modules/@fontsource-variable/inter/files');

function hasFile(folder: string, path: string): boolean {
  const file = join(folder, path);
  return file.startsWith(folder) && existsSync(file) && statSync(file).isFile();
}

function sessionIdOf(request: FastifyRequest): string | undefined {
  const cookies = (request.headers.cookie ?? '').split(/; */);
  return cookies.find((cookie) => cookie.startsWith(`${sessionCookie}=`))?.slice(sessionCookie.length + 1);
}

/** Starts a server with the simulated operator and the application at one origin. */
export async function startSandbox({ port, app, ...options }: SandboxOptions) {
  const operator = new Operator(areas);
  // The hub needs the world of the control API, and the control API needs the hub. The arrow
  // function breaks this circle by reading `controlApi` at the time of the call; a call before the
  // next line has finished would throw.
  const hub: CasinoHub = new CasinoHub(() => controlApi.world);
  const controlApi = new ControlApi(options, hub);
  const logged = new WeakMap<FastifyRequest, LoggedRequest>();
  const server = fastify({ bodyLimit: 64 * 1024 * 1024, forceCloseConnections: true });
  server.server.on('upgrade', (request, socket, head) => hub.accept(request, socket, head));
  server.addHook('preClose', async () => hub.close());
  // Without the built-in parsers, a JSON body reaches `parseRequest` as the raw string, and
  // Fastify does not reject malformed JSON by itself.
  server.removeAllContentTypeParsers();
  server.addContentTypeParser('*', { parseAs: 'string' }, (_request, body, done) => done(null, body));
  await server.register(compress);
  // `serve: false` adds `reply.sendFile` without routes of the plugin's own, which leaves all
  // paths to the catch-all route below.
  await server.register(files, { root: app, serve: false, preCompressed: true });
  // The final status is known here. Preflight and control requests have no log entry, and hijacked
  // replies do not pass through this hook.
  server.addHook('onSend', async (request, reply) => {
    const entry = logged.get(request);
    if (entry) entry.status = reply.statusCode;
    if (reply.hasHeader('Location')) reply.removeHeader('Cross-Origin-Opener-Policy');
  });

  function send({ status, type, text, cacheable }: Reply, reply: FastifyReply): FastifyReply {
    // A content type set earlier, for example by the headers of a script, wins over that of the
    // reply.
    if (!reply.hasHeader('Content-Type')) reply.type(type);
    return reply
      .status(status)
      .header('Cache-Control', cacheable ? 'max-age=86400' : 'no-store')
      .send(text);
  }

  function sendFile(path: string, reply: FastifyReply): FastifyReply {
    const name = path === '/' ? 'index.html' : decodeURI(path).slice(1);
    // The first folder with the file wins, so the application's own files hide files of the same
    // name in the other two.
    const root = [app, external, fonts].find((folder) => hasFile(folder, name));
    if (!root) return reply.status(404).send();
    // Files with a hash in their name never change; browsers revalidate all others.
    const hasHash = /-[\w-]{8}\.\w+$/.test(name);
    // Files of other vendors under `assets` are served as part of the site, too.
    const isOfSite = root === app || name.startsWith('assets/');
    if (isOfSite && needsPolicy(name))
      reply.header('Content-Security-Policy', allowPlainHttp(contentPolicy(controlApi.world.globals)));
    // A name such as `index-Ab12Cd34.js` matches the pattern and is cached for a year;
    // `index.html` gets a maximum age of 0.
    return reply.sendFile(name, root, { maxAge: hasHash ? '1y' : 0, immutable: hasHash, cacheControl: true });
  }

  server.all('/*', async (request, reply) => {
    reply.headers({ ...securityHeaders, ...corsHeaders(request.headers) });
    if (request.method === 'OPTIONS') return reply.status(204).send();
    const parsed = parseRequest(request.method, request.url, request.body);
    if (externalWindows.test(parsed.path)) reply.removeHeader('Cross-Origin-Opener-Policy');
    const { world } = controlApi;
    const origin = `http://${request.headers.host}`;
    const session = world.sessions.of(sessionIdOf(request));
    // Control requests end here, before the log and the scripts, so they neither show up in the
    // log nor use up a script meant for the application.
    const controlReply = controlApi.answer(parsed, session);
    if (controlReply !== undefined) return send(Reply.json(controlReply), reply);

    logged.set(request, controlApi.log(parsed));
    if (!isAllowed(parsed.path, request.headers)) return reply.status(403).send();
    // `Sessions.of` keeps an id that it is given, even an unknown one. The ids therefore differ
    // when the request came without the cookie.
    if (sessionIdOf(request) !== session.id) {
      const attributes = cookieAttributes(request.headers);
      reply.header('Set-Cookie', `${sessionCookie}=${session.id}; Path=/; HttpOnly; ${attributes}`);
    }
    const script = controlApi.scripted.take(parsed.method, parsed.path) ?? { path: '', released: undefined };
    const replaced = replacement(script);
    // A replaced, lost or closed response skips the operation unless the script sets `keepEffect`.
    // With it, a lost bet request, for example, still changes the world although the client sees a
    // failure.
    const runsOperation = replaced || script.lost || script.closed ? script.keepEffect : true;
    const run = () => operator.answer({ ...parsed, session, world, origin });
    const answer = runsOperation ? run() : undefined;

    if (script.delay) await wait(script.delay);
    await script.released;
    if (script.effectAfter) setTimeout(run, script.effectAfter).unref();
    if (script.lost || script.closed) {
      // Hijacking stops Fastify from sending a reply of its own. A lost response then ends with
      // bytes that are not valid HTTP, a closed one without any.
      reply.hijack();
      if (script.lost) request.raw.socket.end('lost');
      else request.raw.socket.destroy();
      return reply;
    }
    reply.headers(script.headers ?? {});
    if (answer === Reply.noResponse && !replaced) return reply.hijack();
    if (replaced ?? answer) return send((replaced ?? answer)!, reply);
    if (parsed.path === '/config.js') {
      const text = bootConfigurationScript(world, origin, session);
      return send(new Reply(text, { type: 'text/javascript; charset=utf-8' }), reply);
    }
    // The optional `mobile` folder is not part of the captured name:
    // `/tvexonline/AppWeb/images/slots/mobile/x.png` yields `x.png`. Other paths yield undefined
    // and go on to the files.
    const [, picture] = casinoPictures.exec(parsed.path) ?? [];
    const svg = picture && casinoPicture(decodeURIComponent(picture));
    if (svg) return send(new Reply(svg, { type: 'image/svg+xml', cacheable: true }), reply);
    return sendFile(parsed.path, reply);
  });

  await server.listen({ port, host: '127.0.0.1' });
  // With port 0 the system picks a free port, so the URL is built from the actual address and not
  // from the option.
  const address = server.server.address() as { port: number };
  return { url: `http://127.0.0.1:${address.port}`, close: () => server.close() };
}
