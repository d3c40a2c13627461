/*
 * Checks the label that resultLabel gives to the name of a result. Each row of the table holds a
 * name, the parts of the context that matter, and the expected label. The type and typeName of a
 * row decide whether teams become numbers, are shortened, or the name stays as it is.
 */
import { LabelContext, resultLabel } from './result-label';

const home = 'Real Oro (B)';
/**
 * The dots must match literally. As wildcards they would also match "CxDx Norte", which has to
 * keep its name.
 */
const away = 'C.D. Norte';
/**
 * The away name ends with the home name, and still has to become 2 as a whole.
 */
const similarTeams = { home: 'Nacional', away: 'Atlético Nacional' };
/**
 * Both names shorten to NIN, so the shared first word is dropped, which leaves BON and GAL.
 */
const namesakes = { home: 'Nino Bonacorsi', away: 'Nino Gallimberti' };

it.each<[string, Partial<LabelContext>, string]>([
  [home, { type: 1, typeName: '3way' }, '1'],
  ['Empate', { type: 1, typeName: '3way' }, 'X'],
  ['Draw', { type: 1, typeName: '3way' }, 'X'],
  ['EMPATE', { type: 1, typeName: '3way' }, 'EMPATE'],
  ['EMPATE', { type: 12, typeName: '3way' }, 'X'],
  [`${home} o ${away}`, { type: 1065, typeName: '3way' }, '1 o 2'],
  [away, { type: 97, typeName: '2way' }, '2'],
  ['Pérez', { type: 97, typeName: '2way', home: '', index: 2 }, '1'],
  ['Pérez', { type: 97, typeName: '2way', home: '', index: 3 }, '2'],
  [`${home} -1.5`, { type: 259, typeName: '6buttonlist' }, 'REA -1.5'],
  ['CxDx Norte', { type: 97, typeName: '2way' }, 'CxDx Norte'],
  ['Osos (J Rivas) -1.5', { type: 874, typeName: '2way', home: 'Osos', sport: 'baseball' }, 'OSO -1.5'],
  ['Osos (-1.5)', { type: 874, typeName: '2way', home: 'Osos', sport: 'baseball' }, 'OSO (-1.5)'],
  ['Osos (J Rivas) (+1,5)', { type: 874, typeName: '2way', home: 'Osos', sport: 'baseball' }, 'OSO (+1,5)'],
  ['Nacional', { type: 1, typeName: '3way', ...similarTeams }, '1'],
  ['Atlético Nacional', { type: 1, typeName: '3way', ...similarTeams }, '2'],
  ['Atlético Nacional -1.5', { type: 259, typeName: '6buttonlist', ...similarTeams }, 'ATL -1.5'],
  ['Nino Bonacorsi -0.5', { type: 259, typeName: '6buttonlist', ...namesakes }, 'BON -0.5'],
  ['Nino Gallimberti -0.5', { type: 259, typeName: '6buttonlist', ...namesakes }, 'GAL -0.5'],
  ['Real +1', { type: 259, typeName: '6buttonlist', home: 'Real', away: 'Real Oro' }, 'REA +1'],
  ['Más 2.5', { type: 5000, typeName: '2way' }, 'Más 2.5'],
  [home, { type: 1, typeName: 'outrightlist' }, home],
])('"%s" in %j is labelled "%s"', (name, context, label) => {
  // The context of the row comes last and overrides the defaults. An empty home makes the position
  // count: index 2 gives 2 % 2 + 1 = 1.
  expect(resultLabel(name, { index: 0, home, away, ...context })).toBe(label);
});
