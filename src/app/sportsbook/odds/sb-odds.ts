import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { TicketFacade } from '../../betslip/ticket.facade';
import { SkipLink } from '../../ui/skip-link/skip-link';
import type { C_Game, C_Result } from '../data/event';
import { resultLabel } from './result-label';
import { SbButton } from './sb-button';

/** The match that the results belong to. */
export interface Match {
  readonly teamHome?: string;
  readonly teamAway?: string;
  readonly SportHandle?: string;
}

const buttonsInARow: Partial<Record<string, number>> = {
  '4buttonlist': 4,
  goalscorer: 3,
  '3buttonline': 3,
  '3way': 3,
  correctscorelistwithslider: 3,
  '3buttonlist': 3,
};

/**
 * The odds of one market, or of one row of a table, each of which a tap puts into the bet slip. What stands inside the
 * element becomes its first line.
 */
@Component({
  selector: 'sb-odds',
  imports: [SbButton, SkipLink],
  host: { '[style.--buttons]': 'columns()' },
  template: `
    <ng-content />
    @for (button of buttons(); track button.game.NodeId ?? $index) {
      <sb-button
        [game]="button.game"
        [label]="button.label"
        [selected]="slip.hasResult(button.game.NodeId)"
        (bet)="slip.dispatch({ type: 'TICKET.ADD_BY_ID', payload: $event })"
      />
      @if (slip.hasResult(button.game.NodeId)) {
        <skip-link within to="slip" />
      }
    }
  `,
  styles: `
    :host {
      position: relative;
      display: grid;
      grid-template-columns: repeat(var(--buttons), var(--button-width, minmax(0, 1fr)));
      gap: 3px;
    }
  `,
})
export class SbOdds {
  protected readonly slip = inject(TicketFacade);

  readonly market = input.required<C_Game>();
  readonly match = input.required<Match>();
  /** Part of the market's results, for tables. */
  readonly results = input<readonly C_Result[]>();
  /** Titles around the buttons tell what they bet on. */
  readonly titled = input(false, { transform: booleanAttribute });

  readonly #shown = computed(() => this.results() ?? this.market().Results);

  /** The results of a table fill its columns, and a single one the whole width. */
  protected readonly columns = computed(() => {
    const shown = this.#shown();
    const offered = shown.filter(({ NodeId }) => NodeId);
    const { DisplayTypeName = '' } = this.market();
    if (this.results() || offered.length === 1 || DisplayTypeName === 'desktopmarkets') return shown.length;
    return buttonsInARow[DisplayTypeName] ?? 2;
  });

  protected readonly buttons = computed(() =>
    this.#shown().map((game, index) => ({ game, label: this.titled() ? '' : this.#label(game, index) })),
  );

  #label(game: C_Result, index: number): string {
    const { GameType, DisplayTypeName: typeName } = this.market();
    const { teamHome: home, teamAway: away, SportHandle: sport } = this.match();
    const type = game.GameType ?? GameType;
    return resultLabel(game.Name ?? '', { type, typeName, index, home, away, sport });
  }
}
