/*
 * Checks how `withShopData` merges a shop's reply into a partly typed form: filling fields,
 * keeping later typing, and skipping empty data.
 */
import { emptyColombianForm } from './colombian-rules';
import type { ShopCustomer } from './registration-operations';
import { withShopData } from './shop-customer';

describe('the sign-up form with data of the shops', () => {
  // Noon in local time, so reading the local date parts gives back the same day. `month` counts
  // from 1: (1952, 3, 5) is 5 March, with negative milliseconds.
  const serverDate = (year: number, month: number, day: number) =>
    `/Date(${new Date(year, month - 1, day, 12).getTime()})/`;
  const typed = { ...emptyColombianForm, surname2: 'Ribera' };
  /** Missing fields are empty texts, as in the server's reply. */
  const filled = (user: Partial<ShopCustomer>, formAtRequest = typed) =>
    withShopData(
      typed,
      new Proxy(user, { get: (known, field) => Reflect.get(known, field) ?? '' }) as ShopCustomer,
      formAtRequest,
    );

  it('fills in the data of a foreigner with a birth date before 1970', () => {
    const user = {
      DocumentType: 'No residente',
      BirthDate: serverDate(1952, 3, 5),
      ExpirationDate: serverDate(2030, 12, 31),
      CountryBirth: 'Francia',
      Nationality: 'Francés',
    };
    expect(filled(user)).toMatchObject({
      ...{ fromColombia: '1', nationality: 'Francés', country: 'Francia' },
      ...{ day: '05', month: '03', year: '1952', dayED: '31', monthED: '12', yearED: '2030' },
    });
  });

  it('keeps what the customer has typed during the request', () => {
    const user = { Name: 'Valentina', LastName2: 'Rivera' };
    // `surname2` differs from the form at the request, so the typed 'Ribera' wins over 'Rivera'.
    // `name` is unchanged and takes the shop's value.
    expect(filled(user, emptyColombianForm)).toMatchObject({ name: 'Valentina', surname2: 'Ribera' });
  });

  it('does not change fields that the shops have no data for', () => {
    const form = filled({ Genero: 'Hombre', DocumentDate: '/Date(-62135596800000)/' });
    // `payment` is set even without data: anything but 'Punto de venta' becomes '754310003'.
    expect(form).toEqual({ ...typed, payment: '754310003' });
  });
});
