/*
 * Checks the sports menu service against a fake server and hand-made feature flags. The first test
 * covers the shortcuts, which need no reply; the second answers both sport requests and checks
 * filtering, renaming and marking. `start` sets the flags before it injects the service.
 */
import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { GlobalVars } from '../../core/global-vars';
import type { FeatureFlags } from '../../core/features';
import { testServer } from '../../core/http/testing';
import { LicenseType } from '../../core/licence';
import { SportsMenuService } from './sports-menu.service';

/**
 * Warnings are silenced because the malformed list and the sport without a handle both cause one
 * on purpose.
 */
function start(features: FeatureFlags, LICENSE_TYPE = LicenseType.Nacional) {
  vi.spyOn(console, 'warn').mockReturnValue();
  const server = testServer({ LICENSE_TYPE });
  const globalVars = TestBed.inject(GlobalVars);
  globalVars.features = features;
  return { server, globalVars, menu: TestBed.inject(SportsMenuService) };
}

it('inserts the sports and games of the feature flags, and keeps them after a malformed list', () => {
  const { menu, globalVars } = start({
    VelmoraEnabled: true,
    righMenuSpecialSport: '[{"sport":"Copa","icon":"img//copa.svg"},{"sport":"Gira","icon":"gira.svg"}]',
    rightMenuSpecialGame: '[{"gameName":"Ruleta","icon":"ruleta.svg","gameId":"7"}]',
  });
  const names = () => menu.shortcuts().map(({ text, key }) => text ?? key);
  const offered = ['textToday', 'nowLive', 'IcoLastminute', 'Copa', 'Gira', 'Ruleta', 'Velmora'];
  expect(names()).toEqual(offered);
  // Index 3 is the first special sport, after the three products without a flag. Its doubled slash
  // has become a single one.
  expect(menu.shortcuts()[3].image).toBe('img/copa.svg');
  // The sports list cannot be parsed and the games list is absent. Both cases must keep the
  // earlier entries, so Ruleta stays too.
  globalVars.features = { VelmoraEnabled: true, righMenuSpecialSport: '[{' };
  expect(names()).toEqual(offered);
});

it('hides forbidden sports, and uses the Mexican name of the special odds', () => {
  // Forbidding 'beach_golf' must not hide 'golf', so handles have to be compared as whole names.
  const { server, menu } = start(
    { ForbiddenSports: 'tennis;beach_golf', NewSports: '3' },
    LicenseType.Mexico,
  );
  // The language change makes the service send the two requests that are answered below.
  TestBed.inject(TranslateService).use('es-mx');
  const sport = (NodeId: string, Name: string, SportHandle: string) => ({ NodeId, Name, SportHandle });
  const sports = [
    sport('1', 'Tenis', 'tennis'),
    sport('2', 'Cuotas Especiales', ''),
    sport('3', 'Golf', 'golf'),
  ];
  server.expectOne(({ url }) => url.includes('GetSports')).flush(JSON.stringify(sports));
  const highlights = ['golf', 'mejora_la_linea', 'tennis'].map((SportsHandle) => ({ SportsHandle }));
  server.expectOne(({ url }) => url.includes('gethighlights')).flush(JSON.stringify(highlights));
  // Tenis is forbidden and disappears. Golf has NodeId 3, which `NewSports` lists, so it alone is
  // new.
  expect(menu.sports().map(({ Name, isnew }) => [Name, isnew])).toEqual([
    ['Momios Especiales', false],
    ['Golf', true],
  ]);
  // 'mejora_la_linea' is dropped as the boosted odds and 'tennis' as forbidden, which leaves
  // 'golf'.
  expect(menu.highlights().map(({ SportHandle }) => SportHandle)).toEqual(['golf']);
});
