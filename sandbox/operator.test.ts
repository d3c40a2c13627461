import { Operator } from './operator.ts';

describe('Operator', () => {
  it('finds an operation whatever the letter case of the address', () => {
    const operation = () => 'found';
    const operator = new Operator([{ 'GET /tvexonline/account/GetCurrentUser': operation }]);
    expect(operator.find('GET', '/tvexonline/Account/getcurrentuser')).toBe(operation);
    expect(operator.find('POST', '/tvexonline/account/getcurrentuser')).toBeUndefined();
  });
});
