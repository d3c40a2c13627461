import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { testServer } from '../../frame/http/testing';
import { CsPendingList } from './cs-pending-list';
import { PendingWithdrawals } from './pending-withdrawals.service';

it('cancels only what the customer can have read before he pressed', async () => {
  vi.useFakeTimers({ toFake: ['setTimeout', 'clearTimeout', 'Date'] });
  const rows = ['1', '2'].map((Referencia) => ({
    Referencia,
    Metodo: '',
    Estado: '',
    Cuenta: '',
    Fecha: '',
  }));
  const pending = { cancel: vi.fn(() => Promise.resolve()), list: () => of(rows.slice(1)) };
  TestBed.configureTestingModule({ providers: [{ provide: PendingWithdrawals, useValue: pending }] });
  testServer();
  const fixture = TestBed.createComponent(CsPendingList);
  fixture.componentRef.setInput('rows', rows);
  const press = async (later: number) => {
    await fixture.whenStable();
    vi.advanceTimersByTime(later);
    fixture.nativeElement.querySelector('button').click();
  };
  await press(0);
  expect(pending.cancel).not.toHaveBeenCalled();
  await press(600);
  await press(300);
  expect(pending.cancel.mock.calls).toEqual([[rows[0], false]]);
  vi.useRealTimers();
});
