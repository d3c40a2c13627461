import { booleanAttribute, Component, computed, inject, input } from '@angular/core';
import { TicketFacade } from '../../betslip/ticket.facade';
import { SkipLink } from '../../ui/skip-link/skip-link';
import type { C_Game, C_Result } from '../data/event';
import { resultLabel } from './result-label';
import { SbButton } from './sb-button';

/** The event of the results. Labels depend on its teams and sport. */
export interface Match {
  readonly teamHome?: string;
  readonly teamAway?: string;
  readonly SportHandle?: string;
}

const buttonsPerRow: Partial<Record<string, number>> = {
  '4buttonlist': 4,
  goalscorer: 3,
  '3buttonline': 3,
  '3way': 3,
  correctscorelistwithslider: 3,
  '3buttonlist': 3,
};

/**
 * The odds buttons of a market, or of one row of a table. A click adds the result to the bet slip, or removes it.
 * Projected content is shown above the buttons.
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
  /** The results of one table row. By default, all results of the market are shown. */
  readonly results = input<readonly C_Result[]>();
  /** The titles of the table name the results, so that the buttons need no labels. */
  readonly titled = input(false, { transform: booleanAttribute });

  readonly #shown = computed(() => this.results() ?? this.market().Results);

  /** Table rows have a column for each result; a single result takes the whole width. */
  protected readonly columns = computed(() => {
    const shown = this.#shown();
    const offered = shown.filter(({ NodeId }) => NodeId);
    const { DisplayTypeName = '' } = this.market();
    if (this.results() || offered.length === 1 || DisplayTypeName === 'desktopmarkets') return shown.length;
    return buttonsPerRow[DisplayTypeName] ?? 2;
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
