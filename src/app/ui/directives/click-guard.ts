import {
  afterRenderEffect,
  DestroyRef,
  Directive,
  effect,
  ElementRef,
  inject,
  input,
  signal,
} from '@angular/core';
import { focusTitle, isFocusLost } from '../../platform/focus';
import { DOUBLE_CLICK_TIME } from '../../platform/ignore-clicks';
import { nextTask } from '../../platform/next-task';

/** Ignores clicks on a button whose action has changed so recently that the user can't have read the new label. */
export class ClickGuard {
  #action: unknown;
  #changedAt = -DOUBLE_CLICK_TIME;

  /** To be called with the button's present action; a different value counts as a change. */
  setAction(action: unknown): void {
    if (action === this.#action) return;
    this.#action = action;
    this.#changedAt = Date.now();
  }

  /**
   * Whether a click counts now. An ignored click restarts the waiting time, since a user who keeps clicking has not read
   * the label.
   */
  accepts(): boolean {
    const isAccepted = Date.now() - this.#changedAt >= DOUBLE_CLICK_TIME;
    if (!isAccepted) this.#changedAt = Date.now();
    return isAccepted;
  }
}

/**
 * Wraps buttons that replace each other in the same place. After each change they ignore clicks for a moment and look
 * disabled, so that a double click does not trigger an action that the user has not read. The focus moves from a
 * button to the one that replaces it.
 */
@Directive({
  selector: '[clickGuard]',
  host: {
    role: 'group',
    '[class.settling]': 'isBlocked()',
    '[attr.aria-disabled]': 'isBlocked() || null',
    '(focusin)': 'lastFocused = $event.target',
  },
})
export class ClickGuardDirective {
  readonly #guard = new ClickGuard();
  #timer?: ReturnType<typeof setTimeout>;
  /** The button that had the focus last. */
  protected lastFocused: EventTarget | null = null;

  /** Identifies the present action of the buttons; any other value is another action. */
  readonly clickGuard = input.required<unknown>();
  protected readonly isBlocked = signal(true);

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Runs before the click handlers of the buttons. Enter and the space bar cause click events, too.
    element.addEventListener('click', (event) => this.#onClick(event), { capture: true });
    effect(() => {
      this.#guard.setAction(this.clickGuard());
      this.#block();
    });
    afterRenderEffect(() => {
      this.clickGuard();
      if (!this.#hasFocus() || !isFocusLost()) return;
      const buttons = [...element.querySelectorAll<HTMLElement>('.button')];
      const mainButton = buttons.find((button) => button.matches('.button--main, .button--danger'));
      (mainButton ?? buttons[0])?.focus({ preventScroll: true });
    });
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.#timer);
      if (this.#hasFocus()) void nextTask().then(() => isFocusLost() && focusTitle());
    });
  }

  /** Whether one of the buttons has the focus, or had it when it was removed. */
  #hasFocus(): boolean {
    const { lastFocused } = this;
    return (
      lastFocused instanceof Element && (lastFocused === document.activeElement || !lastFocused.isConnected)
    );
  }

  #onClick(event: Event): void {
    if (this.#guard.accepts()) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    this.#block();
  }

  #block(): void {
    clearTimeout(this.#timer);
    this.isBlocked.set(true);
    this.#timer = setTimeout(() => this.isBlocked.set(false), DOUBLE_CLICK_TIME);
  }
}
