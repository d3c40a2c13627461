import { Component, computed, input, output } from '@angular/core';
import { TolvanIcon } from '../../ui/icon/icon';
import type { C_Evento } from '../data/event';
import { SbOdds } from '../odds/sb-odds';
import { SbOverviewScore } from '../scoreboards/sb-overview-score';
import { SbEventTitle } from './sb-event-title';
import { SbSixPack } from './sb-six-pack';

/** An event in a list, with its main odds. */
@Component({
  selector: 'sb-event',
  imports: [SbEventTitle, SbOdds, SbOverviewScore, SbSixPack, TolvanIcon],
  host: { '[class]': 'event().mode' },
  template: `
    @if (event().sixPack) {
      <sb-six-pack [event]="event()" (navigate)="navigate.emit(event())" />
    } @else {
      <div class="row">
        <button type="button" class="identity" (click)="navigate.emit(event())">
          <sb-event-title [event]="event()" />
          <sb-overview-score [event]="event()" />
        </button>
        @if (hasBets()) {
          <div class="markets">
            @for (market of event().Games; track market.NodeId ?? $index) {
              <sb-odds [market]="market" [match]="event()" [class.wide]="market.Results.length > 3">
                @if (event().mode === 'expanded' && event().Games.length > 1) {
                  <small>{{ market.Name }}</small>
                }
              </sb-odds>
            }
          </div>
        } @else {
          <button type="button" class="button" (click)="navigate.emit(event())">
            Apuesta ya <tolvan-icon name="arrow-right" />
          </button>
        }
      </div>
    }
  `,
  styles: `
    :host {
      container-type: inline-size;
      display: block;
      border-top: 1px solid var(--line);
      background: var(--surface);
    }

    .row {
      display: grid;
      grid-template-columns: minmax(0, 11fr) minmax(0, 13fr);
      gap: var(--gap-2);
      align-items: center;
      padding: var(--gap-2);
    }

    .identity {
      display: flex;
      justify-content: space-between;
      gap: var(--gap-2);
      min-width: 0;
      min-height: var(--tap);
      padding: 0;
      border: 0;
      background: none;
      cursor: pointer;
    }

    .markets {
      display: grid;
      grid-auto-columns: minmax(0, 1fr);
      grid-auto-flow: column;
      gap: var(--gap-3);
    }

    /* Names get what the odds of the first market leave. */
    @container (max-width: 560px) {
      :host(.teams) .row {
        --button-width: 58px;
        grid-template-columns: minmax(0, 1fr) auto;
      }

      :host(.teams) sb-odds:has(sb-button) ~ sb-odds,
      :host(.teams) sb-odds:not(:has(sb-button)) {
        display: none;
      }
    }

    :host(.expanded) .row {
      grid-template-columns: minmax(0, 1fr);
    }

    :host(.expanded) .markets {
      grid-template-columns: repeat(auto-fit, minmax(160px, 1fr));
      grid-auto-flow: row;
      gap: var(--gap-2);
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
  readonly event = input.required<C_Evento>();
  /** The customer wants to see the event itself. */
  readonly navigate = output<C_Evento>();

  protected readonly hasBets = computed(() => this.event().Games.some(({ Results }) => Results.length));
}
