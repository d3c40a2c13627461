import { signal, WritableSignal } from '@angular/core';

/**
 * Stores the value of an `accessor` field in a signal, so that templates update when the field changes. The field is
 * read and written like any other.
 *
 *     @reactive accessor logged = false;
 */
export function reactive<This, Value>(
  target: ClassAccessorDecoratorTarget<This, Value>,
  _context: ClassAccessorDecoratorContext<This, Value>,
): ClassAccessorDecoratorResult<This, Value> {
  // The private storage behind the accessor contains the signal instead of the value.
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
