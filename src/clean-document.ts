// The tests of one process share a document: what an earlier one has left open, or kept, must not answer for a later one.
import { beforeEach } from 'vitest';

// For each file of tests. Within one they may lean on one another.
for (const cookie of document.cookie.split('; '))
  document.cookie = `${cookie.split('=')[0]}=;max-age=0;path=/`;
// The application hands itself to outside scripts by this name, among others, and with it the customer.
Reflect.deleteProperty(globalThis, 'appComponentRef');
localStorage.clear();
sessionStorage.clear();
// The tests' document has no media queries.
globalThis.matchMedia ??= () => ({ matches: false }) as MediaQueryList;

beforeEach(() =>
  document.querySelectorAll('ion-alert, ion-loading, ion-modal').forEach((left) => left.remove()),
);
