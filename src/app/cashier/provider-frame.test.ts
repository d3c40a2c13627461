/*
 * Renders the provider's frame with different trust settings and sends it the same message about a
 * failed deposit each time. A result must be emitted if the operator lists the origin or the frame
 * trusts its own address. Otherwise nothing is emitted, and the reason is logged.
 */
import { TestBed } from '@angular/core/testing';
import { testServer } from '../core/http/testing';
import { Page } from '../platform/page';
import type { PaymentResult } from './payment-result';
import { ProviderFrame } from './provider-frame';

const provider = 'https://provider.test';

it.each([
  ['a site that the operator lists', [provider], false, true],
  ['any other site', ['https://provider'], false, false],
  ['the site of the address, on the older page', [], true, true],
])(
  'checks the origin of a result from %s',
  async (_case, TRUSTED_PAYMENT_ORIGINS, trustsAddress, isAccepted) => {
    const page = new Page('CashierPage', {}, () => Promise.resolve());
    TestBed.configureTestingModule({ providers: [{ provide: Page, useValue: page }] });
    testServer({ TRUSTED_PAYMENT_ORIGINS });
    const fixture = TestBed.createComponent(ProviderFrame);
    const inputs = {
      address: `${provider}/pay`,
      name: 'VISA',
      payment: { kind: 'deposit', amount: 20 },
      trustsAddress,
    };
    for (const [name, value] of Object.entries(inputs)) fixture.componentRef.setInput(name, value);
    const results: PaymentResult[] = [];
    fixture.componentInstance.result.subscribe((result) => results.push(result));
    document.body.append(fixture.nativeElement as Element);
    await fixture.whenStable();
    // Replaced before the event is sent, so that the logged reason can be compared below.
    const log = vi.spyOn(console, 'error').mockReturnValue();
    const { contentWindow: source } = (fixture.nativeElement as Element).querySelector('iframe')!;
    // Dispatched synchronously, so the results can be counted on the next line without waiting.
    dispatchEvent(new MessageEvent('message', { source, origin: provider, data: { page: 'transactionKO' } }));
    expect(results.length).toBe(isAccepted ? 1 : 0);
    const reasons = isAccepted ? [] : [[expect.stringMatching(`${provider} .*TRUSTED_PAYMENT_ORIGINS`)]];
    expect(log.mock.calls).toEqual(reasons);
  },
);
