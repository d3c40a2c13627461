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

/** The video over the pages, with what the customer can do with it. */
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
    '(mouseleave)': 'offered.set([])',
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

  #wanted = Subscription.EMPTY;

  /** Other events that can be watched now. */
  protected readonly offered = signal<readonly C_Evento[]>([]);

  protected toggleList(): void {
    if (this.offered().length) return this.offered.set([]);
    this.#sports.GetLiveEventsBySportHandle().subscribe({
      next: (sports) => {
        const events = sports.flatMap(({ Events }) => Events);
        const seen = new Map(events.map((event) => [event.NodeId, event]));
        this.offered.set([...seen.values()].filter(({ StreamingEnabled }) => StreamingEnabled));
      },
      // The customer has been told.
      error: noop,
    });
  }

  /** Unless the customer has chosen something else before the answer comes. */
  protected watch(event: C_Evento): void {
    this.offered.set([]);
    this.#wanted.unsubscribe();
    const before = this.player.playing();
    this.#wanted = this.#streams.ofEvent(event).subscribe((stream) => {
      if (stream && this.player.playing() === before) this.player.switchTo(stream, event);
    });
  }

  /** Its page may be open already, in front or beneath others. Of a race the player knows the sport alone. */
  protected openEvent(): void {
    const { gNav, rootScope } = this.globalVars;
    const market = this.event();
    const opened = gNav.pages().findLast(({ name, trustedParams: params, params: told }) => {
      if (!market) return name === 'HorsesMarketPage';
      const shown = (params['market'] ?? told) as Partial<C_Evento>;
      return name === 'NowLiveDetailPage' && shown.NodeId === market.NodeId;
    });
    if (opened) void gNav.popTo(opened);
    else if (market) rootScope.gotoPage('NowLiveDetailPage', { market }, 'push');
    else rootScope.gotoPage('HorsesPage', { SportHandle: this.sport() }, 'push');
    // The picture makes room for what is shown now.
    this.#events.publish('videoplayer:toticket');
  }
}
