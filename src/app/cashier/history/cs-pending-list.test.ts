/*
 * Checks that a click cancels a withdrawal only after it has been on screen for a while, and that
 * a confirmed cancellation drops the row whether or not the reload works. Both cases make the same
 * three clicks against a fake `PendingWithdrawals`, with the clock moved by hand.
 */
import { TestBed } from '@angular/core/testing';
import { of, throwError } from 'rxjs';
import { testServer } from '../../core/http/testing';
import { CsPendingList } from './cs-pending-list';
import { PendingWithdrawals } from './pending-withdrawals';

const rows = ['1', '2'].map((Referencia) => ({
  Referencia,
  Metodo: '',
  Estado: '',
  Cuenta: '',
  Fecha: '',
}));

afterEach(() => void vi.useRealTimers());

it.each([
  ['', () => of(rows.slice(1))],
  [', and removes it from the list when the reload fails', () => throwError(() => new Error())],
])('cancels only a withdrawal that was visible before the click%s', async (_, list) => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
  const pending = { cancel: vi.fn(() => Promise.resolve(true)), list };
  TestBed.configureTestingModule({ providers: [{ provide: PendingWithdrawals, useValue: pending }] });
  testServer();
  const fixture = TestBed.createComponent(CsPendingList);
  fixture.componentRef.setInput('rows', rows);
  const clickAfter = async (delayMs: number) => {
    await fixture.whenStable();
    vi.advanceTimersByTime(delayMs);
    fixture.nativeElement.querySelector('button').click();
  };
  await clickAfter(0);
  expect(pending.cancel).not.toHaveBeenCalled();
  await clickAfter(600);
  // The first button now belongs to row 2, which has just moved up. 300 ms are too short, so
  // `cancel` must still have been called only once.
  await clickAfter(300);
  expect(pending.cancel.mock.calls).toEqual([[rows[0], false]]);
  expect(fixture.componentInstance.rows()).toEqual(rows.slice(1));
});
