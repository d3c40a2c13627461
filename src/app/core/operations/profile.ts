import type { GlobalVars } from '../global-vars';
import { get, post, postForm, postJson, silently, type Values } from '../http/server-request';
import { isSpanish } from '../licence';
import { flag, number, withDefault, record } from '../read';
import type { StatusReply, SuccessReply } from './replies';

/** The customer's personal data. Only the fields that the application reads are declared. */
export interface PersonalData extends Values {
  NombreUsuario: string;
  Nombre: string;
  PrimerApellido: string | null;
  SegundoApellido: string | null;
  /** A server date. */
  FechaNacimiento: string;
  /** "ResidenteDNI" for a resident with a national identity card. */
  TipoDocumento: string;
  NIF?: string;
  Direccion_Correo: string;
  NumMovil?: string;
  Direccion: string;
  CodigoPostal: string;
  Profesion?: string;
  Otra?: string;
  PersonPrp?: boolean;
  VerifiDocumental?: unknown;
}

/** Null if the customer has not chosen yet. */
type Allowed = boolean | null;
const allowed = withDefault<Allowed>(flag, null);

interface Communications {
  allowSendPhoneCall: Allowed;
  allowSendSMS: Allowed;
  allowSendEmail: Allowed;
  allowSendFax: Allowed;
}

const communications = record<{ status?: number; result: Communications }>({
  status: number,
  result: record<Communications>({
    allowSendPhoneCall: allowed,
    allowSendSMS: allowed,
    allowSendEmail: allowed,
    allowSendFax: allowed,
  }),
});

export const getUserData = ({ licenseType }: GlobalVars) =>
  isSpanish(licenseType)
    ? get<PersonalData>('userService', 'player/GetUserData')
    : get<PersonalData>('main', 'account/getuserdata');

/** The mobile number for HalCash withdrawals. */
export const getHalcash = () => silently(get<Pick<PersonalData, 'NumMovil'>>('main', 'account/getuserdata'));

export const updateData =
  (data: Values) =>
  ({ licenseType }: GlobalVars) =>
    isSpanish(licenseType)
      ? postForm<StatusReply>('userService', 'player/UpdateData', data)
      : postJson<StatusReply>('main', 'account/UpdateData', data);

/** `jobTitle` is the text "false" for customers without a profession. */
export const getJobTitle = () =>
  get<SuccessReply & { jobTitle: string }>('userService', '/player/GetJobTitleFromPlayer');

/** `status` is 0 on success. */
export const getComunications = () =>
  get('userService', 'GetNotificationsAllowed', undefined, communications);

export const updateComunications = (choice: Record<'sms' | 'mail' | 'phone' | 'alerts', Allowed>) =>
  post('userService', 'UpdateNotificationsAllowed', {
    AllowSendSMS: choice.sms,
    AllowSendEmail: choice.mail,
    AllowSendPhoneCall: choice.phone,
    AllowSendFax: choice.alerts,
  });

/** Whether the customer has not yet decided about receiving SMS and e-mails. */
export const checkSmsEmail = (username: string) =>
  silently(get('domain', '/CheckReceiveMailMvc/home/index', { username }));

/** Stores that the customer accepts SMS and e-mails. */
export const setReceive = ({ user: { username } }: GlobalVars) =>
  get('domain', '/CheckReceiveMailMvc/home/SetReceive', { username });
