import type { GlobalVars } from '../core/global-vars';
import { get, postJson, silently, type Values } from '../core/http/server-request';
import type { StatusReply, SuccessReply } from '../core/operations/replies';
import { list, optional, withDefault, text, type Reader } from '../core/read';

export const register = (customer: Values) =>
  postJson<StatusReply>('main', 'account/registersiebel', customer);

export const registerColombia = (customer: Values) =>
  postJson<SuccessReply & { Message?: string }>('main', 'colombia/RegisterUser', customer);

/** `status` "ko", in any letter case, refuses a promotion code. */
export const verifyCode = (code: string) =>
  silently(get<StatusReply>('main', 'Account/VerifyCode', { code }));

/** Replaces the default welcome bonus by the other one. */
export const changePromotion = () =>
  silently(get<SuccessReply>('domain', '/CheckReceiveMailMvc/home/ChangeSignupPromo'));

const names: Reader<string[]> = (sent) => list(withDefault(text, ''))(Object.values(Object(sent)));

/** The names of a table, such as the countries, in the customer's language. */
export const getTable =
  (table: 'TLV_OL_PAIS' | 'TLV_OL_NACIONALIDAD') =>
  ({ Idioma }: GlobalVars) =>
    silently(get('main', 'masterdata/gettable', { languageCode: Idioma, table }, names));

/** The data of a pre-registration. Unknown fields may be missing. */
export type PreSignup = Partial<Record<'name' | 'surname' | 'email' | 'mobile' | 'birthDate', string>>;

export const getPreRegisterUser = (id: string) =>
  silently(get<PreSignup | null>('domain', '/UserServiceApi/presignup', { id }));

/** The customer data of the Colombian shops. Unknown fields are empty texts, dates are server dates. */
const shopFields = [
  'DocumentType',
  'DocumentId',
  'DocumentPlace',
  'DocumentDate',
  'ExpirationDate',
  'Genero',
  'Name',
  'LastName',
  'LastName2',
  'BirthDate',
  'PlaceBirth',
  'CountryBirth',
  'Nationality',
  'Department',
  'Adress',
  'CellPhone',
  'Email',
  'DayLimit',
  'WeekLimit',
  'MonthLimit',
  'PreferredPayment',
  'CardNumber',
  'Voucher',
  'Login',
  'Password',
] as const;
export type ShopCustomer = Record<(typeof shopFields)[number], string>;

const readShopCustomer: Reader<ShopCustomer> = (sent) => {
  const known = Object(sent) as Partial<Record<string, unknown>>;
  return Object.fromEntries(
    shopFields.map((name) => [name, withDefault(text, '')(known[name])]),
  ) as ShopCustomer;
};

/** The shop customer with this migration code, or undefined. */
export const getMigrationUser = (tlvCode: string) =>
  silently(
    get('domain', '/CheckReceiveMailMvc/colombia/GetMigrationUser', { tlvCode }, (sent) =>
      optional(readShopCustomer)((Object(sent) as { user?: unknown }).user),
    ),
  );

/** Names of places, sorted by their characters. */
const placesUnder =
  (field: string): Reader<string[]> =>
  (sent) =>
    list(withDefault(text, ''))((Object(sent) as Record<string, unknown>)[field])
      .filter((name) => name.trim())
      .sort();

export const getDepartamentsColombia = () =>
  silently(get('main', 'colombia/GetDepartamets', {}, placesUnder('departement')));

export const getMunicipalitiesColombia = (name: string) =>
  silently(get('main', 'colombia/GetMunicipalities', { name }, placesUnder('municipalities')));

export const getZipcodesColombia = (dep: string, mun: string) =>
  silently(get('main', 'colombia/GetZipCodes', { dep, mun }, placesUnder('zipcodes')));

/** The towns whose names contain a text, in the server's order. */
export const getTownsColombia = (name: string) =>
  get('main', 'Colombia/GetTownList', { name }, (sent) =>
    list(withDefault(text, ''))((Object(sent) as { towns?: unknown }).towns),
  );
