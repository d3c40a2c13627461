/*
 * Drives a real `PageStack` over a mocked `ion-nav`, with two calls in the same tick as a double
 * tap.
 */
import { TestBed } from '@angular/core/testing';
import { AngularDelegate, ConfigToken } from '@ionic/angular/common';
import { PageStack } from './page-stack';
import type { PageName } from './page-name';

const target = (name: PageName) => ({ name, load: () => Promise.resolve(Object) });

it('opens a page once for a double tap, but calls the leave guard again after the user has chosen to stay', async () => {
  TestBed.configureTestingModule({ providers: [AngularDelegate, { provide: ConfigToken, useValue: {} }] });
  const stack = TestBed.inject(PageStack);
  const setRoot = vi.fn(() => Promise.resolve(true));
  stack.attach({ setRoot } as unknown as HTMLIonNavElement);
  await stack.setRoot(target('LobbyCasinoPlaygroundPage'));
  // One answer for each run of the guard: the first double tap is refused, the second allowed.
  const answers = [false, true];
  const guard = vi.fn(() => answers.shift()!);
  stack.top()!.leaveGuard = guard;
  const leave = () => stack.setRoot(target('TodayPage'));
  expect(await Promise.all([leave(), leave()])).toEqual([false, false]);
  expect(guard).toHaveBeenCalledTimes(1);
  // The refusal has set `until` to 0, so the guard runs again even within the 500 ms.
  expect(await Promise.all([leave(), leave()])).toEqual([true, true]);
  expect(guard).toHaveBeenCalledTimes(2);
  // Once for the lobby, once for `TodayPage`: the refused navigation never reached `ion-nav`.
  expect(setRoot).toHaveBeenCalledTimes(2);
});
