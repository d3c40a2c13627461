/*
 * Runs the update cycle against a mocked shell with plugins: a download leaves a mark in local
 * storage, and a later call installs the update and removes the mark. The tests follow this
 * through the mark and through the numbers of downloads and installations. The mark must be
 * cleared between tests, as it decides which of the two steps comes next. Clearing the mocks keeps
 * their implementations, so the shell goes on answering with resolved promises.
 */
import { HttpTestingController } from '@angular/common/http/testing';
import { TestBed } from '@angular/core/testing';
import { noop } from 'rxjs';
import type { Page } from '../platform/page';
import type { PageName } from '../platform/page-name';
import { provideScreenFramework } from '../platform/screen-framework';
import { GlobalVars } from './global-vars';
import { testServer } from './http/testing';
import { UpdatesService } from './updates.service';

describe('UpdatesService in the shell with plugins', () => {
  // The shell returns this same object on each call, so a test changes the installed version by
  // assigning to `currentWebVersion`.
  const versions = { appVersion: '3.1', buildVersion: '7', currentWebVersion: '' };
  const shell = {
    isPluginShell: true,
    fetchUpdate: vi.fn(() => Promise.resolve()),
    showSplashScreen: vi.fn(),
    hideSplashScreen: vi.fn(),
    installUpdate: vi.fn(() => Promise.resolve()),
    installedVersions: vi.fn(() => Promise.resolve(versions)),
  };
  const runs = () => [shell.fetchUpdate.mock.calls.length, shell.installUpdate.mock.calls.length];
  const waiting = () => localStorage.getItem('updateAvailable');
  let updates: UpdatesService;

  beforeEach(() => {
    vi.clearAllMocks();
    localStorage.clear();
    versions.currentWebVersion = '2027.01.01';
    vi.stubGlobal('nativePlatform', shell);
    testServer({}, provideScreenFramework());
    updates = TestBed.inject(UpdatesService);
  });

  afterEach(() => vi.unstubAllGlobals());

  it('downloads an update, and installs it on the next call', async () => {
    await updates.installOrDownload();
    expect([waiting(), ...runs()]).toEqual(['1', 1, 0]);
    // Without permission to restart, a waiting update is neither installed nor downloaded again.
    await updates.installOrDownload(false);
    expect(runs()).toEqual([1, 0]);
    await updates.installOrDownload();
    expect([waiting(), ...runs()]).toEqual([null, 1, 1]);
    await updates.installOrDownload();
    expect(runs()).toEqual([2, 1]);
    expect(updates.version()).toBe('V. 3.1 (7) [2027.01.01]');
    expect(TestBed.inject(GlobalVars).AppVersion).toBe('2027.01.01');
  });

  it('downloads an update again when its installation has failed, and retries', async () => {
    localStorage.setItem('updateAvailable', '1');
    // Only the first installation fails. The same call then downloads the update again, so the
    // mark is back and the next call can install it.
    shell.installUpdate.mockRejectedValueOnce(new Error('full'));
    await updates.installOrDownload();
    expect([waiting(), ...runs()]).toEqual(['1', 1, 1]);
    await updates.installOrDownload();
    expect([waiting(), ...runs()]).toEqual([null, 1, 2]);
  });

  it('hides the splash screen when an update could not be installed', () => {
    updates.initHCP();
    document.dispatchEvent(new Event('chcp_beforeInstall'));
    expect(shell.showSplashScreen).toHaveBeenCalled();
    expect(shell.hideSplashScreen).not.toHaveBeenCalled();
    document.dispatchEvent(new Event('chcp_updateInstallFailed'));
    expect(shell.hideSplashScreen).toHaveBeenCalled();
  });

  it('checks for updates even if the shell does not return its version', async () => {
    vi.useFakeTimers();
    shell.installedVersions.mockReturnValueOnce(new Promise(noop));
    const done = updates.installOrDownload();
    // Longer than the 3000 ms for which the service waits for the version. It then goes on without
    // one, finds no waiting update and downloads.
    await vi.advanceTimersByTimeAsync(5000);
    vi.useRealTimers();
    await done;
    expect(runs()).toEqual([1, 0]);
  });

  it('treats an update as installed when the shell reports it, or when the version has changed', async () => {
    updates.initHCP();
    // `initHCP` doesn't wait for the download when no update was waiting at the start, so the test
    // polls for the mark.
    await expect.poll(waiting).toBe('1');
    document.dispatchEvent(new Event('chcp_nothingToInstall'));
    expect(waiting()).toBeNull();
    await updates.installOrDownload();
    // The mark is set again, but the version differs from the one that downloaded the update. The
    // mark is therefore dropped, and the call makes the third download instead of a first
    // installation.
    versions.currentWebVersion = '2027.02.02';
    await updates.installOrDownload();
    expect(runs()).toEqual([3, 0]);
  });

  // Versions are compared as strings with the 2021.06.03-3.48.35 PM set below. "2021.06.10" is
  // greater at the first digit of the day. "2021.06.03-10" is not, since "1" sorts before "3", and
  // an equal version starts nothing. On another page than the home page, even a newer minimum is
  // ignored.
  it.each<[minimum: string, count: number, top?: PageName]>([
    ['"2021.06.10-10.00.00"', 1],
    ['"2021.06.10-10.00.00"', 0, 'CashierPage'],
    ['"2021.06.03-10.00.00"', 0],
    ['"2021.06.03-3.48.35 PM"', 0],
    ['""', 0],
    ['', 0],
  ])('with the minimum version %s it starts %i updates', async (minimum, count, top = 'HomePage') => {
    const globalVars = TestBed.inject(GlobalVars);
    globalVars.AppVersion = '2021.06.03-3.48.35 PM';
    vi.spyOn(globalVars.gNav, 'top').mockReturnValue({ name: top } as Page);
    updates.updateIfRequired();
    const server = TestBed.inject(HttpTestingController);
    server.expectOne(({ url }) => url.includes('minimumRequiredVersion')).flush(minimum);
    // `updateIfRequired` returns no promise. The timeout lets the pending promises finish, so that
    // a download would be counted by then.
    await new Promise((resolve) => setTimeout(resolve));
    expect(runs()).toEqual([count, 0]);
  });
});
