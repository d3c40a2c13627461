import { Component, signal } from '@angular/core';
import { serverAddress } from '../../core/http/server-bases';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../icon/icon';

/** A picture with digits for the customer to type, and a button for another one. */
@Component({
  selector: 'captcha-picture',
  imports: [TolvanIcon, TranslatePipe],
  template: `
    <img
      [alt]="'securityCode' | translate"
      width="160"
      height="56"
      [class.missing]="missing()"
      [src]="captchaUrl()"
      (load)="missing.set(false)"
      (error)="missing.set(true)"
    />
    <button
      type="button"
      class="icon-button"
      [attr.aria-label]="'newSecurityCode' | translate"
      (click)="newCaptcha()"
    >
      <tolvan-icon name="reload" />
    </button>
  `,
  styles: `
    :host {
      display: flex;
      align-items: center;
      gap: var(--gap-2);
    }

    /* Its place stays, beside the button that asks for another one. */
    .missing {
      visibility: hidden;
    }
  `,
})
export class CaptchaPicture {
  protected readonly captchaUrl = signal(this.#address());
  protected readonly missing = signal(false);

  newCaptcha(): void {
    this.captchaUrl.set(this.#address());
  }

  /** A new number makes the browser ask for a new picture. */
  #address(): string {
    const number = Math.floor(99999 * Math.random());
    return `${serverAddress('main')}/ViewTicket/CaptchaImage?_=${number}`;
  }
}
