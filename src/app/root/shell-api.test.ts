/*
 * Exercises `ShellApi` on a simulated Android system with 1.0.4 as the required version: the
 * update prompt, the end of the loading screen and the stored shell type. The shell itself is
 * played by a stubbed global object.
 */
import { TestBed } from '@angular/core/testing';
import { readCookie } from '../core/cookies';
import { GlobalVars } from '../core/global-vars';
import { testServer } from '../core/http/testing';
import { NativePlatform } from '../platform/native-platform';
import { provideScreenFramework } from '../platform/screen-framework';
import { RouterService } from './router.service';
import { ShellApi } from './shell-api';

describe('ShellApi', () => {
  let shell: ShellApi;

  beforeEach(() => {
    testServer({ DEVICE_TYPE: 'ANDROID' }, provideScreenFramework());
    vi.spyOn(TestBed.inject(NativePlatform), 'system', 'get').mockReturnValue('android');
    TestBed.inject(GlobalVars).features = { nativeAndroidVersion: '1.0.4' };
    shell = TestBed.inject(ShellApi);
  });

  afterEach(() => vi.unstubAllGlobals());

  it('offers the download to every Android shell of another version', async () => {
    shell.appVersion('1.0.4');
    shell.appVersion('1.0.5');
    // `appVersion` waits for the answer to its prompt, so the test polls for the alert instead of
    // awaiting the call.
    await expect.poll(() => document.querySelector('ion-alert')).toBeTruthy();
    const alert = document.querySelector('ion-alert')!;
    expect(alert.textContent).toContain('Descargar');
    expect(document.querySelectorAll('ion-alert')).toHaveLength(1);
    await alert.dismiss();
  });

  it('leaves the loading page if the shell has no loading screen of its own', () => {
    // The mock only records the call, so no page is opened when the shell cannot be reached.
    const goOn = vi.spyOn(TestBed.inject(RouterService), 'leaveLoadingPage').mockResolvedValue();
    const hideLoadingNative = vi.fn();
    vi.stubGlobal('TolvanNativeAppAndroid', { hideLoadingNative });
    shell.hideLoadingScreen();
    expect(hideLoadingNative).toHaveBeenCalledOnce();
    expect(goOn).not.toHaveBeenCalled();
    vi.stubGlobal('TolvanNativeAppAndroid', undefined);
    shell.hideLoadingScreen();
    expect(goOn).toHaveBeenCalledOnce();
  });

  it('stores the type of the shell for the next start, but not "web"', () => {
    shell.createCookieNative('ANDROID');
    // "web" is not in the list of accepted shells. If it were stored, it would replace the
    // "ANDROID" written just before.
    shell.createCookieNative('web');
    expect(readCookie('NativeDeviceType')).toBe('ANDROID');
  });
});
