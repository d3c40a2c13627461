/*
 * Offers two welcome bonuses and then performs the new customer's first login. The radio buttons
 * write to `chosen`, and both buttons call `loginAndGoto` with their own target page, so either of
 * them accepts the selected bonus. The order there matters: the dialog closes with `true` first,
 * which tells the sign-up page to leave the login to this component. Then the bonus is changed if
 * necessary, and the login follows.
 */
import { Component, inject } from '@angular/core';
import { noop } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { TrackingService } from '../core/tracking/tracking.service';
import { TranslateAnyPipe, TranslatePipe } from '../core/translate-pipe';
import { UserService } from '../core/user.service';
import { injectPage } from '../platform/page';
import type { PageName } from '../platform/page-name';
import { FirstLogin } from './first-login';
import { changePromotion } from './registration-operations';

/**
 * The first entry must be the bonus that the server assigns by default, because it is preselected
 * and sends no request. `changePromotion` takes no argument and can only switch to the other
 * bonus, so a third entry would need a different operation.
 */
const bonuses = [
  { value: '200', image: 'bono200_200', name: 'Bono del 100 % de tu primer depósito, hasta 200 €' },
  { value: '10_30', image: 'bono10_30', name: 'Deposita 10 € y juega con 30 €' },
];

/** Lets a new customer choose the welcome bonus. The server assigns the first one by default. */
@Component({
  selector: 'select-promotion',
  host: { class: 'small-dialog small-dialog--rows' },
  imports: [TranslateAnyPipe, TranslatePipe],
  template: `
    <h1>{{ '¡Bienvenido a Tolvan!' | translate }}</h1>
    <p>{{ 'Hoy es tu día de suerte. ¡Elige el bono de bienvenida que más te guste!' | translate }}</p>
    @for (bonus of bonuses; track bonus.value) {
      <label>
        <input
          type="radio"
          name="welcome-bonus"
          [value]="bonus.value"
          [checked]="bonus.value === chosen"
          (change)="chosen = bonus.value"
        />
        <img
          width="280"
          height="96"
          [src]="'assets/img/bonos/' + bonus.image + '.png'"
          [alt]="bonus.name | translateAny"
        />
      </label>
    }
    <p>{{ 'v2_RegPromoReg03' | translate }}</p>
    <div class="buttons">
      <button type="button" class="button" (click)="loginAndGoto('HomePage')">
        {{ 'tAccept' | translate }}
      </button>
      <button type="button" class="button button--main" (click)="loginAndGoto('CashierPage')">
        {{ 'v2_RegPromoReg04' | translate }}
      </button>
    </div>
  `,
  styles: `
    /* Keeps the size of the dialog when a link opens the component as a page. */
    :host {
      grid-template-columns: minmax(0, 400px);
      justify-content: center;
    }

    p {
      margin: 0;
    }

    label {
      display: flex;
      align-items: center;
      gap: var(--gap-3);
      cursor: pointer;
    }

    input {
      flex: none;
      width: 22px;
      height: 22px;
      margin: 0;
      accent-color: var(--brand-text);
    }

    img {
      flex: 1;
      min-width: 0;
      height: auto;
    }
  `,
})
export class SelectPromotion {
  readonly #firstLogin = inject(FirstLogin);
  readonly #page = injectPage();
  readonly #tracking = inject(TrackingService);
  readonly #users = inject(UserService);
  protected readonly globalVars = inject(GlobalVars);

  protected readonly bonuses = bonuses;
  protected chosen = bonuses[0].value;

  /**
   * A plain field is enough, since the template does not show it. It is never set back, so one
   * instance of the dialog logs in at most once.
   */
  #isChosen = false;

  /** Ignores a second click while the dialog is closing, which would log in twice. */
  protected async loginAndGoto(target: PageName): Promise<void> {
    if (this.#isChosen) return;
    // Set before the first `await`; otherwise a second click could pass the check while the page
    // is closing.
    this.#isChosen = true;
    // Back navigation must not offer the choice again.
    this.#page.isDone = true;
    // `RegistroPage` waits for this value: `true` keeps it from logging in and going to the home
    // page itself.
    await this.#page.close(true);
    // With "200" chosen nothing is sent; with "10_30" the request starts here. The login does not
    // wait for it, and after a failure the customer continues with no message.
    if (this.chosen !== bonuses[0].value) this.#users.send(changePromotion()).subscribe({ error: noop });
    this.#tracking.event('PixelPromotion', { id: 'pixel', description: 'Pixel de promocion' });
    // Comes last, after the dialog has closed, because it leads away to the page of the clicked
    // button.
    await this.#firstLogin.loginAndGoto('welcomeBonus', target);
  }
}
