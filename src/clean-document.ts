// The test files of one process share a document. This setup file removes what earlier tests have left open or stored.
import { beforeEach } from 'vitest';

// Storage is cleared once for each test file, since the tests of one file may build on one another.
for (const cookie of document.cookie.split('; '))
  document.cookie = `${cookie.split('=')[0]}=;max-age=0;path=/`;
// The root component publishes itself under this name for external scripts, and with it the logged-in customer.
Reflect.deleteProperty(globalThis, 'appComponentRef');
localStorage.clear();
sessionStorage.clear();
// jsdom has no media queries.
globalThis.matchMedia ??= () => ({ matches: false }) as MediaQueryList;

beforeEach(() =>
  document.querySelectorAll('ion-alert, ion-loading, ion-modal').forEach((overlay) => overlay.remove()),
);
