/*
 * Shows the highlighted events of one sport, with chips to change it. The polled sport selects a
 * buffer, whose answers fill #groups; the chips, the selected chip and the visible group are
 * derived from there in turn. A click sets both the chip and the polled sport, so the group
 * already held appears at once while the new buffer starts.
 */
import { Component, computed, inject, linkedSignal, signal } from '@angular/core';
import { takeUntilDestroyed, toObservable } from '@angular/core/rxjs-interop';
import { switchMap } from 'rxjs';
import { TranslatePipe } from '../../../core/translate-pipe';
import { injectShown } from '../../../platform/shown';
import { SbFilter } from '../../../ui/bars/sb-filter';
import { BufferFacade } from '../../data/buffer.facade';
import type { SportHighlights } from '../../data/catalogue';
import { SportService } from '../../data/sport.service';
import { SbEventList } from '../../events/sb-event-list';
import { soccerFirst } from './soccer-first';

/** The events that the operator highlights, one sport at a time. */
@Component({
  selector: 'highlighted-events',
  imports: [SbEventList, SbFilter, TranslatePipe],
  template: `
    @if (shown(); as sport) {
      <header>
        <h2>{{ 'Vavidevu Destacadas' | translate }}</h2>
      </header>
      <section class="card">
        <sb-filter [filters]="chips()" [selected]="chip()" (filter)="choose($event.icon)" />
        <sb-event-list [events]="sport.Events" />
      </section>
    }
  `,
  styleUrl: './event-block.css',
})
export class HighlightedEvents {
  readonly #groups = signal<readonly SportHighlights[]>([]);
  /** The sport whose events are polled. */
  readonly #polledSport = signal('soccer');

  protected readonly chips = computed(() =>
    this.#groups().map(({ SportName: name, SportHandle: icon }) => ({ name, icon })),
  );
  /** The customer's choice stays as long as there are highlighted events of that sport. */
  protected readonly chip = linkedSignal<Chips, Chips[number] | undefined>({
    source: this.chips,
    // Runs again after each answer, since chips is then a new array. The former choice is found by
    // icon, not by object identity: with "tennis" chosen, a new list [soccer, tennis] keeps
    // tennis, while [soccer, basketball] falls back to soccer. An empty list gives undefined,
    // which hides the block.
    computation: (chips, before) => chips.find(({ icon }) => icon === before?.value?.icon) ?? chips.at(0),
  });
  protected readonly shown = computed(() =>
    this.#groups().findLast(({ SportHandle }) => SportHandle === this.chip()?.icon),
  );

  constructor() {
    const buffers = inject(BufferFacade);
    const sports = inject(SportService);
    const shown = injectShown();
    // switchMap drops the buffer of the previous sport, so its late answers can't replace the new
    // groups. Choosing the sport that is already polled changes no signal and starts nothing.
    toObservable(this.#polledSport)
      .pipe(
        switchMap((sport) => buffers.newBuffer(sports.getHomeEvent(sport), 'highlights', shown)),
        takeUntilDestroyed(),
      )
      .subscribe((groups) => this.#groups.set(soccerFirst(groups)));
  }

  protected choose(sport: string): void {
    this.chip.set(this.chips().find(({ icon }) => icon === sport));
    this.#polledSport.set(sport);
  }
}

/**
 * The icon is the sport's handle and doubles as the key that links a chip to its group.
 */
type Chips = readonly { readonly name: string; readonly icon: string }[];
