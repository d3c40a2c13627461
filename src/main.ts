import { HashLocationStrategy, LocationStrategy } from '@angular/common';
import { provideHttpClient, withInterceptors } from '@angular/common/http';
import { createApplication } from '@angular/platform-browser';
import { platformDetected } from './app/frame/globals';
import { takeAskedAhead } from './app/frame/http/asked-ahead';
import { waitAtGate } from './app/frame/http/request-gate';
import { sendSiteCookies } from './app/frame/http/site-cookies';
import { provideTexts } from './app/frame/language.service';
import { comeBackFromSite } from './app/frame/way-back';
import { nextTask } from './app/platform/next-task';
import { provideScreenFramework } from './app/platform/screen-framework';
import { MyApp } from './app/shell/my-app';
import { Start } from './app/shell/start';
import { completeConfiguration } from './boot/configuration';
import { detectPlatform } from './boot/platform';

async function start(): Promise<void> {
  await comeBackFromSite();
  // The script of the hosting page has done both, unless something kept it from running.
  const { CORDOVA } = completeConfiguration();
  await (platformDetected() ?? detectPlatform(CORDOVA === 1));
  await nextTask();
  const application = await createApplication({
    providers: [
      provideScreenFramework(),
      provideHttpClient(withInterceptors([waitAtGate, takeAskedAhead, sendSiteCookies])),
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
