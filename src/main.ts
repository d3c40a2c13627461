import { HashLocationStrategy, LocationStrategy } from '@angular/common';
import { provideHttpClient, withInterceptors, withXhr } from '@angular/common/http';
import { ErrorHandler } from '@angular/core';
import { createApplication } from '@angular/platform-browser';
import { platformDetected } from './app/core/globals';
import { usePrefetched } from './app/core/http/prefetched';
import { waitAtGate } from './app/core/http/request-gate';
import { sendSiteCookies } from './app/core/http/site-cookies';
import { provideTexts } from './app/core/language.service';
import { returnFromRedirect } from './app/core/redirect-return';
import { reportException } from './app/core/report-exception';
import { nextTask } from './app/platform/next-task';
import { provideScreenFramework } from './app/platform/screen-framework';
import { MyApp } from './app/root/my-app';
import { Start } from './app/root/start';
import { completeConfiguration } from './boot/configuration';
import { detectPlatform } from './boot/platform';

async function start(): Promise<void> {
  await returnFromRedirect();
  // Usually `boot.js` has done both already. This repeats them in case that script could not run.
  const { CORDOVA } = completeConfiguration();
  await (platformDetected() ?? detectPlatform(CORDOVA === 1));
  await nextTask();
  const application = await createApplication({
    providers: [
      provideScreenFramework(),
      // After a reply to `fetch`, Safari often blocks new windows.
      provideHttpClient(withXhr(), withInterceptors([waitAtGate, usePrefetched, sendSiteCookies])),
      provideTexts(),
      { provide: LocationStrategy, useClass: HashLocationStrategy },
      { provide: ErrorHandler, useValue: { handleError: reportException } satisfies ErrorHandler },
    ],
  });
  await nextTask();
  // Creating this service creates most of the others, so that happens in a task of its own.
  application.injector.get(Start);
  await nextTask();
  application.bootstrap(MyApp);
}

// A top-level `await` would make the build split this script into dozens of small ones.
void start();
