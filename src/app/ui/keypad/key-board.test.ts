import { TestBed } from '@angular/core/testing';
import { provideTranslateService } from '@ngx-translate/core';
import { LicenseType, licenceOf } from '../../core/licence';
import { GlobalVars } from '../../core/global-vars';
import { IconSet } from '../icon/icon-set';
import { KeyBoardComponent } from './key-board';

const { Nacional, Mexico, Colombia, Panama } = LicenseType;

it.each([
  [Panama, '0.50', '0'],
  [Panama, '2,50', '2'],
  [Panama, '12.50<<<5', '125'],
  [Mexico, '12.50', '12'],
  [Mexico, '12,50', '12'],
  [Mexico, '1,500.50', '1500'],
  [Colombia, '1.500', '1500'],
  [Colombia, '1.500.000', '1500000'],
  [Colombia, '12.50', '12'],
  [Colombia, '1500,50', '1500'],
  [Nacional, '0,50', '0.50'],
])('under the licence %i the keys %s make a stake of %s', (licence, keys, stake) => {
  expect(typed(licence, keys, !licenceOf(licence).decimalKey)).toBe(stake);
});

it.each([
  [Colombia, '25.000', '25000'],
  [Mexico, '250.50', '250.50'],
])('under the licence %i the keys %s make a deposit of %s', (licence, keys, amount) => {
  expect(typed(licence, keys, false)).toBe(amount);
});

function typed(licence: LicenseType, keys: string, disabledDot: boolean): string {
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: IconSet, useValue: {} }],
  });
  TestBed.inject(GlobalVars).licenseType = licence;
  const keypad = TestBed.createComponent(KeyBoardComponent);
  keypad.componentRef.setInput('disabledDot', disabledDot);
  keypad.detectChanges();
  for (const key of keys)
    document.body.dispatchEvent(
      new KeyboardEvent('keydown', { key: key === '<' ? 'Backspace' : key, bubbles: true }),
    );
  return keypad.componentInstance.text();
}
