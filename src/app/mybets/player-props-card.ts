/*
 * Shows the stake, odds, possible winnings and state of one bet on players, and leads to the
 * partner's page for the rest. The odds are not read from the bet but divided in the template: a
 * stake of 10 with possible winnings of 30 gives 3. The state comes from the `states` table, whose
 * pairs feed both the code and the label of `bet-state`.
 */
import { Component, computed, inject, input } from '@angular/core';
import { FormatOdd } from '../core/format/format-odd';
import { ParseStakeMoney } from '../core/format/parse-money';
import { GlobalVars } from '../core/global-vars';
import type { TextKey } from '../core/text-key';
import { TranslatePipe } from '../core/translate-pipe';
import { TolvanIcon } from '../ui/icon/icon';
import { betStates, PlayerPropsBet } from './bet-records';
import { BetState } from './bet-state';

/** The state of a bet and its label, by the partner's code. */
const states: Record<number, readonly [code: string, label: TextKey] | undefined> = {
  754310000: [betStates.open, 'playerPropsOpen'],
  754310001: [betStates.won, 'playerPropsWon'],
  754310002: [betStates.lost, 'playerPropsLost'],
  754310003: [betStates.other, 'cancel'],
};

/** A bet on players. Its details are only on the partner's page. */
@Component({
  selector: 'player-props-card',
  host: { class: 'card' },
  imports: [BetState, FormatOdd, ParseStakeMoney, TolvanIcon, TranslatePipe],
  template: `
    <p class="head">
      <tolvan-icon name="playerprops" />
      <span>{{ 'playerprops' | translate }}</span>
      @if (state(); as state) {
        <bet-state [code]="state[0]" [name]="state[1] | translate" />
      }
    </p>
    <dl>
      <div>
        <dt>{{ 'tImp' | translate }}</dt>
        <dd>{{ bet().tlv_amount | parseStakeMoney }}</dd>
      </div>
      <div>
        <dt>{{ 'bolC' | translate }}</dt>
        <dd>{{ bet().tlv_potentialwin / bet().tlv_amount | formatOdd }}</dd>
      </div>
      <div>
        <dt>{{ 'compapuestaP2' | translate }}</dt>
        <dd>{{ bet().tlv_potentialwin | parseStakeMoney }}</dd>
      </div>
    </dl>
    <p class="soft">
      {{ 'playerPropsDetails' | translate }}<br />
      {{ 'accessDirectly' | translate }}
      <button type="button" class="text-button" (click)="goToPlayerProps()">
        {{ 'here' | translate }}
      </button>
    </p>
  `,
  styleUrl: './bet-card.css',
})
export class PlayerPropsCard {
  readonly #globalVars = inject(GlobalVars);
  readonly bet = input.required<PlayerPropsBet>();
  /**
   * A bet with the code 754310001 gives `betStates.won` and 'playerPropsWon'. A missing code
   * becomes 0, which is not in the table, so the result is undefined, as for an unlisted code, and
   * the template leaves the state out.
   */
  protected readonly state = computed(() => states[this.bet().tlv_ticketstatusEnum ?? 0]);

  protected goToPlayerProps(): void {
    // Goes through the `rootScope` of `GlobalVars`, so this card needs no router of its own.
    this.#globalVars.rootScope.gotoPage('PlayerpropsPage', {}, 'push');
  }
}
