import { serverDate, twoDigits } from '../core/format/dates';
import type { ColombianForm } from './colombian-rules';
import type { ShopCustomer } from './registration-operations';

/** The parts of a server date by the device's clock. A missing one, or the year 1 that stands for it, has none. */
function partsOf(date: string): readonly [day: string, month: string, year: string] {
  const known = serverDate(date);
  if (!known || known.getFullYear() < 1900) return ['', '', ''];
  return [twoDigits(known.getDate()), twoDigits(known.getMonth() + 1), String(known.getFullYear())];
}

/**
 * The sign-up form with what the shops know of a customer. The rest of it stays as it is, and so does what he has
 * changed himself since the shops were `asked`.
 */
export function withShopData(form: ColombianForm, user: ShopCustomer, formAtRequest = form): ColombianForm {
  const citizen = user.DocumentType !== 'No residente';
  const [day, month, year] = partsOf(user.BirthDate);
  const [dayDD, monthDD, yearDD] = partsOf(user.DocumentDate);
  const [dayED, monthED, yearED] = partsOf(user.ExpirationDate);
  const known: Partial<ColombianForm> = {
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
  // Within his department the customer chooses again where he lives: the shops write places in their own way.
  return {
    ...form,
    ...withoutEmptyValues(known),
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
