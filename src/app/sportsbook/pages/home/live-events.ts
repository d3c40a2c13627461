import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TranslatePipe } from '@ngx-translate/core';
import { TitleCasePipe } from '../../../frame/format/name-pipes';
import { GlobalVars } from '../../../frame/global-vars';
import { injectShown } from '../../../platform/shown';
import { TolvanIcon } from '../../../ui/icon/icon';
import { BufferFacade } from '../../data/buffer.facade';
import type { HomeLive } from '../../data/catalogue';
import { EventOpener } from '../../data/event-opener';
import { SportService } from '../../data/sport.service';
import { SbEvent } from '../../events/sb-event';
import { soccerFirst } from './soccer-first';

/** What is in play now, by sport. */
@Component({
  selector: 'live-events',
  imports: [SbEvent, TitleCasePipe, TolvanIcon, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'nowLive' | translate }}</h2>
      @if (live()?.liveEventsCount) {
        <button type="button" (click)="openAll()">
          <span class="hidden-text">Todos los eventos en directo:</span>
          <span class="figures">+{{ live()!.liveEventsCount }}</span>
          <tolvan-icon name="arrow-right" />
        </button>
      }
    </header>
    @for (sport of sports(); track sport.NodeId) {
      <section class="card">
        <h3><tolvan-icon [name]="sport.SportHandle" />{{ sport.Name | titleCase }}</h3>
        @for (event of sport.Events; track event.NodeId) {
          <sb-event [event]="event" (navigate)="opener.open(event, sport.Name)" />
        }
      </section>
    }
    @if (!live()) {
      @for (card of placeholders; track card) {
        <div class="card skeleton"></div>
      }
    }
  `,
  styleUrl: './event-block.css',
})
export class LiveEvents {
  readonly #globalVars = inject(GlobalVars);
  protected readonly opener = inject(EventOpener);

  protected readonly live = signal<HomeLive | undefined>(undefined);
  protected readonly sports = computed(() => soccerFirst(this.live()?.events));
  protected readonly placeholders = [1, 2, 3];

  constructor() {
    inject(BufferFacade)
      .newBuffer(inject(SportService).getHomeLiveEventCount(), 'regular', injectShown())
      .pipe(takeUntilDestroyed())
      .subscribe((live) => this.live.set(live));
  }

  protected openAll(): void {
    this.#globalVars.rootScope.gotoPage('DirectosPage', {}, 'push');
  }
}
