/*
 * Drives `ShellEntries` the way a native shell would, by calling its methods directly, and
 * observes the results in the document, the router mock and the cookie. The setup repeats for each
 * test, since all of them depend on the simulated Android system.
 */
import { TestBed } from '@angular/core/testing';
import { readCookie } from '../core/cookies';
import { GlobalVars } from '../core/global-vars';
import { testServer } from '../core/http/testing';
import { NativePlatform } from '../platform/native-platform';
import { provideScreenFramework } from '../platform/screen-framework';
import { RouterService } from './router.service';
import { ShellEntries } from './shell-entries';

describe('ShellEntries', () => {
  let entries: ShellEntries;

  beforeEach(() => {
    testServer({ DEVICE_TYPE: 'ANDROID' }, provideScreenFramework());
    // On another system `appVersion` would return before its prompt. `hideLoadingScreen` also
    // derives the shell name "ANDROID" from this value.
    vi.spyOn(TestBed.inject(NativePlatform), 'system', 'get').mockReturnValue('android');
    TestBed.inject(GlobalVars).features = { nativeAndroidVersion: '1.0.4' };
    entries = TestBed.inject(ShellEntries);
  });

  afterEach(() => vi.unstubAllGlobals());

  it('offers the download to every Android shell of another version', async () => {
    entries.appVersion('1.0.4');
    // 1.0.4 equals the wanted version and returns early, while 1.0.5 differs, so the one alert
    // counted below belongs to this call.
    entries.appVersion('1.0.5');
    await expect.poll(() => document.querySelector('ion-alert')).toBeTruthy();
    const alert = document.querySelector('ion-alert')!;
    expect(alert.textContent).toContain('Descargar');
    expect(document.querySelectorAll('ion-alert')).toHaveLength(1);
    await alert.dismiss();
  });

  it('leaves its own where no shell takes away its loading screen', () => {
    const goOn = vi.spyOn(TestBed.inject(RouterService), 'leaveLoadingPage').mockResolvedValue();
    const hideLoadingNative = vi.fn();
    vi.stubGlobal('TolvanNativeAppAndroid', { hideLoadingNative });
    entries.hideLoadingScreen();
    expect(hideLoadingNative).toHaveBeenCalledOnce();
    expect(goOn).not.toHaveBeenCalled();
    // Without the shell object the message cannot be delivered, so this time the call goes on to
    // the router.
    vi.stubGlobal('TolvanNativeAppAndroid', undefined);
    entries.hideLoadingScreen();
    expect(goOn).toHaveBeenCalledOnce();
  });

  it('keeps the kind of shell for the next start, but not that there is none', () => {
    entries.createCookieNative('ANDROID');
    entries.createCookieNative('web');
    expect(readCookie('NativeDeviceType')).toBe('ANDROID');
  });
});
