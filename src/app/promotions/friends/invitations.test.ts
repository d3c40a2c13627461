/*
 * Checks which kind of address and window each channel gets on each device, and that the code and
 * link survive the encoding. The addresses are parsed with URL, so the tests see what a receiver
 * would read after decoding.
 */
import { Device, invitations } from './invitations';

/**
 * Returns the key itself, so the Spanish messages are tested with their placeholders filled in.
 */
const untranslated = (text: string) => text;
const register = 'https://registro.example/';
const devices: Record<string, Device> = {
  desktop: { isDesktop: true, deviceType: 'web' },
  'plugin shell': { isDesktop: false, deviceType: 'cordova' },
  'mobile web': { isDesktop: false, deviceType: 'web' },
  'Android shell': { isDesktop: false, deviceType: 'ANDROID' },
};

it.each([
  ['desktop', 'https: _blank', 'https: _blank', 'https: facebook-share', 'mailto: _self'],
  ['plugin shell', 'whatsapp: _blank', 'twitter: _blank', 'fb-messenger: _blank', 'mailto: _self'],
  ['mobile web', 'https: _self', 'https: _self', 'https: _self', 'mailto: _self'],
  ['Android shell', 'whatsapp: _blank', 'twitter: _blank', 'fb-messenger: _blank', 'mailto: _self'],
])('on %s invitations open as %s, %s, %s and %s', (device, ...expected) => {
  const opened = invitations('ABC123', register, devices[device], untranslated);
  expect(opened.map(({ address, target }) => `${new URL(address).protocol} ${target}`)).toEqual(expected);
});

it('contains the code and the sign-up link in each address', () => {
  // The ampersand is encoded once for the link and again when the link is put into an address.
  // Reading searchParams undoes only the outer encoding, so %26 must remain.
  const link = `${register}?friendsID=A%26B`;
  const [whatsapp, twitter, facebook, mail] = invitations(
    'A&B',
    register,
    devices['desktop'],
    untranslated,
  ).map(({ address }) => new URL(address).searchParams);
  expect(whatsapp.get('text')).toMatch(/mi código A&B para .* Te paso el link: /);
  expect(whatsapp.get('text')!.endsWith(link)).toBe(true);
  expect(twitter.get('text')!.endsWith(`desde aquí ->  ${link}`)).toBe(true);
  expect(facebook.get('u')).toBe(link);
  expect(mail.get('subject')).toBe('Invitacion a Tolvan');
  expect(mail.get('body')!.endsWith(`-> ${link}`)).toBe(true);
});
