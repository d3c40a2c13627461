/*
 * Draws one jackpot and reports clicks to its parent without changing anything itself. The amount
 * and the joined flag are reactive on the jackpot object, so the card follows them although the
 * input keeps the same object. Jackpots without a pot show only the info button.
 */
import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';
import { ClickGuardDirective } from '../../ui/directives/click-guard';
import { TolvanIcon } from '../../ui/icon/icon';
import { webAddress } from '../../core/embedded/web-address';
import type { C_Jackpot } from './jackpot';
import { JackpotCounterComponent } from './jackpot-counter';

const picture = (address: string | undefined) => {
  const url = webAddress(address);
  // Null removes the inline style, so without a usable address the background of the stylesheet
  // applies.
  return url ? `url("${url.href}")` : null;
};

/** A jackpot with its pictures, its amount and the button to join or leave. The games are passed as content. */
@Component({
  selector: 'lb-jackpot',
  imports: [ClickGuardDirective, JackpotCounterComponent, TolvanIcon, TranslatePipe],
  host: { '[style.background-image]': 'background()' },
  template: `
    <div class="board" [style.background-image]="board()">
      <h2 [class.hidden-text]="board()">{{ jackpot().name }}</h2>
      @if (jackpot().userJoined) {
        <span class="badge joined"><tolvan-icon name="done" /> {{ 'Jackpot activo' | translate }}</span>
      }
    </div>
    <div class="actions">
      <lb-counter [currentAmount]="jackpot().currentAmount" />
      <div class="buttons" [clickGuard]="jackpot().userJoined">
        @if (jackpot().potId) {
          @if (jackpot().userJoined) {
            <button type="button" class="button" [attr.aria-busy]="busy()" (click)="join.emit(jackpot())">
              {{ 'No Participar' | translate }}
            </button>
          } @else {
            <button
              type="button"
              class="button button--main"
              [attr.aria-busy]="busy()"
              (click)="join.emit(jackpot())"
            >
              {{ 'Participar' | translate }}
            </button>
          }
        }
        <button type="button" class="text-button" (click)="info.emit(jackpot())">
          {{ '+ Más info' | translate }}
        </button>
      </div>
    </div>
    <ng-content />
  `,
  styleUrl: './jackpot-card.css',
})
export class JackpotCardComponent {
  readonly jackpot = input.required<C_Jackpot>();
  /** True while a click on the button is being processed. */
  readonly busy = input(false);
  /**
   * Emitted by both buttons, for joining and for leaving. The event carries only the jackpot, so
   * the parent has to tell from userJoined which of the two is meant.
   */
  readonly join = output<C_Jackpot>();
  readonly info = output<C_Jackpot>();

  protected readonly background = computed(() => picture(this.jackpot().art.backgroundImageUrl));
  /**
   * Also decides how the heading looks: with a picture the name gets the class hidden-text but
   * stays in the document, and with null it is shown as normal text.
   */
  protected readonly board = computed(() => picture(this.jackpot().art.imageUrl));
}
