import { eventTitle, marketName, resultName, titleCase } from './names';

it.each<[string, string]>([
  [titleCase('MERCADOS RAPIDOS '), 'Mercados Rapidos'],
  [titleCase('ÉIBAR sant-martí'), 'Éibar Sant-martí'],
  [titleCase('SUNPORT STAGS (D. KESTREL)'), 'Sunport Stags (D. Kestrel)'],
  [titleCase('Philly AFC', 'US'), 'Philly AFC'],
  [titleCase(undefined), ''],
  [resultName('REAL ORO CF'), 'Real Oro CF'],
  [eventTitle('<st> Loteria Nacional-Jueves'), 'Loteria Nacional\nJueves'],
  [marketName('Carrera', [0, 4]), 'Carrera'],
  [marketName('Carrera', ['1']), 'Ganador'],
  [marketName('Carrera', [2, '4']), 'W/P'],
  [marketName('Carrera', [2]), 'GC'],
])('"%s" is "%s"', (text, expected) => {
  expect(text).toBe(expected);
});
