/*
 * Checks that `reactive` keeps one signal per object: a computed text is recalculated after a
 * change to one account, while the other stays at 10.
 */
import { computed } from '@angular/core';
import { reactive } from './reactive';

class Account {
  @reactive accessor balance = 10;
}

describe('reactive', () => {
  it('updates computed values that read the field, but only for the same object', () => {
    const [mine, yours] = [new Account(), new Account()];
    const text = computed(() => `${mine.balance}/${yours.balance}`);
    expect(text()).toBe('10/10');
    mine.balance = 25;
    expect(text()).toBe('25/10');
  });
});
