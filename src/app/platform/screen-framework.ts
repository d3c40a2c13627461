import { makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { AngularDelegate, ConfigToken } from '@ionic/angular/common';
import { initialize } from '@ionic/core/components';

/**
 * `mode`: the same style on every platform. `innerHTMLTemplatesEnabled`: messages with markup are sanitized by `Alerts`.
 * `hardwareBackButton`: a phone's back key triggers the browser's back navigation instead.
 */
const config = { mode: 'md', innerHTMLTemplatesEnabled: true, hardwareBackButton: false } as const;

/** Replaces `provideIonicAngular`, which would add unused pop-overs and a router to the first load. */
export const provideScreenFramework = () =>
  makeEnvironmentProviders([
    { provide: ConfigToken, useValue: config },
    AngularDelegate,
    provideAppInitializer(() => {
      document.documentElement.classList.add('ion-ce');
      initialize({ ...config, animated: !matchMedia('(prefers-reduced-motion: reduce)').matches });
    }),
  ]);
