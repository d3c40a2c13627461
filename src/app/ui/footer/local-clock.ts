import { Component } from '@angular/core';
import { twoDigits } from '../../core/format/dates';
import { injectTicking } from '../ticking';

/** The time of day at the customer's device, which gambling licences ask for. */
@Component({ selector: 'local-clock', template: `<time>{{ time() }}</time>` })
export class LocalClock {
  protected readonly time = injectTicking(() => {
    const now = new Date();
    return [now.getHours(), twoDigits(now.getMinutes()), twoDigits(now.getSeconds())].join(':');
  });
}
