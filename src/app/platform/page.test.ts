import { Page } from './page';

it('a link tells a page what strangers may say, and opens nothing that only the application may', () => {
  const opened = { item: { url: 'https://a.test/', ticket: '1' }, ticket: '2' };
  const page = new Page<{ url: string; ticket: string }>('SlotsGamePage', opened, () => Promise.resolve());
  expect(page).toMatchObject({ isLinked: true, params: { url: 'https://a.test/', ticket: '1' } });
  expect(page.trustedParams.url).toBeUndefined();
});
