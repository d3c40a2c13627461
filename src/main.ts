import { HashLocationStrategy, LocationStrategy } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideTexts } from './app/frame/language.service';
import { provideScreenFramework } from './app/platform/screen-framework';
import { MyApp } from './app/shell/my-app';

void bootstrapApplication(MyApp, {
  providers: [
    provideScreenFramework(),
    provideHttpClient(),
    provideTexts(),
    { provide: LocationStrategy, useClass: HashLocationStrategy },
  ],
});
