/*
 * Checks that the addresses are filled in from the templates in the features of GlobalVars, and
 * that a missing template gives null.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalVars } from '../../core/global-vars';
import { testServer } from '../../core/http/testing';
import { UrlsService } from './urls.service';

it('returns the addresses of the widgets, or null for those that the operator has not set', () => {
  testServer();
  const urls = TestBed.inject(UrlsService);
  expect([urls.getBetsenseUrl('5'), urls.getPlayerPropsWidgetUrl('5')]).toEqual([null, null]);
  Object.assign(TestBed.inject(GlobalVars).features, {
    betsenseUrlTemplate: 'https://b.test/{1}/{0}?again={0}',
    playerPropsEventUrl: 'https://p.test/?event=',
  });
  // encodeURIComponent turns the slash of 5/6 into %2F. A string pattern replaces its first match
  // only, so the second {0} stays.
  expect(urls.getBetsenseUrl('5/6')).toBe('https://b.test/es/5%2F6?again={0}');
  expect(urls.getPlayerPropsWidgetUrl('5')).toBe('https://p.test/?event=5');
});
