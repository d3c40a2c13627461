/*
 * Renders the component for each row and compares the markup inside its span: the side of the
 * currency sign, and whether it is bold.
 */
import { TestBed } from '@angular/core/testing';
import { GlobalVars } from '../../core/global-vars';
import { LicenseType } from '../../core/licence';
import { StyleMoneyType, TolvanStyleMoney } from './tolvan-style-money';

const { Nacional, Mexico, Colombia } = LicenseType;
const { freeBet, keyboard } = StyleMoneyType;

it.each([
  [Nacional, freeBet, '5<sub>€</sub>'],
  [Nacional, keyboard, '5<b>€</b>'],
  [Mexico, freeBet, '<sub>$</sub>5'],
  [Mexico, keyboard, '<b>$</b>5'],
  [Colombia, keyboard, '5<sub>$</sub>'],
])('licence %s writes an amount of type %s as %s', async (licence, type, markup) => {
  // Set before the component is created, so that its computed values first read this row's
  // licence.
  TestBed.inject(GlobalVars).licenseType = licence;
  const fixture = TestBed.createComponent(TolvanStyleMoney);
  fixture.componentRef.setInput('amount', 5);
  fixture.componentRef.setInput('type', type);
  await fixture.whenStable();
  expect(fixture.nativeElement.querySelector('span').innerHTML.replace(/<!--.*?-->/g, '')).toBe(markup);
});
