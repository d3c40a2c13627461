import { gatewayForm, type GatewayName } from './gateway-form';

const fieldsOf = (gateway: GatewayName, query: string) =>
  Object.fromEntries(gatewayForm(gateway, `https://tolvan.example/page?${query}`)!.fields);

it('carries over what each gateway wants, in the way it wants it', () => {
  const url = encodeURIComponent('https://gateway.example/pay?a=1&b=2');
  const query = `description=Dep%C3%B3sito&phoneNumber=300&amount=1&amount=2&url=${url}`;
  expect(gatewayForm('payU', `?${query}`)?.action).toBe('https://gateway.example/pay?a=1&b=2');
  expect(fieldsOf('payU', query)).toMatchObject({
    ...{ description: 'Depósito', amount: '2', mobilePhone: '300', payerMobilePhone: '300' },
  });
  expect(fieldsOf('bancomer', 'mp_concept=a%20b&mp_url=https://gateway.example')).toMatchObject({
    ...{ mp_concept: 'a%20b', mp_maftype: 'SCORE' },
  });
});

it.each([
  ['javascript:alert(1)', []],
  ['/tvexonline/account/logOff', []],
  ['https://elsewhere.example/', ['https://gateway.example']],
])('sends nobody to %s', (url, allowed) => {
  expect(gatewayForm('payU', `?url=${encodeURIComponent(url)}`, allowed)).toBeUndefined();
});
