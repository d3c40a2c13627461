/*
 * Checks which page opens for a sport, depending on its handle, its number of children and the
 * countries that the server returns. Navigation is a mock, so only the name of the last page is
 * compared.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalVars } from '../../core/global-vars';
import { testServer } from '../../core/http/testing';
import type { RootScope } from '../../core/root-scope';
import { SportOpener } from './sport-opener';

const country = (...leagues: string[]) => ({ Leagues: leagues.map((NodeId) => ({ NodeId })) });

it.each([
  { handle: 'horse_racing', children: 5, opens: 'HorsesPage' },
  { handle: 'soccer', children: 5, opens: 'PaisLigaPage' },
  { handle: 'soccer', children: 1, countries: [country('1')], opens: 'EventoPage' },
  { handle: 'soccer', children: 1, countries: [country('1', '2')], opens: 'PaisLigaPage' },
  { handle: 'soccer', children: 0, countries: [], opens: 'PaisLigaPage' },
  { handle: 'mejora_la_linea', children: 1, countries: [country('1')], opens: 'EventoMejoraPage' },
])('$handle with $children countries opens $opens', ({ handle, children, countries, opens }) => {
  const server = testServer();
  const gotoPage = vi.fn<RootScope['gotoPage']>();
  // Must be set before `open`, which takes `rootScope` from `GlobalVars` when it is called.
  TestBed.inject(GlobalVars).rootScope = { gotoPage } as Partial<RootScope> as RootScope;
  TestBed.inject(SportOpener).open({
    Name: 'Sport',
    NodeId: '7',
    SportHandle: handle,
    ChildrenCount: children,
  });
  // Rows without `countries` expect no request at all: `verify` below fails if one is still open.
  // An empty list does expect one, as with 0 children.
  if (countries) server.expectOne(({ url }) => url.includes('GetCountries')).flush(JSON.stringify(countries));
  expect(gotoPage.mock.lastCall?.[0]).toBe(opens);
  server.verify();
});
