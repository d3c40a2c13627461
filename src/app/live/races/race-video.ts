/*
 * Offers the video of a race once its card names a streaming provider, and renders nothing until
 * then. A click on the button hands open to the player's runAfterLogin, and showing then swaps the
 * button for the video place. That place receives find to look up the stream and reports the
 * result to onFound; its closed event brings the button back.
 */
import { Component, computed, inject, input, linkedSignal } from '@angular/core';
import { TrackingService } from '../../core/tracking/tracking.service';
import { TranslatePipe } from '../../core/translate-pipe';
import { Utils } from '../../core/utils';
import type { C_Horses } from '../../sportsbook/data/catalogue';
import { TolvanIcon } from '../../ui/icon/icon';
import { Stream, Streams } from '../video/streams';
import { VideoPlace } from '../video/video-place';
import { VideoPlayer } from '../video/video-player';
import type { CompleteRace } from './race-operations';

const notBegun = 'El vídeo de la carrera todavía no ha comenzado, inténtelo de nuevo a la hora programada';

/** A button that opens the video of a race, if there is a stream, and the video itself. */
@Component({
  selector: 'race-video',
  host: { '[class.playing]': 'provider() && showing()' },
  imports: [TolvanIcon, TranslatePipe, VideoPlace],
  template: `
    @if (provider()) {
      @if (showing()) {
        <video-place
          [find]="find"
          [subject]="race().SportHandle"
          [provider]="provider()"
          (found)="onFound($event)"
          (closed)="showing.set(false)"
        />
      } @else {
        <button type="button" class="row-button" (click)="player.runAfterLogin(open)">
          <tolvan-icon name="video" />
          {{ 'Video Live' | translate }}
        </button>
      }
    }
  `,
  styles: `
    :host {
      display: block;
      background: var(--frame);
      color: var(--on-frame);
    }

    button {
      justify-content: center;
      font-weight: 600;
    }
  `,
})
export class RaceVideo {
  readonly #streams = inject(Streams);
  readonly #tracking = inject(TrackingService);
  readonly #utils = inject(Utils);
  protected readonly player = inject(VideoPlayer);

  readonly race = input.required<C_Horses>();
  readonly card = input.required<CompleteRace | undefined>();

  /**
   * Empty while the card is loading and for races without a stream; either way the button and the
   * video are hidden.
   */
  protected readonly provider = computed(() => this.card()?.StreamingEnabled ?? '');
  /** Reset when another race is shown. A video that is playing continues in the floating player. */
  protected readonly showing = linkedSignal({
    source: () => String(this.race().NodeId),
    computation: () => false,
  });
  protected readonly open = () => this.showing.set(true);
  /**
   * The card is set here, because the video place is rendered only with a provider, which comes
   * from the card.
   */
  protected readonly find = () => {
    this.#track(this.provider());
    return this.#streams.ofRace(this.card()!);
  };

  /**
   * A found stream is tracked as SMS or, for any other provider, as sis. Without a stream, only
   * the provider sms leads to an alert here.
   */
  protected onFound(stream: Stream | undefined): void {
    const isSms = this.provider() === 'sms';
    if (stream) this.#track(isSms ? 'SMS' : 'sis');
    else if (isSms) void this.#utils.alert('Streaming', notBegun, 'OK');
  }

  /**
   * The argument completes the event name: the provider sms gives ActiveStreamingsms on the search
   * and ActiveStreamingSMS once a stream is found.
   */
  #track(what: string): void {
    const { NodeId, SportHandle } = this.race();
    this.#tracking.event(`ActiveStreaming${what}`, {
      id: NodeId,
      second: SportHandle,
      description: 'Streaming activo',
    });
  }
}
