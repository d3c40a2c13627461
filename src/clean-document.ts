// The tests of one process share a document: what an earlier one has left open must not answer for a later one.
import { beforeEach } from 'vitest';

beforeEach(() =>
  document.querySelectorAll('ion-alert, ion-loading, ion-modal').forEach((left) => left.remove()),
);
