import { Component, inject } from '@angular/core';
import { twoDigits } from '../../core/format/dates';
import { GlobalVars } from '../../core/global-vars';
import { injectClock } from '../clock';

const dayMs = 24 * 60 * 60 * 1000;

/** How long the customer has been logged in. */
@Component({ selector: 'login-clock', template: `{{ time() }}` })
export class LoginClock {
  readonly #globalVars = inject(GlobalVars);

  protected readonly time = injectClock(() => {
    const { sessionInitDate } = this.#globalVars;
    return sessionInitDate ? clockText(Date.now() - sessionInitDate.getTime()) : '';
  });
}

/** Hours, minutes and seconds, starting again at 0 after a day. Negative when the server's clock is ahead. */
export function clockText(elapsedMs: number): string {
  const seconds = Math.floor((((elapsedMs % dayMs) + dayMs) % dayMs) / 1000);
  return [Math.floor(seconds / 3600), twoDigits(Math.floor(seconds / 60) % 60), twoDigits(seconds % 60)].join(
    ':',
  );
}
