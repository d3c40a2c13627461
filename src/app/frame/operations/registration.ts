import type { GlobalVars } from '../global-vars';
import { get, postJson, silently, type Values } from '../http/server-request';
import { list, or, text, type Reader } from '../read';
import type { StatusReply, SuccessReply } from './replies';

export const register = (customer: Values) =>
  postJson<StatusReply>('main', 'account/registersiebel', customer);

export const registerColombia = (customer: Values) =>
  postJson<SuccessReply & { Message?: string }>('main', 'colombia/RegisterUser', customer);

/** `status` "ko", in any letter case, refuses a promotion code. */
export const verifyCode = (code: string) =>
  silently(get<StatusReply>('main', 'Account/VerifyCode', { code }));

/** The new customer takes the other welcome bonus. */
export const changePromotion = () =>
  silently(get<SuccessReply>('domain', '/CheckReceiveMailMvc/home/ChangeSignupPromo'));

const names: Reader<string[]> = (sent) => list(or(text, ''))(Object.values(Object(sent)));

/** The names of a table, such as the countries, in the customer's language. */
export const getTable =
  (table: 'TLV_OL_PAIS' | 'TLV_OL_NACIONALIDAD') =>
  ({ Idioma }: GlobalVars) =>
    silently(get('main', 'masterdata/gettable', { languageCode: Idioma, table }, names));

/** What a customer told before the sign-up; what is unknown may be missing. */
export type PreSignup = Partial<Record<'name' | 'surname' | 'email' | 'mobile' | 'birthDate', string>>;

export const getPreRegisterUser = (id: string) =>
  silently(get<PreSignup | null>('domain', '/UserServiceApi/presignup', { id }));

/** What the Colombian shops know about a customer who comes with a migration code. */
export const getMigrationUser = (tlvCode: string) =>
  silently(
    get<{ user?: Record<string, string> } | null>(
      'domain',
      '/CheckReceiveMailMvc/colombia/GetMigrationUser',
      { tlvCode },
    ),
  );

export const getDepartamentsColombia = () =>
  silently(get<{ departement: string[] }>('main', 'colombia/GetDepartamets'));

export const getMunicipalitiesColombia = (name: string) =>
  silently(get<SuccessReply & { municipalities: string[] }>('main', 'colombia/GetMunicipalities', { name }));

export const getZipcodesColombia = (dep: string, mun: string) =>
  silently(get<SuccessReply & { zipcodes: string[] }>('main', 'colombia/GetZipCodes', { dep, mun }));
