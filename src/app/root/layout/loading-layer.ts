import { Component } from '@angular/core';

/** Blocks clicks while a request runs. Visible only after 300 ms, so that quick replies cause no flicker. */
@Component({
  selector: 'loading-layer',
  host: { role: 'status', 'aria-busy': 'true' },
  template: `<span class="spinner"></span>`,
  styles: `
    :host {
      position: fixed;
      z-index: 30000;
      inset: 0;
      display: grid;
      place-items: center;
      animation: appear 200ms 300ms backwards;
      background: rgb(20 24 28 / 30%);
    }

    @keyframes appear {
      from {
        opacity: 0;
      }
    }
  `,
})
export class LoadingLayer {}
