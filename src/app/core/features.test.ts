import { featuresFrom } from './features';

it.each([
  [true, true, undefined],
  ['True', true, undefined],
  [1, true, '1'],
  [false, false, undefined],
  ['false', false, undefined],
  [[], false, undefined],
  [null, undefined, undefined],
  ['soccer,golf', true, 'soccer,golf'],
])('%j is %s as a boolean flag and %s as a text flag', (sent, on, text) => {
  const { FreeBetEnabled, NewSports } = featuresFrom({ FreeBetEnabled: sent, NewSports: sent });
  expect([FreeBetEnabled, NewSports]).toEqual([on, text]);
});
