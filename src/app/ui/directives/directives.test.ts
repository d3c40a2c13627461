/*
 * Tests the directives through small host components, with the native shell, the observer, the
 * image loader and the clock replaced by fakes. Each test renders its host, triggers an event by
 * hand and then checks the DOM or the recorded calls.
 */
import { Component, signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { NativePlatform } from '../../platform/native-platform';
import { DeferLoadDirective } from './defer-load';
import { DisableDirective } from './disable';
import { ExternalLinkDirective } from './external-link';
import { ClickGuardDirective } from './click-guard';

/**
 * Waits until the fixture is stable, so that render hooks, such as the one that creates the
 * observer, have run.
 */
async function render<T>(component: new () => T) {
  const fixture = TestBed.createComponent(component);
  await fixture.whenStable();
  return fixture;
}

describe('an external link', () => {
  @Component({
    imports: [ExternalLinkDirective],
    template: `<a external-link href="https://example.com/informaci%C3%B3n?a=1"><b>Legal</b></a>`,
  })
  class Links {}

  it.each([true, false])('opens in the in-app browser of the native shell: %s', async (isPluginShell) => {
    const openInAppBrowser = vi.fn();
    const shell = { isPluginShell, openInAppBrowser };
    TestBed.configureTestingModule({ providers: [{ provide: NativePlatform, useValue: shell }] });
    const { nativeElement } = await render(Links);
    // Without `bubbles` the click on the inner element would not reach the link, and without
    // `cancelable` the `defaultPrevented` flag would stay false.
    const tap = new MouseEvent('click', { bubbles: true, cancelable: true });
    nativeElement.querySelector('b').dispatchEvent(tap);
    expect(tap.defaultPrevented).toBe(isPluginShell);
    expect(openInAppBrowser.mock.calls.map(([address]) => address)).toEqual(
      isPluginShell ? ['https://example.com/informaci%C3%B3n?a=1'] : [],
    );
  });
});

describe('an image with deferred loading', () => {
  @Component({
    imports: [DeferLoadDirective],
    template: `<img data-src="game.png" placeholder="none.png" alt="" (deferLoad)="loaded = true" />`,
  })
  class Tile {
    loaded = false;
  }

  // The callback that the directive gave to its observer. Calling it plays the part of scrolling.
  let notifyObserver: (entries: { isIntersecting: boolean }[]) => void;
  let fetched: HTMLImageElement[];

  beforeEach(() => {
    fetched = [];
    vi.stubGlobal(
      'IntersectionObserver',
      class {
        constructor(notify: typeof notifyObserver) {
          notifyObserver = notify;
        }
        observe = vi.fn();
        disconnect = vi.fn();
      },
    );
    // An arrow function could not be called with `new`. The returned object replaces the new
    // instance; `push` returns the new length, so the first image is found at 1 - 1 = 0.
    vi.stubGlobal('Image', function () {
      return fetched[fetched.push({} as HTMLImageElement) - 1];
    });
  });
  afterEach(() => vi.unstubAllGlobals());

  it.each([
    { outcome: 'onload', shows: 'game.png' },
    { outcome: 'onerror', shows: 'none.png' },
  ] as const)('shows $shows after $outcome', async ({ outcome, shows }) => {
    const fixture = await render(Tile);
    const picture: HTMLImageElement = fixture.nativeElement.querySelector('img');
    notifyObserver([{ isIntersecting: false }]);
    expect(fetched).toHaveLength(0);
    expect(picture.hasAttribute('src')).toBe(false);

    notifyObserver([{ isIntersecting: true }]);
    // The address goes to the preloading image first; the visible one gets its `src` when a
    // handler runs.
    expect(fetched[0].src).toBe('game.png');
    fetched[0][outcome]!('' as never);
    await fixture.whenStable();
    expect(picture.getAttribute('src')).toBe(shows);
    expect(picture.className).toBe('fade-in');
    expect(fixture.componentInstance.loaded).toBe(true);
  });
});

it('disables all controls in an element and restores them', async () => {
  @Component({
    imports: [DisableDirective],
    template: `<div [elementDisabled]="off()"><button>1</button><button disabled>2</button></div>`,
  })
  class Slip {
    readonly off = signal(true);
  }
  const fixture = await render(Slip);
  const slip: HTMLElement = fixture.nativeElement.querySelector('div');
  expect(slip.inert).toBe(true);
  expect(slip.getAttribute('aria-disabled')).toBe('true');
  fixture.componentInstance.off.set(false);
  await fixture.whenStable();
  expect(slip.inert).toBe(false);
  expect(slip.hasAttribute('aria-disabled')).toBe(false);
  // The one left is the second button, which the template itself disables.
  expect(slip.querySelectorAll('[disabled]')).toHaveLength(1);
});

it('ignores clicks until the user can have read the new label of the button', async () => {
  @Component({
    imports: [ClickGuardDirective],
    template: `<div [clickGuard]="text()">
      <button (click)="clicked.push(text())">{{ text() }}</button>
    </div>`,
  })
  class Slip {
    readonly text = signal('accept');
    readonly clicked: string[] = [];
  }
  // `Date` is needed as well as the timers, because the guard compares times from `Date.now()`.
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
  const { componentInstance: slip, nativeElement } = await render(Slip);
  const clickAfter = (delayMs: number) => {
    vi.advanceTimersByTime(delayMs);
    nativeElement.querySelector('button').click();
  };
  clickAfter(600);
  slip.text.set('bet');
  // Runs the effect that reports the new action to the guard, before the next click arrives.
  TestBed.tick();
  // Each ignored click restarts the waiting time.
  [0, 120, 400, 300, 300, 300].forEach(clickAfter);
  // By now 1420 ms have passed since the change, but no pause was longer than 400 ms, so no click
  // has counted.
  expect(slip.clicked).toEqual(['accept']);
  // A pause of 600 ms is long enough, so `DOUBLE_CLICK_TIME` must be above 400 and at most 600 for
  // this test.
  clickAfter(600);
  expect(slip.clicked).toEqual(['accept', 'bet']);
  vi.useRealTimers();
});
