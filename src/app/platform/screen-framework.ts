import { provideIonicAngular } from '@ionic/angular/provide';

/** One look on every platform; messages with markup come through `Alerts`, which filters them. */
export const provideScreenFramework = () =>
  provideIonicAngular({ mode: 'md', innerHTMLTemplatesEnabled: true });
