import { makeEnvironmentProviders, provideAppInitializer } from '@angular/core';
import { AngularDelegate, ConfigToken } from '@ionic/angular/common';
import { initialize } from '@ionic/core/components';

/**
 * One look on every platform; messages with markup come through `Alerts`, which filters them; a phone's back key is
 * a step back as in a browser.
 */
const config = { mode: 'md', innerHTMLTemplatesEnabled: true, hardwareBackButton: false } as const;

/** The framework's own provider would bring its pop-overs and a router, which nobody needs, into the first load. */
export const provideScreenFramework = () =>
  makeEnvironmentProviders([
    { provide: ConfigToken, useValue: config },
    AngularDelegate,
    provideAppInitializer(() => {
      document.documentElement.classList.add('ion-ce');
      initialize({ ...config, animated: !matchMedia('(prefers-reduced-motion: reduce)').matches });
    }),
  ]);
