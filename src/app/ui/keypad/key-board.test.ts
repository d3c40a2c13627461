/*
 * Sends keys to a real keypad component and checks the resulting amount under several licences.
 * `open` must come before `press`, because the component itself listens for keys on the document.
 */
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
  [Colombia, '1.500.000<', '150000'],
  [Nacional, '0,50', '0.50'],
  [Nacional, '12.500', '12.50'],
])('under the licence %i the keys %s make a stake of %s', (licence, keys, stake) => {
  // Stakes are whole where the licence has no decimal key. Deleting still works on the hidden
  // cents: "12.50" shows 12, three deletions leave "12", and 5 then makes 125.
  expect(typed(licence, keys, !licenceOf(licence).decimalKey)).toBe(stake);
});

it.each([
  [Colombia, '25.000', '25000'],
  [Colombia, '1000000<<<<<<<1000000', '1000000'],
  [Mexico, '250.50', '250.50'],
])('under the licence %i the keys %s make a deposit of %s', (licence, keys, amount) => {
  expect(typed(licence, keys, false)).toBe(amount);
});

// Eight digits are one too many, so a single deletion makes 12500000 acceptable as 1250000. In
// "1500,500" the third digit after the decimal mark is the surplus one.
it.each([
  [Colombia, '12500000', '1250000'],
  [Colombia, '12.500.000', '1250000'],
  [Colombia, '1500,500', '1500'],
])(
  'under the licence %i the keypad refuses the amount %s until a digit is deleted',
  (licence, keys, corrected) => {
    const keypad = open(licence, false);
    const closed = vi.fn();
    keypad.componentInstance.closeKeyBoard.subscribe(closed);
    const ok = (keypad.nativeElement as HTMLElement).querySelector<HTMLElement>('.ok')!;
    press(keys);
    // Renders the refusal, since the label of the button is read below.
    keypad.detectChanges();
    ok.click();
    // Enter is the second way to confirm and must be refused like the click.
    press(['Enter']);
    expect([ok.textContent.trim(), closed.mock.calls]).toEqual(['tooManyDigits', []]);
    press('<');
    ok.click();
    expect(closed.mock.calls).toEqual([[corrected]]);
  },
);

function open(licence: LicenseType, disabledDot: boolean) {
  // The stub keeps the icons from being fetched.
  TestBed.configureTestingModule({
    providers: [provideTranslateService(), { provide: IconSet, useValue: {} }],
  });
  // Must precede the creation of the keypad, which reads the licence once, when it is constructed.
  TestBed.inject(GlobalVars).licenseType = licence;
  const keypad = TestBed.createComponent(KeyBoardComponent);
  keypad.componentRef.setInput('disabledDot', disabledDot);
  keypad.detectChanges();
  return keypad;
}

/**
 * Takes a string as single keys, with "<" for Backspace, or an array for named keys such as Enter.
 * The events have to bubble from the body to reach the document.
 */
function press(keys: Iterable<string>): void {
  for (const key of keys)
    document.body.dispatchEvent(
      new KeyboardEvent('keydown', { key: key === '<' ? 'Backspace' : key, bubbles: true }),
    );
}

function typed(licence: LicenseType, keys: string, disabledDot: boolean): string | undefined {
  const keypad = open(licence, disabledDot);
  press(keys);
  return keypad.componentInstance.text();
}
