import { Component } from '@angular/core';

/** Keeps the customer from tapping while a request runs; shows itself only when that takes a while. */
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
