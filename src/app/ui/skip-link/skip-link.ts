import { booleanAttribute, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';

const places = {
  content: { text: 'goToContent', element: '.ion-page:not(.ion-page-hidden) ion-content' },
  menu: { text: 'goToMenu', element: 'side-menu.left' },
  slip: { text: 'goToSlip', element: 'bet-slip' },
} as const;

/** Takes the keyboard past everything that lies between. It shows itself only while it has the focus. */
@Component({
  selector: 'skip-link',
  imports: [TranslatePipe],
  template: `
    <button type="button" class="button button--main" [class.within]="within()" (click)="go()">
      {{ place().text | translate }}
    </button>
  `,
  styles: `
    :host {
      display: contents;
    }

    button {
      position: fixed;
      z-index: 3;
      bottom: calc(var(--below-page, 0px) + var(--gap-4));
      left: 50%;
      transform: translateX(-50%);
    }

    .within {
      position: absolute;
      inset: auto 0 0;
      transform: none;
    }

    button:not(:focus-visible) {
      opacity: 0;
      pointer-events: none;
    }
  `,
})
export class SkipLink {
  readonly to = input.required<keyof typeof places>();
  /** Over the part that it stands in: rows of lists cut off what leaves them. */
  readonly within = input(false, { transform: booleanAttribute });
  protected readonly place = computed(() => places[this.to()]);

  protected go(): void {
    const place = [...document.querySelectorAll<HTMLElement>(this.place().element)].at(-1);
    if (!place) return;
    place.tabIndex = -1;
    place.focus();
  }
}
