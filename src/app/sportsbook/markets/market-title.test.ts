/*
 * Checks how `MarketTitle` translates whole titles and, failing that, single words inside them.
 * The pipe is created through dependency injection with a small substitute for `Texts` that looks
 * words up in the real English table.
 */
import { TestBed } from '@angular/core/testing';
import { inEnglish } from '../../core/in-english';
import { Texts } from '../../core/texts';
import { MarketTitle } from './market-title';

const texts: Partial<Record<string, string>> = inEnglish;

it.each([
  ['Sin Goles', 'No goals'],
  ['Más 2.5', 'Over 2.5'],
  ['Juego 4 Set 2', 'Game 4 Set 2'],
  ['Total points Alternativo', 'Total points (alternative)'],
  ['REA - 1.5', 'REA - 1.5'],
])('translates "%s" into "%s"', (title, english) => {
  // Returns an unknown key unchanged, because the pipe compares the answer with the title to see
  // whether the whole title was found.
  const ofAny = (key: string) => texts[key] ?? key;
  TestBed.configureTestingModule({ providers: [MarketTitle, { provide: Texts, useValue: { ofAny } }] });
  expect(TestBed.inject(MarketTitle).transform(title)).toBe(english);
});
