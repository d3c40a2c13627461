import { serverDate, twoDigits } from '../core/format/dates';
import type { ColombianForm } from './colombian-rules';
import type { ShopCustomer } from './registration-operations';

/** The parts of a server date in the device's time zone. Empty for a missing date, which may be sent as the year 1. */
function partsOf(date: string): readonly [day: string, month: string, year: string] {
  const parsed = serverDate(date);
  if (!parsed || parsed.getFullYear() < 1900) return ['', '', ''];
  return [twoDigits(parsed.getDate()), twoDigits(parsed.getMonth() + 1), String(parsed.getFullYear())];
}

/**
 * Fills in the sign-up form with the data that the shops have of a customer. Keeps everything that the customer has
 * changed since the request was sent with `formAtRequest`.
 */
export function withShopData(form: ColombianForm, user: ShopCustomer, formAtRequest = form): ColombianForm {
  const citizen = user.DocumentType !== 'No residente';
  const [day, month, year] = partsOf(user.BirthDate);
  const [dayDD, monthDD, yearDD] = partsOf(user.DocumentDate);
  const [dayED, monthED, yearED] = partsOf(user.ExpirationDate);
  const shopData: Partial<ColombianForm> = {
    gender: user.Genero === 'Hombre' ? 'man' : 'woman',
    name: user.Name,
    surname: user.LastName,
    surname2: user.LastName2,
    ...{ day, month, year, dayDD, monthDD, yearDD, dayED, monthED, yearED },
    fromColombia: citizen ? '0' : '1',
    nationality: user.Nationality,
    PlaceBirth: user.PlaceBirth,
    country: user.CountryBirth,
    NumberDocument: user.DocumentId,
    ExpeditionPlace: user.DocumentPlace,
    Departament: user.Department,
    address: user.Adress,
    phone: user.CellPhone,
    email: user.Email,
    dayLimit: user.DayLimit,
    weekLimit: user.WeekLimit,
    monthLimit: user.MonthLimit,
    payment: user.PreferredPayment === 'Punto de venta' ? '754310004' : '754310003',
    username: user.Login,
    password: user.Password,
    repassword: user.Password,
    promoCode: user.Voucher,
    cardnumber: user.CardNumber,
  };
  // The customer selects town and postal code again, since the shops' data can contain other spellings.
  return {
    ...form,
    ...withoutEmptyValues(shopData),
    Municipality: '',
    zipCode: '',
    ...changesSince(formAtRequest, form),
  };
}

function changesSince(earlier: ColombianForm, form: ColombianForm): Partial<ColombianForm> {
  const changes = Object.entries(form).filter(
    ([name, value]) => value !== earlier[name as keyof ColombianForm],
  );
  return Object.fromEntries(changes);
}

function withoutEmptyValues<Values extends object>(values: Values): Values {
  return Object.fromEntries(Object.entries(values).filter(([, value]) => value !== '')) as Values;
}
