/*
 * Checks with fake timers that PluginShell hides the splash screen after its time limit, even
 * though installUpdate never settles.
 */
import { TestBed } from '@angular/core/testing';
import { testServer } from '../core/http/testing';
import { NativePlatform } from '../platform/native-platform';
import { PluginShell } from './plugin-shell';

it('hides the splash screen after a timeout when an update is never installed', async () => {
  vi.useFakeTimers();
  testServer();
  localStorage.setItem('updateAvailable', '1');
  const hideSplashScreen = vi.fn();
  const installUpdate = () => new Promise(() => undefined);
  Object.assign(TestBed.inject(NativePlatform), { isPluginShell: true, hideSplashScreen, installUpdate });
  const start = TestBed.inject(PluginShell);
  start.checkForUpdates();
  start.hideSplashScreen();
  // After 5 s the splash screen must still be there; the next 10 s bring the clock to 15 s, past
  // the limit of 10 s.
  await vi.advanceTimersByTimeAsync(5_000);
  expect(hideSplashScreen).not.toHaveBeenCalled();
  await vi.advanceTimersByTimeAsync(10_000);
  expect(hideSplashScreen).toHaveBeenCalledOnce();
  vi.useRealTimers();
});
