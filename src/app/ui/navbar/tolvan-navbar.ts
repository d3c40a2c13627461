import { Component } from '@angular/core';
import { TolvanIcon } from '../icon/icon';

/** The bar at the top of every page. */
@Component({
  selector: 'tolvan-navbar',
  imports: [TolvanIcon],
  template: `<button type="button" aria-label="Menú"><tolvan-icon name="burger" /></button>`,
})
export class TolvanNavbar {}
