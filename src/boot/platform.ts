import { bootConfiguration } from '../app/core/globals';

/** The global object that the device-detection script creates. */
interface DetectedDevice {
  form_factor: string;
  complete_device_name: string;
}

/** The first pattern that matches the user agent counts. */
const browsers: [pattern: RegExp, code: string][] = [
  [/Edge\/\d/, 'ed'],
  [/MSIE 9/, 'ie9'],
  [/MSIE 10/, 'ie10'],
  [/MSIE 11/, 'ie11'],
  [/MSIE\s\d/, 'ie?'],
  [/rv:11/, 'ie11'],
  [/Firefox\W\d/, 'ff'],
  [/Chrome\W\d/, 'gc'],
  [/Chromium\W\d/, 'oc'],
  [/\bSafari\W\d/, 'sa'],
  [/\bOpera\W\d/, 'op'],
  [/\bOPR\W\d/i, 'op'],
];

const phones = [
  /IEMobile|Windows Phone|Lumia/i,
  /iPhone|iPod|iPad|Android|BlackBerry|PlayBook|BB10|Mobile Safari/,
  /\b(webOS|Mobile|Tablet|Opera Mini|Opera Mobi|CrMo\/)/i,
];

function browserCode(): string {
  const found = browsers.find(([pattern]) => pattern.test(navigator.userAgent));
  return found?.[1] ?? ('MSPointerEvent' in globalThis ? 'ie?' : '');
}

function detectedDevice(): DetectedDevice | undefined {
  return (globalThis as { WURFL?: DetectedDevice }).WURFL;
}

function markBody(name: string): void {
  document.body.classList.add(`${name.toLowerCase()}-browser`);
}

/** Sets PLATFORM and BROWSER, by which application and servers tell phones, tablets, desktops and shells apart. */
export function detectPlatform(inShell: boolean): void {
  const settings = bootConfiguration();
  const device = detectedDevice();
  const agent = navigator.userAgent;
  if (inShell) {
    // The misspelling is the value that the servers expect from the shells.
    settings.PLATFORM = 'smarthpone';
    settings.BROWSER = 'cordova';
    markBody('cordova');
  } else if (device) {
    const [brand, browser] = device.complete_device_name.split(' ');
    settings.PLATFORM = device.form_factor;
    settings.BROWSER = browser;
    if (device.form_factor === 'Desktop') markBody(brand);
  } else if (phones.some((pattern) => pattern.test(agent))) {
    settings.PLATFORM = 'smartphone';
  } else if (/tablet|ipad/i.test(agent)) {
    settings.PLATFORM = 'tablet';
  } else {
    settings.PLATFORM = 'Desktop';
    settings.BROWSER = browserCode();
  }
}

/**
 * For pages that run the tracking library without `boot.js`. There the result of the device-detection script takes
 * precedence over the shell.
 */
export function detectGlobals(): void {
  detectPlatform(!detectedDevice() && location.href.includes('cordova=1'));
}
