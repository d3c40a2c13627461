import { HashLocationStrategy, LocationStrategy } from '@angular/common';
import { provideHttpClient } from '@angular/common/http';
import { bootstrapApplication } from '@angular/platform-browser';
import { provideIonicAngular } from '@ionic/angular/provide';
import { provideTexts } from './app/frame/language.service';
import { MyApp } from './app/shell/my-app';

void bootstrapApplication(MyApp, {
  providers: [
    provideIonicAngular({ mode: 'md' }),
    provideHttpClient(),
    provideTexts(),
    { provide: LocationStrategy, useClass: HashLocationStrategy },
  ],
});
