import { TestBed } from '@angular/core/testing';
import { ContactChat } from './contact-chat';
import { GlobalVars } from './global-vars';
import { BootConfiguration } from './globals';
import { ScriptService } from './external-scripts';

const scripts = () => [...document.head.querySelectorAll('script')];
const configure = (GLOBALS: Partial<BootConfiguration>) => Object.assign(globalThis, { GLOBALS });

beforeEach(() => configure({}));
afterEach(() => scripts().forEach((script) => script.remove()));

describe('external scripts', () => {
  it('are loaded once, and again after a failure', async () => {
    const scriptService = TestBed.inject(ScriptService);
    const failed = scriptService.load('sportradar');
    scripts()[0].dispatchEvent(new Event('error'));
    await expect(failed).rejects.toThrow();

    const loads = [scriptService.load('sportradar'), scriptService.load('sportradar', 'betradarliveplayer')];
    expect(scripts()).toHaveLength(3);
    scripts().forEach((script) => script.dispatchEvent(new Event('load')));
    await Promise.all([...loads, scriptService.load('sportradar')]);
    expect(scripts()).toHaveLength(3);
  });
});

it.each([
  [{ CONTACT_CHAT_CHANNEL: 'a' }, 'b', []],
  [{ CONTACT_CHAT_URL: 'https://chat.test/{0}.js' }, undefined, []],
  [{ CONTACT_CHAT_URL: 'https://chat.test/{0}.js', CONTACT_CHAT_CHANNEL: 'a' }, undefined, ['a']],
  [{ CONTACT_CHAT_URL: 'https://chat.test/{0}.js', CONTACT_CHAT_CHANNEL: 'a' }, 'b/c', ['b%2Fc']],
])('with %j and the flag %s the chat loads the channels %j', (settings, snapengageChannel, channels) => {
  configure(settings);
  TestBed.inject(GlobalVars).features = { snapengageChannel };
  TestBed.inject(ContactChat).loadContactChat();
  expect(scripts().map(({ src }) => src)).toEqual(channels.map((name) => `https://chat.test/${name}.js`));
});
