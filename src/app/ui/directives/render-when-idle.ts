import {
  booleanAttribute,
  Directive,
  effect,
  inject,
  input,
  Service,
  signal,
  TemplateRef,
  untracked,
  ViewContainerRef,
} from '@angular/core';
import { whenIdle } from '../../platform/idle';

/** Lets pieces of the screen be drawn one after the other, each when the processor has nothing more urgent to do. */
@Service()
class Turns {
  #last = Promise.resolve();

  next(): Promise<void> {
    return (this.#last = this.#last.then(whenIdle));
  }
}

/**
 * Draws what nobody sees yet when the processor rests, or as soon as it is needed. Something else can hold its place
 * until then: `*renderWhenIdle="isOpen(); else placeholder"`.
 */
@Directive({ selector: '[renderWhenIdle]' })
export class RenderWhenIdle {
  readonly needed = input(false, { alias: 'renderWhenIdle', transform: booleanAttribute });
  readonly renderWhenIdleElse = input<TemplateRef<void>>();

  constructor() {
    const place = inject(ViewContainerRef);
    const content = inject<TemplateRef<void>>(TemplateRef);
    const rested = signal(false);
    void inject(Turns)
      .next()
      .then(() => rested.set(true));
    const drawing = effect(() => {
      const due = this.needed() || rested();
      const shown = due ? content : this.renderWhenIdleElse();
      if (due) drawing.destroy();
      untracked(() => {
        place.clear();
        if (shown) place.createEmbeddedView(shown);
      });
    });
  }
}
