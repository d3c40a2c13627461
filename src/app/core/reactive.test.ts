import { computed } from '@angular/core';
import { reactive } from './reactive';

class Account {
  @reactive accessor balance = 10;
}

describe('reactive', () => {
  it('refreshes whatever was computed from the field, for this owner alone', () => {
    const [mine, yours] = [new Account(), new Account()];
    const text = computed(() => `${mine.balance}/${yours.balance}`);
    expect(text()).toBe('10/10');
    mine.balance = 25;
    expect(text()).toBe('25/10');
  });
});
