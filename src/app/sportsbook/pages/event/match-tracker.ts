/*
 * Embeds two widgets of an external statistics script: a full tracker, and a strip that replaces
 * it while the page is scrolled. The constructor starts loading the script and style, and follows
 * the scrolling after the first render. Once both files are there, the widgets are added to their
 * slots; if one fails, the tracker is hidden. The signals strip, rendered and failed decide which
 * slot is visible, and closing the page removes the widgets.
 */
import {
  afterNextRender,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  OnDestroy,
  signal,
} from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { fromEvent, noop } from 'rxjs';
import { ScriptService, StyleService } from '../../../core/external-scripts';
import { TranslatePipe } from '../../../core/translate-pipe';
import type { C_Evento } from '../../data/event';

/** The global function that the script of the statistics provider defines. */
interface Statistics {
  /**
   * Missing until the script has run, so callers use an optional call.
   */
  SIR?: {
    (command: 'addWidget', slot: string, widget: string, options: object, loaded: () => void): void;
    (command: 'removeWidget', slot: Element | null): void;
  };
}

const statistics = globalThis as Statistics;

/** The widgets of the provider: first the strip for a scrolled page, then the full tracker. */
const widgets = [
  {
    slot: '.sr-widget-1',
    name: 'match.lmtSticky',
    options: {
      layout: 'topdown',
      scoreboard: 'disable',
      detailedScoreboard: 'disable',
      tabsPosition: 'top',
    },
  },
  {
    slot: '.sr-widget-2',
    name: 'match.lmtPlus',
    options: {
      layout: 'single',
      scoreboard: 'disable',
      detailedScoreboard: 'disable',
      tabsPosition: 'top',
      pitchLogo: './assets/img/tolvan-apuestas-mx.svg',
      goalBannerImage: './assets/img/tolvan_green.svg',
      logo: ['./assets/img/tolvan_grey.svg'],
    },
  },
];

/** The sports that the provider has a tracker for. */
const sports = ['soccer', 'tennis', 'basketball'];

/**
 * An event without the LTMEnabled flag has no tracker, even in a listed sport.
 */
export const hasTracker = ({ SportHandle, LTMEnabled }: C_Evento): boolean =>
  sports.includes(SportHandle) && LTMEnabled === true;

/** Live statistics by an external provider: in full at the top of the page, and as a strip when it is scrolled. */
@Component({
  selector: 'match-tracker',
  imports: [TranslatePipe],
  template: `
    <button
      type="button"
      class="sr-widget sr-widget-1"
      [attr.aria-label]="'statistics' | translate"
      [hidden]="!strip() || !rendered()"
      (click)="strip.set(false)"
    ></button>
    <div class="sr-widget sr-widget-2" [class.skeleton]="!rendered()" [hidden]="strip() || failed()"></div>
  `,
  styles: `
    :host {
      display: block;
      background: var(--surface);
    }

    button {
      display: block;
      width: 100%;
      padding: 0;
      border: 0;
      background: none;
      cursor: pointer;
    }

    /* Reserves the height, so that the widget does not push the odds down when it appears. */
    .sr-widget-2 {
      min-height: 160px;
    }

    [hidden] {
      display: none;
    }
  `,
})
export class MatchTracker implements OnDestroy {
  readonly #host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  readonly #destroyed = inject(DestroyRef);

  readonly event = input.required<C_Evento>();
  /**
   * A click on the strip sets this to false, until the next scroll event derives it from the
   * position again.
   */
  protected readonly strip = signal(false);
  protected readonly rendered = signal(false);
  /**
   * Hides the full slot with its reserved height. The strip stays hidden too, because rendered is
   * never set in this case.
   */
  protected readonly failed = signal(false);

  constructor() {
    // Both services are injected here, since inject() does not work in the callbacks of the
    // promise.
    const files = [inject(ScriptService).load('sportradar'), inject(StyleService).load('sportradar')];
    // One failed file is enough to give up, as Promise.all rejects with the first failure.
    Promise.all(files).then(
      () => this.#addWidgets(),
      () => this.failed.set(true),
    );
    // Waits for the first render, so that the search for the surrounding ion-content starts from
    // an element that is in the page.
    afterNextRender(() => void this.#followScrolling());
  }

  ngOnDestroy(): void {
    // If the script has not arrived, the optional call does nothing. The search within the host
    // finds the slots of this tracker only.
    for (const { slot } of widgets) statistics.SIR?.('removeWidget', this.#host.querySelector(slot));
  }

  async #followScrolling(): Promise<void> {
    // The element that scrolls is inside ion-content, and Ionic hands it out asynchronously.
    // Outside an ion-content there is none, and the strip never appears.
    const scroller = await this.#host.closest('ion-content')?.getScrollElement();
    // The page may have been closed during the await, and then no listener may be added.
    if (!scroller || this.#destroyed.destroyed) return;
    // After an await there is no injection context, so takeUntilDestroyed gets the DestroyRef
    // explicitly.
    fromEvent(scroller, 'scroll')
      .pipe(takeUntilDestroyed(this.#destroyed))
      .subscribe(() => this.strip.set(scroller.scrollTop > 0));
  }

  #addWidgets(): void {
    // The customer may have left the page while the files were loading.
    if (this.#destroyed.destroyed) return;
    // Ends the skeleton and allows the strip to be shown.
    this.rendered.set(true);
    for (const { slot, name, options } of widgets) {
      // A required input cannot be read in the constructor, but has its value by the time the
      // files have arrived.
      const matchId = this.event().StatisticsId;
      // Copies the options, so that the shared constants stay free of the id of a match.
      statistics.SIR?.('addWidget', slot, name, { ...options, matchId }, noop);
    }
  }
}
