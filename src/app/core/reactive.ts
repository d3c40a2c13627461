import { signal, WritableSignal } from '@angular/core';

/**
 * Keeps the value of an `accessor` field in a signal: whoever writes the field refreshes every screen that
 * reads it, and both sides still see a plain field.
 *
 *     @reactive accessor logged = false;
 */
export function reactive<This, Value>(
  target: ClassAccessorDecoratorTarget<This, Value>,
  _context: ClassAccessorDecoratorContext<This, Value>,
): ClassAccessorDecoratorResult<This, Value> {
  // The field's own storage holds the signal in place of the value.
  const signalOf = (owner: This) => target.get.call(owner) as unknown as WritableSignal<Value>;
  return {
    init: (value) => signal(value) as unknown as Value,
    get() {
      return signalOf(this)();
    },
    set(value) {
      signalOf(this).set(value);
    },
  };
}
