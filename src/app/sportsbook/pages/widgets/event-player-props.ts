/*
 * Creates the external frame while the component is open, with a loading note above it until a
 * first message arrives. Each message can adjust the height of the frame and is then passed to the
 * shared service, which handles login and bets.
 */
import { Component, computed, inject, input, linkedSignal, signal } from '@angular/core';
import { FrameMessages } from '../../../core/embedded/frame-messages';
import { FrameAddress } from '../../../core/embedded/web-address';
import { GlobalVars } from '../../../core/global-vars';
import { TranslatePipe } from '../../../core/translate-pipe';
import type { C_Evento } from '../../data/event';
import { UrlsService } from '../../data/urls.service';
import { parseMessage, PlayerPropsService } from './player-props.service';

/** The external widget for bets on the players of one event. */
@Component({
  selector: 'event-player-props',
  imports: [FrameAddress, FrameMessages, TranslatePipe],
  template: `
    @if (open()) {
      @if (loading()) {
        <p>
          <img src="assets/img/playerprops.png" alt="" width="48" />
          {{ 'Cargando Player Props...' | translate }}
        </p>
      }
      <iframe
        [title]="'playerprops' | translate"
        [src]="url() | frameAddress"
        [style.height.px]="height()"
        [messagesFrom]="globalVars.features.playerPropsEventUrl"
        (frameMessage)="handleMessage($event)"
      ></iframe>
    }
  `,
  styles: `
    p {
      display: grid;
      justify-items: center;
      gap: var(--gap-2);
      margin: 0;
      padding: var(--gap-4);
      font-weight: 600;
    }

    iframe {
      display: block;
      width: 100%;
      border: 0;
    }
  `,
})
export class EventPlayerProps {
  readonly #service = inject(PlayerPropsService);
  readonly #urls = inject(UrlsService);
  protected readonly globalVars = inject(GlobalVars);

  readonly event = input.required<C_Evento>();
  /**
   * Closing removes the frame, so opening again loads the widget anew.
   */
  readonly open = input(false);

  protected readonly url = computed(() => this.#urls.getPlayerPropsWidgetUrl(this.event().NodeId));
  /** True until the widget has sent its first message. */
  protected readonly loading = linkedSignal(() => this.open());
  /**
   * In pixels. The last height is kept when the widget is closed and opened again.
   */
  protected readonly height = signal(100);

  protected handleMessage(message: MessageEvent): void {
    this.loading.set(false);
    const { id, eventData } = parseMessage(message);
    // Missing data becomes NaN and fails the check below, as do zero, negative and infinite
    // values. "480" sets 480 pixels.
    const height = Number(eventData);
    if (id === 'ds::widgets::height' && height > 0 && Number.isFinite(height)) this.height.set(height);
    // The service needs the whole message, since it replies to its source and origin. "event"
    // selects the reply names for this place.
    this.#service.handleEvents(message, 'event');
  }
}
