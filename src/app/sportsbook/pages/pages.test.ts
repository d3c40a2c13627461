/*
 * Checks the title of a league page opened by a link, and the tracking of a search without
 * results.
 */
import { TestBed } from '@angular/core/testing';
import { openPage } from '../../core/page-testing';
import { TrackingService } from '../../core/tracking/tracking.service';
import { EventoPage } from './league/evento-page';
import { ModalBuscador } from './search/modal-buscador';

it.each([
  [{ SportName: 'F%C3%BAtbol%207' }, 'Fútbol 7 / Liga de Oro'],
  [{ SportName: undefined }, 'Fútbol / Liga de Oro'],
])('a league opened by a link with %j is titled "%s"', (params, title) => {
  // The row is spread last, so an undefined sport name reaches the page and makes it use the
  // menu's name.
  const item = { NodeId: '7', Name: 'Liga%20de%20Oro', SportHandle: 'soccer', ...params };
  expect(openPage(EventoPage, 'EventoPage', { item }).shown['title']).toBe(title);
});

it('the number of search results is reported with the search text', () => {
  vi.useFakeTimers();
  const { shown, server } = openPage(ModalBuscador, 'ModalBuscador');
  // Replaced before the search starts, so that the call is recorded without real tracking.
  const view = vi.spyOn(TestBed.inject(TrackingService), 'view').mockReturnValue();
  shown['search'].search('vega', 0);
  vi.advanceTimersByTime(1);
  // An empty JSON list gives the expected count of 0.
  server.expectOne(({ url }) => url.includes('FreeTextSearch')).flush('[]');
  vi.useRealTimers();
  expect(view).toHaveBeenCalledWith(
    'AccessToSearchResult',
    expect.objectContaining({ id: 'vega', second: 0 }),
  );
});
