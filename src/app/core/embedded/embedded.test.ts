/*
 * Covers two sides of embedding other sites: which messages from a frame the listener acts on, and
 * which addresses a frame may load. The listener tests dispatch message events on the test window
 * and record two effects, the scripts added to the head and the replies posted to the sender. Both
 * stay empty for an origin that isn't accepted.
 */
import { Component, input } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { GlobalVars } from '../global-vars';
import { testServer } from '../http/testing';
import { GlobalEventListener } from './global-event-listener';
import { FrameAddress } from './web-address';

describe('GlobalEventListener', () => {
  let listener: GlobalEventListener;
  let replies: unknown[][];
  let scripts: string[];
  let source: Window;

  beforeEach(() => {
    testServer({ TRUSTED_ORIGINS: ['https://help.tolvan.test/'] });
    const promotion = { temporaryPromotioSiteUrl: 'https://promo.tolvan.test/balls?from=app' };
    Object.assign(globalThis, { temporaryPromotionConfig: promotion });
    scripts = [];
    // Records the script's address instead of inserting the element, so run() is not executed.
    vi.spyOn(document.head, 'append').mockImplementation((script) => {
      scripts.push((script as HTMLScriptElement).src);
    });
    Object.assign(URL, { createObjectURL: () => 'blob:script', revokeObjectURL: () => undefined });
    source = document.body.appendChild(document.createElement('iframe')).contentWindow!;
    replies = [];
    source.postMessage = (...reply: unknown[]) => replies.push(reply);
    listener = TestBed.inject(GlobalEventListener);
    listener.activate();
    // A second activation must not register a second handler, or each message would be answered
    // twice.
    listener.activate();
  });

  afterEach(() => {
    listener.deactivate();
    vi.restoreAllMocks();
    Object.assign(globalThis, { temporaryPromotionConfig: undefined });
  });

  function sendMessages(origin: string): void {
    const runScript = { action: 'executeJS', data: { javascript: 'run()' } };
    // The first three are malformed in different ways and must cause neither a script nor a reply.
    for (const data of [null, 'hello', { action: 'executeJS' }, runScript, { action: 'GetSessionData' }])
      dispatchEvent(new MessageEvent('message', { origin, source, data }));
  }

  // The stranger.test host begins with an accepted address, so comparing prefixes would let it
  // through. The text null is the origin of sandboxed frames, among others.
  it.each([
    ['https://promo.tolvan.test', true],
    ['https://help.tolvan.test', true],
    [location.origin, true],
    ['http://promo.tolvan.test', false],
    ['https://promo.tolvan.test.stranger.test', false],
    ['null', false],
  ])('answers messages from %s: %s', (origin, trusted) => {
    sendMessages(origin);
    expect(scripts).toEqual(trusted ? ['blob:script'] : []);
    expect(replies.map(([, target]) => target)).toEqual(trusted ? [origin] : []);
  });

  it('sends the session data until it is deactivated', () => {
    const { user } = TestBed.inject(GlobalVars);
    sendMessages(location.origin);
    // The listener was activated before this login, so the second reply shows that it reads the
    // user at each message.
    Object.assign(user, { logged: true, username: 'jperez' });
    sendMessages(location.origin);
    listener.deactivate();
    sendMessages(location.origin);
    expect(replies.map(([reply]) => reply)).toEqual([
      { action: 'GetSessionDataResponse', data: { logged: false, source: 'WebApp' } },
      { action: 'GetSessionDataResponse', data: { logged: true, userId: 'jperez', source: 'WebApp' } },
    ]);
  });
});

describe('FrameAddress', () => {
  @Component({ imports: [FrameAddress], template: `<iframe title="" [src]="url() | frameAddress"></iframe>` })
  class Frame {
    readonly url = input<string>();
  }

  it.each([
    ['https://stranger.test/?a=1&b=2', 'https://stranger.test/?a=1&b=2'],
    ['/blog', 'https://tolvan.test/blog'],
    [' JavaScript:alert(1)', ''],
    ['data:text/html,<script>alert(1)</script>', ''],
    ['https://', ''],
    [undefined, ''],
  ])('sets the address %s of an iframe to "%s"', (url, shown) => {
    const frame = TestBed.createComponent(Frame);
    frame.componentRef.setInput('url', url);
    frame.detectChanges();
    expect(frame.nativeElement.querySelector('iframe').getAttribute('src')).toBe(shown);
  });
});
