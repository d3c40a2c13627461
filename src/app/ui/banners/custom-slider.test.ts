import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { of, throwError } from 'rxjs';
import type { C_Banner } from '../../core/models/banner';
import { UserService } from '../../core/user.service';
import { CustomSliderComponent } from './custom-slider';

async function render(getBanners: () => unknown) {
  const events: unknown[][] = [];
  vi.stubGlobal('open', (address: unknown, name: string) => {
    events.push(['open', String(address), name]);
    return null;
  });
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: UserService, useValue: { getBanners } }],
  });
  const fixture = TestBed.createComponent(CustomSliderComponent);
  for (const event of ['visible', 'loadGame', 'loadCategory'] as const) {
    fixture.componentInstance[event].subscribe((value: unknown) => events.push([event, value]));
  }
  fixture.componentRef.setInput('sliderService', 'list');
  await fixture.whenStable();
  return { events, banners: fixture.nativeElement.querySelectorAll('.slide') as HTMLElement[] };
}

const banner = (Target: string, Url: string): C_Banner => ({ Imagen: 'a.png', Cid: '1', Target, Url });

afterEach(() => vi.unstubAllGlobals());

it.each([
  ['_OpenGame', 'roulette-1', ['loadGame', 'roulette-1']],
  ['_self', '/lobby?Category=3', ['loadCategory', '/lobby?Category=3']],
  ['_self', 'https://example.com/a', ['open', 'https://example.com/a', '_self']],
  ['_Self', 'https://example.com/category', ['open', 'https://example.com/category', '_blank']],
])('a banner with the target %s and the address %s leads to %j', async (target, url, expected) => {
  const { events, banners } = await render(() => of([banner(target, url)]));
  banners[0].click();
  expect(events).toEqual([['visible', false], expected]);
});

it('ignores a banner with a javascript address', async () => {
  const { events, banners } = await render(() => of([banner('_self', 'javascript:alert(1)')]));
  banners[0].click();
  expect(events).toEqual([['visible', false]]);
});

it.each([
  ['an empty list', () => of([]), [['visible', true]]],
  ['a failed request', () => throwError(() => new Error('500')), []],
])('renders no banners after %s', async (_, getBanners, expected) => {
  const { events, banners } = await render(getBanners);
  expect(banners).toHaveLength(0);
  expect(events).toEqual(expected);
});
