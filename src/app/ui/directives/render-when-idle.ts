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

/** Lets the waiting templates render one after the other, each in an idle period of the browser. */
@Service()
class IdleQueue {
  #last = Promise.resolve();

  next(): Promise<void> {
    return (this.#last = this.#last.then(whenIdle));
  }
}

/**
 * Renders a template that is not visible yet when the browser is idle, or as soon as the condition becomes true.
 * Another template can be shown until then: `*renderWhenIdle="isOpen(); else placeholder"`.
 */
@Directive({ selector: '[renderWhenIdle]' })
export class RenderWhenIdle {
  readonly needed = input(false, { alias: 'renderWhenIdle', transform: booleanAttribute });
  readonly renderWhenIdleElse = input<TemplateRef<void>>();

  constructor() {
    const container = inject(ViewContainerRef);
    const content = inject<TemplateRef<void>>(TemplateRef);
    const isIdle = signal(false);
    void inject(IdleQueue)
      .next()
      .then(() => isIdle.set(true));
    const rendering = effect(() => {
      const isDue = this.needed() || isIdle();
      const template = isDue ? content : this.renderWhenIdleElse();
      if (isDue) rendering.destroy();
      untracked(() => {
        container.clear();
        if (template) container.createEmbeddedView(template);
      });
    });
  }
}
