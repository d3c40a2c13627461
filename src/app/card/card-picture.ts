/*
 * Draws the customer's card from values that the parent passes in as inputs; it loads nothing and
 * changes nothing itself. The number decides how much is drawn: while it is undefined, only the
 * header with title and logo appears, otherwise a list with number, balance and date follows.
 * Balance and date arrive as finished text and are printed unchanged, while the number is grouped
 * and the state translated first.
 */
import { Component, computed, inject, input } from '@angular/core';
import { GlobalVars } from '../core/global-vars';
import { LicenseType } from '../core/licence';
import type { TextKey } from '../core/text-key';
import { TranslateAnyPipe, TranslatePipe } from '../core/translate-pipe';
import { inGroups } from './card-numbers';

/** A picture of the card with its number, balance, date and state. */
@Component({
  selector: 'card-picture',
  host: { '[attr.title]': 'null' },
  imports: [TranslateAnyPipe, TranslatePipe],
  template: `
    <header>
      <h2>{{ title() | translate }}</h2>
      <img [src]="logo" alt="" height="28" />
    </header>
    @if (number() !== undefined) {
      <dl>
        <div class="number">
          <dt>{{ 'TolvanCardToChecknumber' | translate }}</dt>
          <dd class="figures">{{ grouped() }}</dd>
        </div>
        <div>
          <dt>{{ 'TolvanCardBalance' | translate }}</dt>
          <dd class="figures balance">{{ balance() }}</dd>
        </div>
        <div>
          <dt>{{ 'TolvanCardDate' | translate }}</dt>
          <dd class="figures">{{ date() }}</dd>
        </div>
        @if (state(); as state) {
          <div>
            <dt>{{ 'hStade' | translate }}</dt>
            <dd [class.usable]="state === 'Activa'">{{ state | translateAny }}</dd>
          </div>
        }
      </dl>
    }
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap-4);
      max-width: 400px;
      width: 100%;
      margin: 0 auto;
      padding: var(--gap-4);
      border-radius: calc(2 * var(--radius));
      border: 1px solid var(--frame-line);
      background: linear-gradient(120deg, var(--frame), var(--frame-raised));
      color: var(--on-frame);
      box-shadow: var(--shadow-high);
    }

    header {
      display: flex;
      align-items: center;
      justify-content: space-between;
    }

    dl {
      display: grid;
      grid-template-columns: repeat(3, 1fr);
      gap: var(--gap-4);
      margin: 0;
    }

    .number {
      grid-column: 1 / -1;
    }

    dt {
      color: var(--on-frame-soft);
      font-size: var(--text-small);
    }

    dd {
      min-height: 1.4em;
      margin: 0;
      font-weight: 650;
      white-space: nowrap;
    }

    .number dd {
      font-size: var(--text-large);
      letter-spacing: 0.06em;
    }

    .usable {
      color: var(--brand);
    }
  `,
})
export class CardPicture {
  /**
   * Read once, when the component is created, so a later change of the licence doesn't reach a
   * picture that is already on the page.
   */
  readonly #licence = inject(GlobalVars).licenseType;

  /**
   * Shares its name with the HTML attribute, so the host binding to null removes that attribute;
   * otherwise the browser could show the text key as a tooltip.
   */
  readonly title = input<TextKey>('TolvanLinkedCard');
  /** Without a number only the front of the card is shown. */
  readonly number = input<string>();
  /**
   * An empty text still keeps its row, and the minimum height of `dd` stops the layout from
   * jumping when the value arrives.
   */
  readonly balance = input('');
  readonly date = input('');
  /**
   * Compared with "Activa" before translation, so pass the server's value, not a translated one.
   * Undefined or empty hides the row.
   */
  readonly state = input<string>();

  /**
   * Sixteen digits become four groups, with no space after the last one. The fallback to an empty
   * text only satisfies the type, as the template shows the number only when it is defined.
   */
  protected readonly grouped = computed(() => inGroups(this.number() ?? ''));
  protected readonly logo =
    this.#licence === LicenseType.Mexico ? 'assets/img/logo_ludrina.png' : 'assets/img/logoGreen.svg';
}
