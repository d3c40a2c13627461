/*
 * Checks that `closeLoader` removes a spinner on the screen as well as one whose creation is still
 * pending.
 */
import { TestBed } from '@angular/core/testing';
import { provideScreenFramework } from '../platform/screen-framework';
import { testServer } from './http/testing';
import { Utils } from './utils';

describe('Utils', () => {
  let utils: Utils;

  beforeEach(() => {
    testServer({}, provideScreenFramework());
    utils = TestBed.inject(Utils);
  });

  it('closes all spinners, also one that is still being created', async () => {
    await utils.loader();
    // Not awaited, so that `closeLoader` runs before this spinner exists and `loader` removes it
    // without presenting it.
    const late = utils.loader('Enviando');
    utils.closeLoader();
    await late;
    await expect.poll(() => document.querySelector('ion-loading')).toBeNull();
  });
});
