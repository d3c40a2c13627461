import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';

/** Shown in place of an untrusted site from a link. In a frame, that site would look like the operator's own page. */
@Component({
  selector: 'other-site',
  host: { class: 'card' },
  imports: [TranslatePipe],
  template: `
    <p>{{ 'otherSite' | translate }}</p>
    <a class="button button--main" target="_blank" rel="noreferrer" [href]="address()">{{ host() }}</a>
  `,
  styles: `
    :host {
      display: grid;
      gap: var(--gap-4);
      max-width: 32rem;
      margin: var(--gap-6) auto;
      padding: var(--gap-4);
      text-align: center;
    }

    p {
      margin: 0;
    }

    a {
      overflow-wrap: anywhere;
    }
  `,
})
export class OtherSite {
  readonly address = input.required<string>();
  protected readonly host = computed(() => new URL(this.address()).host);
}
