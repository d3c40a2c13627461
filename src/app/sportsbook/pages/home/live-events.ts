/*
 * Shows running events grouped by sport and a button with their count. A polled buffer writes its
 * answers to one signal, from which the template and the sorted groups are derived. Until the
 * first answer that signal is undefined and skeleton lists stand in for the events. An answer
 * without events leaves just the heading, and a count of 0 hides the button.
 */
import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { TitleCasePipe } from '../../../core/format/name-pipes';
import { GlobalVars } from '../../../core/global-vars';
import { TranslatePipe } from '../../../core/translate-pipe';
import { injectShown } from '../../../platform/shown';
import { RenderWhenIdle } from '../../../ui/directives/render-when-idle';
import { TolvanIcon } from '../../../ui/icon/icon';
import { BufferFacade } from '../../data/buffer.facade';
import type { HomeLive } from '../../data/catalogue';
import { SportService } from '../../data/sport.service';
import { SbEventList } from '../../events/sb-event-list';
import { soccerFirst } from './soccer-first';

/** Some of the running events by sport, with a button that opens the page of all live events. */
@Component({
  selector: 'live-events',
  imports: [RenderWhenIdle, NgTemplateOutlet, SbEventList, TitleCasePipe, TolvanIcon, TranslatePipe],
  template: `
    <header>
      <h2>{{ 'nowLive' | translate }}</h2>
      @if (live()?.liveEventsCount) {
        <button type="button" (click)="openAll()">
          <span class="hidden-text">{{ 'nowLive' | translate }}</span>
          <span class="figures">+{{ live()!.liveEventsCount }}</span>
          <tolvan-icon name="arrow-right" />
        </button>
      }
    </header>
    @for (sport of sports(); track sport.NodeId) {
      <sb-event-list
        *renderWhenIdle="$first; else skeleton"
        class="card"
        [title]="sport.Name | titleCase"
        [icon]="sport.SportHandle"
        [events]="sport.Events"
      />
    }
    @if (!live()) {
      @for (list of placeholders; track list) {
        <ng-container [ngTemplateOutlet]="skeleton" />
      }
    }
    <ng-template #skeleton><sb-event-list class="card" [events]="undefined" /></ng-template>
  `,
  styleUrl: './event-block.css',
})
export class LiveEvents {
  readonly #globalVars = inject(GlobalVars);

  protected readonly live = signal<HomeLive | undefined>(undefined);
  /**
   * Before the first answer soccerFirst receives undefined and returns an empty list through its
   * default parameter. The sort is stable and works on a copy: [tennis, soccer, basketball]
   * becomes [soccer, tennis, basketball], and the stored answer keeps its order.
   */
  protected readonly sports = computed(() => soccerFirst(this.live()?.events));
  /**
   * One skeleton list is drawn per entry; the numbers serve just as distinct keys for the loop.
   */
  protected readonly placeholders = [1, 2];

  constructor() {
    // The inject calls, injectShown and takeUntilDestroyed need the injection context, so this
    // chain belongs in the constructor. The buffer receives the visibility of the page, and
    // takeUntilDestroyed ends the subscription with the component.
    inject(BufferFacade)
      .newBuffer(inject(SportService).getHomeLiveEventCount(), 'regular', injectShown())
      .pipe(takeUntilDestroyed())
      .subscribe((live) => this.live.set(live));
  }

  protected openAll(): void {
    this.#globalVars.rootScope.gotoPage('DirectosPage', {}, 'push');
  }
}
