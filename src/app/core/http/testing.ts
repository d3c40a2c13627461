/*
 * Prepares `TestBed` for services whose requests the test answers itself. The boot configuration
 * is set before the injector exists, so services that read it on construction see the test's
 * values.
 */
import { provideHttpClient } from '@angular/common/http';
import { HttpTestingController, provideHttpClientTesting } from '@angular/common/http/testing';
import type { EnvironmentProviders } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import type { BootConfiguration } from '../globals';

const bases: Partial<BootConfiguration> = {
  DOMAIN: 'https://tolvan.test',
  URLBASE: '/main/',
  URLBASE_USERSERVICE: '/user/',
  URLBASE_BANNERS: '/banners',
};

/** Sets the boot configuration of a test and returns the controller with which the test answers requests. */
export function testServer(
  boot: Partial<BootConfiguration> = {},
  ...providers: EnvironmentProviders[]
): HttpTestingController {
  Object.assign(globalThis, { GLOBALS: { ...bases, ...boot } });
  TestBed.configureTestingModule({
    providers: [provideHttpClient(), provideHttpClientTesting(), provideTranslateService(), ...providers],
  });
  // This creates the injector, so the module can't be configured again until it is reset.
  return TestBed.inject(HttpTestingController);
}
