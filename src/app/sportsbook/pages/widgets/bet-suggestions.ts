/*
 * Shows an external frame for an event if the feature flag for its state, live or not, is on.
 * Messages from the frame drive the rest: one makes it visible, another adds a bet to the slip,
 * and both are tracked. A static field carries over from one instance to the next whether the
 * frame became visible.
 */
import { Component, computed, DestroyRef, inject, input, signal } from '@angular/core';
import { TicketFacade } from '../../../betslip/ticket.facade';
import { FrameMessages } from '../../../core/embedded/frame-messages';
import { FrameAddress } from '../../../core/embedded/web-address';
import { GlobalVars } from '../../../core/global-vars';
import { TrackingService } from '../../../core/tracking/tracking.service';
import { TranslatePipe } from '../../../core/translate-pipe';
import type { C_Evento } from '../../data/event';
import { UrlsService } from '../../data/urls.service';

interface Suggestion {
  readonly issue?: unknown;
  readonly id?: unknown;
}

/**
 * An external widget that suggests bets on an event. It sends a message when it has any, and is shown then. Until then
 * its space is reserved, so that the odds below don't move, unless it had no suggestions for the event before.
 */
@Component({
  selector: 'bet-suggestions',
  imports: [FrameAddress, FrameMessages, TranslatePipe],
  template: `
    @if (enabled()) {
      <iframe
        class="betsense-iframe"
        [title]="'suggestedBets' | translate"
        [hidden]="!visible() && !reservesSpace"
        [class.awaited]="!visible()"
        [src]="url() | frameAddress"
        [messagesFrom]="globalVars.features.betsenseUrlTemplate"
        (frameMessage)="listenEvents($event.data)"
      ></iframe>
    }
  `,
  styles: `
    iframe {
      display: block;
      width: 100%;
      height: 140px;
      margin-bottom: var(--gap-3);
      border: 0;
    }

    [hidden] {
      display: none;
    }

    .awaited {
      visibility: hidden;
    }
  `,
})
export class BetSuggestions {
  /**
   * Shared by all instances. It starts as true, so the first widget reserves its space.
   */
  static #hadSuggestions = true;
  readonly #slip = inject(TicketFacade);
  readonly #tracking = inject(TrackingService);
  readonly #urls = inject(UrlsService);
  protected readonly globalVars = inject(GlobalVars);

  readonly event = input.required<C_Evento>();

  protected readonly enabled = computed(() => {
    const { betsenseLiveEnabled, betsenseNonLiveEnabled } = this.globalVars.features;
    return this.event().isLive ? betsenseLiveEnabled : betsenseNonLiveEnabled;
  });
  protected readonly url = computed(() => this.#urls.getBetsenseUrl(this.event().NodeId));
  protected readonly visible = signal(false);
  /**
   * Read once at creation, so that the layout doesn't change when another instance is destroyed.
   */
  protected readonly reservesSpace = BetSuggestions.#hadSuggestions;

  constructor() {
    // A widget that was never shown leaves false here, and the next one then takes no space until
    // its message arrives.
    inject(DestroyRef).onDestroy(() => (BetSuggestions.#hadSuggestions = this.visible()));
  }

  protected listenEvents(suggestion: Suggestion | null): void {
    // A null message gives two undefined fields and is ignored.
    const { issue, id } = suggestion ?? {};
    if (issue === 'enableBetsenseWidget') {
      this.visible.set(true);
      this.#track('WidgetEnabled', this.event().NodeId);
    }
    // The data comes from outside and is untyped, so ids that are neither text nor number are
    // dropped before they reach the slip.
    if (issue === 'addBetExternal' && (typeof id === 'string' || typeof id === 'number')) {
      this.#slip.addBetByLink(id);
      this.#slip.addBetsenseSelection(id);
      this.#track('BetAdded', id);
    }
  }

  /**
   * A bet added during a live event is reported as "BetAdded_Live", one before the start as
   * "BetAdded_PreGame".
   */
  #track(event: 'BetAdded' | 'WidgetEnabled', id: string | number): void {
    const when = this.event().isLive ? 'Live' : 'PreGame';
    this.#tracking.event(`${event}_${when}`, { id });
  }
}
