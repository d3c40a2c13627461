/*
 * Builds a `Page` from a link's parameters in `item` and one that the application passed beside
 * them.
 */
import { Page } from './page';

it('a page gets the parameters of a link in `params`, but not in `trustedParams`', () => {
  const opened = { item: { url: 'https://a.test/', ticket: '1' }, ticket: '2' };
  const page = new Page<{ url: string; ticket: string }>('SlotsGamePage', opened, () => Promise.resolve());
  // The link's `ticket` '1' overrides the '2' beside `item`.
  expect(page).toMatchObject({ isLinked: true, params: { url: 'https://a.test/', ticket: '1' } });
  expect(page.trustedParams.url).toBeUndefined();
});
