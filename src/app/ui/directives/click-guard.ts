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

/** Knows whether a press on a spot of the screen can be meant for what it does now. */
export class ClickGuard {
  #meaning: unknown;
  #since = -DOUBLE_CLICK_TIME;

  /** Told whenever the spot may have changed its meaning; another value is another meaning. */
  show(meaning: unknown): void {
    if (meaning === this.#meaning) return;
    this.#meaning = meaning;
    this.#since = Date.now();
  }

  /** Whether a press counts. Whoever presses on and on does not read: after one that does not, he has to pause anew. */
  takes(): boolean {
    const isMeant = Date.now() - this.#since >= DOUBLE_CLICK_TIME;
    if (!isMeant) this.#since = Date.now();
    return isMeant;
  }
}

/**
 * Buttons of which one takes the place of another. A second tap, or an impatient one, must not do what the customer
 * has not read: after each change of meaning they take no press for a moment, and show it. The keyboard goes from a
 * button to the one that takes its place.
 */
@Directive({
  selector: '[clickGuard]',
  host: {
    role: 'group',
    '[class.settling]': 'settling()',
    '[attr.aria-disabled]': 'settling() || null',
    '(focusin)': 'focused = $event.target',
  },
})
export class ClickGuardDirective {
  readonly #guard = new ClickGuard();
  #settled?: ReturnType<typeof setTimeout>;
  /** The button that had the keyboard last. */
  protected focused: EventTarget | null = null;

  /** What the buttons do now. */
  readonly clickGuard = input.required<unknown>();
  protected readonly settling = signal(true);

  constructor() {
    const element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    // Before the buttons hear of it. The keys of a keyboard make clicks, too.
    element.addEventListener('click', (event) => this.#check(event), { capture: true });
    effect(() => {
      this.#guard.show(this.clickGuard());
      this.#settle();
    });
    afterRenderEffect(() => {
      this.clickGuard();
      if (!this.#hasFocus() || !isFocusLost()) return;
      const buttons = [...element.querySelectorAll<HTMLElement>('.button')];
      const main = buttons.find((button) => button.matches('.button--main, .button--danger'));
      (main ?? buttons[0])?.focus({ preventScroll: true });
    });
    inject(DestroyRef).onDestroy(() => {
      clearTimeout(this.#settled);
      if (this.#hasFocus()) void nextTask().then(() => isFocusLost() && focusTitle());
    });
  }

  /** Also while the button that has it leaves the screen. */
  #hasFocus(): boolean {
    const { focused } = this;
    return focused instanceof Element && (focused === document.activeElement || !focused.isConnected);
  }

  #check(event: Event): void {
    if (this.#guard.takes()) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    this.#settle();
  }

  #settle(): void {
    clearTimeout(this.#settled);
    this.settling.set(true);
    this.#settled = setTimeout(() => this.settling.set(false), DOUBLE_CLICK_TIME);
  }
}
