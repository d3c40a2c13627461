import { Component, computed, inject, signal } from '@angular/core';
import { noop, Subscription } from 'rxjs';
import { FrameAddress } from '../../core/embedded/web-address';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import type { C_Evento } from '../../sportsbook/data/event';
import { SportService } from '../../sportsbook/data/sport.service';
import { TolvanIcon } from '../../ui/icon/icon';
import { raceTitle } from '../races/race-title';
import { Dragging } from './dragging';
import { StreamVideo } from './stream-video';
import { Streams } from './streams';
import { VideoPlayer } from './video-player';

/** The video player, which floats above the pages, with its controls. */
@Component({
  selector: 'video-player',
  imports: [FrameAddress, StreamVideo, TolvanIcon, TranslateAnyPipe, TranslatePipe],
  hostDirectives: [Dragging],
  host: {
    '[class]': 'player.position()',
    '[class.on-desktop]': 'globalVars.isDesktop',
    '[style.--left.px]': 'player.place()?.left',
    '[style.--top.px]': 'player.place()?.top',
    '[style.--width.px]': 'player.place()?.width',
    '[style.--height.px]': 'player.place()?.height',
    '(mouseleave)': 'otherEvents.set([])',
  },
  templateUrl: './video-player-view.html',
  styleUrl: './video-player-view.css',
})
export class VideoPlayerComponent {
  readonly #sports = inject(SportService);
  readonly #streams = inject(Streams);
  readonly #events = inject(Events);
  protected readonly globalVars = inject(GlobalVars);
  protected readonly player = inject(VideoPlayer);

  protected readonly address = computed(() => this.player.playing()!.address);
  protected readonly event = computed(() => {
    const { subject } = this.player.playing()!;
    return typeof subject === 'object' ? subject : undefined;
  });
  protected readonly sport = computed(() => {
    const { subject } = this.player.playing()!;
    return typeof subject === 'object' ? subject.SportHandle : subject;
  });
  protected readonly title = computed(() => this.event()?.Name ?? raceTitle(this.sport()) ?? '');

  #streamRequest = Subscription.EMPTY;

  /** The other running events with video, while their list is open. */
  protected readonly otherEvents = signal<readonly C_Evento[]>([]);

  protected toggleList(): void {
    if (this.otherEvents().length) return this.otherEvents.set([]);
    this.#sports.GetLiveEventsBySportHandle().subscribe({
      next: (sports) => {
        const events = sports.flatMap(({ Events }) => Events);
        const seen = new Map(events.map((event) => [event.NodeId, event]));
        this.otherEvents.set([...seen.values()].filter(({ StreamingEnabled }) => StreamingEnabled));
      },
      // The service has already shown an alert.
      error: noop,
    });
  }

  /** Switches to another event, unless the player has been closed or switched before the reply arrives. */
  protected watch(event: C_Evento): void {
    this.otherEvents.set([]);
    this.#streamRequest.unsubscribe();
    const before = this.player.playing();
    this.#streamRequest = this.#streams.ofEvent(event).subscribe((stream) => {
      if (stream && this.player.playing() === before) this.player.switchTo(stream, event);
    });
  }

  /** Returns to the page of the event if it is already open, or opens it. Of a race, only the sport is known. */
  protected openEvent(): void {
    const { gNav, rootScope } = this.globalVars;
    const market = this.event();
    const opened = gNav.pages().findLast(({ name, trustedParams, params }) => {
      if (!market)
        return (
          name === 'HorsesMarketPage' || (name === 'HorsesPage' && params['SportHandle'] === this.sport())
        );
      const shown = (trustedParams['market'] ?? params) as Partial<C_Evento>;
      return name === 'NowLiveDetailPage' && shown.NodeId === market.NodeId;
    });
    if (opened) void gNav.popTo(opened);
    else if (market) rootScope.gotoPage('NowLiveDetailPage', { market }, 'push');
    else rootScope.gotoPage('HorsesPage', { SportHandle: this.sport() }, 'push');
    // Moves the video away from the page, so that it doesn't cover the content.
    this.#events.publish('videoplayer:toticket');
  }
}
