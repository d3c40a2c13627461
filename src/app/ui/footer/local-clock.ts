import { Component } from '@angular/core';
import { twoDigits } from '../../core/format/dates';
import { injectClock } from '../clock';

/** The local time of the device, which some gambling licences require on every page. */
@Component({ selector: 'local-clock', template: `<time>{{ time() }}</time>` })
export class LocalClock {
  protected readonly time = injectClock(() => {
    const now = new Date();
    return [now.getHours(), twoDigits(now.getMinutes()), twoDigits(now.getSeconds())].join(':');
  });
}
