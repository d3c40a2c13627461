/*
 * Renders one event as a row: its state, then either a six-pack or a button with the names,
 * followed by the odds. The ::after of the names button stretches over the whole row, while .odds
 * lies above it with z-index 1, so a tap on the odds does not open the event. The six-pack, the
 * names and the button shown without odds all lead to the same navigate output, and the parent
 * decides what opening means. Narrow rows hide further markets in the styles alone; their
 * components still exist.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../../ui/icon/icon';
import type { C_Evento } from '../data/event';
import { SbOdds } from '../odds/sb-odds';
import { SbEventState } from './sb-event-state';
import { SbEventTitle } from './sb-event-title';
import { SbSixPack } from './sb-six-pack';

/** The row of an event in a list, with its main odds. */
@Component({
  selector: 'sb-event',
  imports: [SbEventState, SbEventTitle, SbOdds, SbSixPack, TolvanIcon, TranslatePipe],
  host: { '[class]': 'event().mode' },
  template: `
    <div class="row">
      <sb-event-state [event]="event()" [withLeague]="withLeague()" />
      @if (event().sixPack) {
        <sb-six-pack [event]="event()" (navigate)="navigate.emit(event())" />
      } @else {
        <button type="button" class="identity" (click)="navigate.emit(event())">
          <sb-event-title [event]="event()" />
        </button>
        @if (hasBets()) {
          <div class="odds markets">
            @for (market of event().Games; track market.NodeId ?? $index) {
              <sb-odds [market]="market" [match]="event()" [class.wide]="market.Results.length > 3">
                @if (event().mode === 'expanded' && event().Games.length > 1) {
                  <small>{{ market.Name }}</small>
                }
              </sb-odds>
            }
          </div>
        } @else {
          <button type="button" class="odds button" (click)="navigate.emit(event())">
            {{ 'Apuesta ya' | translate }} <tolvan-icon name="arrow-right" />
          </button>
        }
      }
    </div>
  `,
  styles: `
    :host {
      container-type: inline-size;
      display: block;
      border-top: 1px solid var(--line);
      background: var(--surface);
    }

    .row {
      position: relative;
      display: grid;
      grid-template-columns: minmax(0, 10fr) minmax(0, 13fr);
      gap: 2px var(--gap-3);
      align-items: center;
      padding: var(--gap-2);
    }

    .identity {
      padding: 0;
      border: 0;
      background: none;
      background-size: 0;
      cursor: pointer;
    }

    /* Extends the button to the whole row, below the odds. */
    .identity::after {
      position: absolute;
      inset: 0;
      background-image: inherit;
      content: '';
    }

    .odds {
      position: relative;
      z-index: 1;
      grid-row: 1 / 3;
      grid-column: 2;
    }

    .markets {
      display: grid;
      grid-auto-columns: minmax(0, 1fr);
      grid-auto-flow: column;
      gap: var(--gap-3);
    }

    sb-six-pack {
      grid-column: 1 / -1;
    }

    /* Three markets need more of the row for labels such as "Menos 176.5". */
    @container (min-width: 560.1px) {
      :host(.teams) .row:has(.markets > :nth-child(3)) {
        grid-template-columns: minmax(0, 10fr) minmax(0, 14fr);
      }
    }

    /* Narrow rows show the odds of the first market only, and leave the rest of the width to the names. */
    @container (max-width: 560px) {
      :host(.teams) .row {
        --button-width: clamp(50px, 15cqw, 64px);
        --long-odd: var(--text-small);
        grid-template-columns: minmax(0, 1fr) auto;
      }

      :host(.teams) sb-event-state {
        grid-column: 1 / -1;
      }

      :host(.teams) .odds {
        grid-row: 2;
      }

      :host(.teams) sb-odds:has(sb-button) ~ sb-odds,
      :host(.teams) sb-odds:not(:has(sb-button)) {
        display: none;
      }
    }

    :host(.expanded) .row {
      grid-template-columns: minmax(0, 1fr);
    }

    :host(.expanded) .odds {
      grid-area: auto;
    }

    :host(.expanded) .markets {
      grid-template-columns: repeat(auto-fit, minmax(160px, 1fr));
      grid-auto-flow: row;
      gap: var(--gap-2);
      margin-top: var(--gap-1);
    }

    :host(.expanded) sb-odds {
      align-content: start;
    }

    .wide,
    small {
      grid-column: 1 / -1;
    }

    small {
      color: var(--text-soft);
      font-size: var(--text-small);
      line-height: 1.25;
    }
  `,
})
export class SbEvent {
  /**
   * The mode of the event becomes a class of the host, and the styles choose the layout by it.
   * With "teams", a row of at most 560px shows just the first market that has buttons. With
   * "expanded", the odds move below the names and wrap into columns of at least 160px.
   */
  readonly event = input.required<C_Evento>();
  /** Whether to show the league of the event. */
  readonly withLeague = input(true);
  /** The customer has clicked the event itself, not its odds. */
  readonly navigate = output<C_Evento>();

  /**
   * One market with results is enough: for markets with 0 and 3 results this is true, and both get
   * an sb-odds. With no markets, or only empty ones, it is false and the row offers the button
   * that opens the event. Games and the Results of a market have to be arrays, as neither is
   * checked for undefined. The template reads this only for events without a six-pack.
   */
  protected readonly hasBets = computed(() => this.event().Games.some(({ Results }) => Results.length));
}
