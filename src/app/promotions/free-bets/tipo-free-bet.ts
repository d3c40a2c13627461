/*
 * Sorts a promotion by its Type into deposit, card losses or cashback, and derives the texts and
 * amounts for the template from that. A Type that fits none of the three hides the whole element.
 * The values are computed from the promotion input, so they follow when the parent passes another
 * card.
 */
import { Component, computed, inject, input } from '@angular/core';
import { ExtractDatePipe } from '../../core/format/date-pipes';
import { FormatOdd } from '../../core/format/format-odd';
import { ParseMoney } from '../../core/format/parse-money';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import type { TextKey } from '../../core/text-key';
import { TranslatePipe } from '../../core/translate-pipe';
import { ExternalLinkDirective } from '../../ui/directives/external-link';
import { calcFreebetEur, progressOf, PromotionCard } from './promotion-card';

/**
 * Compared with the whole Type, including case, so the spelling must stay exactly as it is.
 */
const depositTypes = ['depsitoonline', 'entregainmediata', 'movimientotarjetaTolvan'];

/** The texts that differ between the two kinds of cashback. Only the one for shops has an end date. */
const cashbackTexts: Partial<Record<string, Record<'part' | 'of' | 'state', TextKey> & { until?: TextKey }>> =
  {
    cashbackonline: { part: 'fb_promoeuro_text02', of: 'fb_promoeuro_text03', state: 'hStade' },
    cashbackpresencial: {
      part: 'fb_promoeuroP_text01',
      of: 'fb_promoeuroP_text02',
      state: 'Stade',
      until: 'fb_promoeuro_text05',
    },
  };

/** A promotion in which the customer earns free bets, with the progress so far. */
@Component({
  selector: 'tipo-free-bet',
  imports: [ExternalLinkDirective, ExtractDatePipe, FormatOdd, ParseMoney, TranslatePipe],
  host: { '[hidden]': '!isKnown()' },
  templateUrl: './tipo-free-bet.html',
  styleUrl: './tipo-free-bet.css',
})
export class TipoFreeBet {
  readonly #inMexico = inject(GlobalVars).licenseType === LicenseType.Mexico;
  readonly promotion = input.required<PromotionCard>();

  protected readonly isDeposit = computed(() => depositTypes.includes(this.promotion().Type));
  /**
   * Also serves as the test for cashback: a Type without an entry gives undefined.
   */
  protected readonly cashback = computed(() => cashbackTexts[this.promotion().Type]);
  protected readonly isForCardLosses = computed(() => this.promotion().Type === 'cantidadapostadatarjeta');
  /**
   * May yield the cashback texts instead of a boolean. The host binding needs only a truthy or
   * falsy value.
   */
  protected readonly isKnown = computed(() => this.isDeposit() || this.isForCardLosses() || this.cashback());
  /**
   * Undefined when the free bet amounts to 0, because there is nothing to measure the bets
   * against.
   */
  protected readonly progress = computed(() => progressOf(this.promotion()));
  /**
   * Half of the gross win, but nothing below 10: a win of 19.99 gives 0, and one of 20 gives 10.
   */
  protected readonly earned = computed(() => calcFreebetEur(this.promotion().GrossWin));
  /** Mexico has fixed minimum odds, whatever the promotion contains. */
  protected readonly fixedOdds = this.#inMexico ? '+150' : undefined;
}
