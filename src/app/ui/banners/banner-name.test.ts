import { bannerName } from './banner-name';

it.each([
  ['_self', '#/DirectosPage', 'liveEventAd'],
  ['_self', 'https://tolvan.example/m/#/LimitsPage?from=banner', 'uPPLimits'],
  ['_OpenGame', 'Verbena', 'Verbena'],
  ['_blank', 'https://example.com/offers', undefined],
  ['_self', 'addbet=123', undefined],
])('a banner with the target %s and the address %s is called %s', (Target, Url, name) => {
  expect(bannerName({ Imagen: 'a.png', Cid: '1', Target, Url })).toBe(name);
});
