import { HashLocationStrategy, LocationStrategy } from '@angular/common';
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { createApplication } from '@angular/platform-browser';
import { platformDetected } from './app/core/globals';
import { usePrefetched } from './app/core/http/prefetched';
import { waitAtGate } from './app/core/http/request-gate';
import { sendSiteCookies } from './app/core/http/site-cookies';
import { provideTexts } from './app/core/language.service';
import { returnFromRedirect } from './app/core/redirect-return';
import { nextTask } from './app/platform/next-task';
import { provideScreenFramework } from './app/platform/screen-framework';
import { MyApp } from './app/root/my-app';
import { Start } from './app/root/start';
import { completeConfiguration } from './boot/configuration';
import { detectPlatform } from './boot/platform';

async function start(): Promise<void> {
  await returnFromRedirect();
  // The script of the hosting page has done both, unless something kept it from running.
  const { CORDOVA } = completeConfiguration();
  await (platformDetected() ?? detectPlatform(CORDOVA === 1));
  await nextTask();
  const application = await createApplication({
    providers: [
      provideScreenFramework(),
      provideHttpClient(withInterceptors([waitAtGate, usePrefetched, sendSiteCookies])),
      provideTexts(),
      { provide: LocationStrategy, useClass: HashLocationStrategy },
    ],
  });
  await nextTask();
  // It brings most of the services along.
  application.injector.get(Start);
  await nextTask();
  application.bootstrap(MyApp);
}

// An `await` out here would make the build cut this script into dozens of small ones.
void start();
