import { booleanAttribute, Component, computed, input } from '@angular/core';
import { TranslatePipe } from '../../core/translate-pipe';

const targets = {
  content: { text: 'goToContent', element: '.ion-page:not(.ion-page-hidden) ion-content' },
  menu: { text: 'goToMenu', element: 'side-menu.left' },
  slip: { text: 'goToSlip', element: 'bet-slip' },
} as const;

/** A skip link: moves the focus directly to a part of the screen. Visible only while focused. */
@Component({
  selector: 'skip-link',
  imports: [TranslatePipe],
  template: `
    <button type="button" class="button button--main" [class.within]="within()" (click)="go()">
      {{ target().text | translate }}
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
  readonly to = input.required<keyof typeof targets>();
  /** Positions the link inside its container instead of the window, for containers that clip their content. */
  readonly within = input(false, { transform: booleanAttribute });
  protected readonly target = computed(() => targets[this.to()]);

  protected go(): void {
    const element = [...document.querySelectorAll<HTMLElement>(this.target().element)].at(-1);
    if (!element) return;
    element.tabIndex = -1;
    element.focus();
  }
}
