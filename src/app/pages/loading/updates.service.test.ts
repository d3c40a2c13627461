/*
 * Tests how `UpdatesService` drives the native shell, which a stubbed global object replaces. The
 * flag `updateAvailable` in local storage links the two steps: a finished fetch sets it, and a
 * later start or `resume` event installs the update and removes it. Another group of cases
 * compares the installed version with the minimum that the server answers.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { GlobalVars } from '../../frame/global-vars';
import { testServer } from '../../frame/http/testing';
import { provideScreenFramework } from '../../platform/screen-framework';
import { UpdatesService } from './updates.service';

describe('UpdatesService in the shell with plugins', () => {
  const shell = {
    isPluginShell: true,
    fetchUpdate: vi.fn(() => Promise.resolve()),
    installUpdate: vi.fn(() => Promise.resolve()),
    installedVersions: () =>
      Promise.resolve({ appVersion: '3.1', buildVersion: '7', currentWebVersion: '2027.01.01' }),
  };
  // The numbers of fetches and installations so far: [1, 0] means fetched but not yet installed.
  const runs = () => [shell.fetchUpdate.mock.calls.length, shell.installUpdate.mock.calls.length];
  const waiting = () => localStorage.getItem('updateAvailable');
  let updates: UpdatesService;

  beforeEach(() => {
    // Resets the counted calls but keeps the implementations, so both functions still resolve in
    // the next test.
    vi.clearAllMocks();
    localStorage.clear();
    vi.stubGlobal('nativePlatform', shell);
    testServer({}, provideScreenFramework());
    updates = TestBed.inject(UpdatesService);
  });

  afterEach(() => vi.unstubAllGlobals());

  it('fetches an update, and installs it the next time the customer comes back', async () => {
    updates.initHCP();
    await expect.poll(() => waiting()).toBe('1');
    expect(runs()).toEqual([1, 0]);
    document.dispatchEvent(new Event('resume'));
    await expect.poll(() => waiting()).toBeNull();
    expect(runs()).toEqual([1, 1]);
    document.dispatchEvent(new Event('resume'));
    // Not polled, so the fetch must start within the event itself.
    expect(runs()).toEqual([2, 1]);
    expect(TestBed.inject(GlobalVars)).toMatchObject({
      strVersion: 'V. 3.1 (7) [2027.01.01]',
      AppVersion: '2027.01.01',
    });
  });

  it('tries a failed installation again', async () => {
    localStorage.setItem('updateAvailable', '1');
    shell.installUpdate.mockRejectedValueOnce(new Error('full'));
    updates.initHCP(false);
    // Gives the rejection a turn to be handled. The flag must survive it, or the next start
    // wouldn't know that an update is waiting.
    await Promise.resolve();
    expect(waiting()).toBe('1');
    updates.initHCP(false);
    await expect.poll(() => waiting()).toBeNull();
  });

  it.each([
    ['"2021.06.10-10.00.00"', 1],
    ['"2021.06.03-10.00.00"', 0],
    ['"2021.06.03-3.48.35 PM"', 0],
    ['""', 0],
    ['', 0],
  ])('answers the minimum version %s with %i updates', (minimum, count) => {
    // Set before the check, which compares against it: a minimum of 10 June needs one fetch, one
    // of the same day, 3 June, none.
    TestBed.inject(GlobalVars).AppVersion = '2021.06.03-3.48.35 PM';
    updates.updateIfRequired();
    const server = TestBed.inject(HttpTestingController);
    server.expectOne(({ url }) => url.includes('minimumRequiredVersion')).flush(minimum);
    expect(runs()).toEqual([count, 0]);
  });
});
