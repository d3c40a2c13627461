import { TestBed } from '@angular/core/testing';
import { GlobalVars } from '../../core/global-vars';
import { testServer } from '../../core/http/testing';
import { C_User } from '../../core/models/user';
import { SlotSession } from './slot-session';

it('shows nobody the figures of the customer who has played before him', () => {
  testServer();
  const session = TestBed.inject(SlotSession);
  session.goOn();
  session.scores.set({ BetsValue: 80, WinsValue: 20, SessionBalanceValue: 140 });
  TestBed.inject(GlobalVars).user = new C_User(true);
  session.goOn();
  expect(session.scores()).toEqual({ BetsValue: 0, WinsValue: 0, SessionBalanceValue: 0 });
});
