/*
 * Binds the image to `captchaUrl`, so setting a new address makes the browser fetch another
 * picture. The reload button and the parent component both go through `newCaptcha`. The image's
 * own events then update `missing`, while the button stays visible for another try.
 */
import { Component, signal } from '@angular/core';
import { serverAddress } from '../../core/http/server-bases';
import { TranslatePipe } from '../../core/translate-pipe';
import { TolvanIcon } from '../icon/icon';

/** A captcha image with digits, and a button that loads another one. */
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

    /* Hides a broken image, but keeps its space. */
    .missing {
      visibility: hidden;
    }
  `,
})
export class CaptchaPicture {
  protected readonly captchaUrl = signal(this.#address());
  /**
   * After an error it stays true until a picture has loaded, so a failed retry shows no broken
   * image in between.
   */
  protected readonly missing = signal(false);

  newCaptcha(): void {
    this.captchaUrl.set(this.#address());
  }

  /** The random number keeps the browser from showing the cached image. */
  #address(): string {
    // Yields a whole number from 0 to 99998.
    const number = Math.floor(99999 * Math.random());
    return `${serverAddress('main')}/ViewTicket/CaptchaImage?_=${number}`;
  }
}
