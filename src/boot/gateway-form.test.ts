/*
 * Checks how a gateway's form is filled from the query of an address, and that no form is returned
 * unless the target's origin is allowed.
 */
import { gatewayForm, type GatewayName } from './gateway-form';

const allowed = ['https://gateway.example'];
const fieldsOf = (gateway: GatewayName, query: string) =>
  Object.fromEntries(gatewayForm(gateway, `https://tolvan.example/page?${query}`, allowed)!.fields);

it('fills the fields of each gateway, decoded only where the gateway expects that', () => {
  // Encoded, so that `&b=2` stays part of the gateway's address instead of becoming a parameter of
  // the page.
  const url = encodeURIComponent('https://gateway.example/pay?a=1&b=2');
  // The later `amount` overwrites the earlier one, and `phoneNumber` fills two fields.
  const query = `description=Dep%C3%B3sito&phoneNumber=300&amount=1&amount=2&url=${url}`;
  expect(gatewayForm('payU', `?${query}`, allowed)?.action).toBe('https://gateway.example/pay?a=1&b=2');
  expect(fieldsOf('payU', query)).toMatchObject({
    ...{ description: 'Depósito', amount: '2', mobilePhone: '300', payerMobilePhone: '300' },
  });
  expect(fieldsOf('bancomer', 'mp_concept=a%20b&mp_url=https://gateway.example')).toMatchObject({
    ...{ mp_concept: 'a%20b', mp_maftype: 'SCORE' },
  });
});

// Only origins are compared, so a trailing slash makes no difference, but a site without a scheme
// matches nothing.
it.each([
  [['https://gateway.example/'], true],
  ['https://gateway.example', true],
  ['https://gateway.example.test', false],
  ['gateway.example', false],
])('compares the whole origin of a gateway: %o', (sites, isKnown) => {
  expect(!!gatewayForm('payU', '?url=https://gateway.example/pay', sites)).toBe(isKnown);
});

// In the last row the allowed sites default to an empty list.
it.each([
  ['javascript:alert(1)', allowed],
  ['/tvexonline/account/logOff', allowed],
  ['https://elsewhere.example/', allowed],
  ['https://gateway.example/', undefined],
])('refuses to send the customer to %s', (url, origins) => {
  expect(gatewayForm('payU', `?url=${encodeURIComponent(url)}`, origins)).toBeUndefined();
});
