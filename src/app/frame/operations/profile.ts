import type { GlobalVars } from '../global-vars';
import { get, post, postForm, postJson, silently, type Values } from '../http/server-request';
import { isSpanish } from '../licence';
import type { StatusReply, SuccessReply } from './replies';

/** What the server knows about a customer; only the fields that screens read are named. */
export interface PersonalData extends Values {
  sessionOut?: boolean;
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

export interface Communications {
  allowSendPhoneCall: boolean;
  allowSendSMS: boolean;
  allowSendEmail: boolean;
  allowSendFax: boolean;
}

export const getUserData = ({ licenseType }: GlobalVars) =>
  isSpanish(licenseType)
    ? get<PersonalData>('userService', 'player/GetUserData')
    : get<PersonalData>('main', 'account/getuserdata');

/** The mobile number to which a HalCash withdrawal goes. */
export const getHalcash = () =>
  silently(get<Pick<PersonalData, 'NumMovil' | 'sessionOut'>>('main', 'account/getuserdata'));

export const updateData =
  (data: Values) =>
  ({ licenseType }: GlobalVars) =>
    isSpanish(licenseType)
      ? postForm<StatusReply>('userService', 'player/UpdateData', data)
      : postJson<StatusReply>('main', 'account/UpdateData', data);

/** The server answers the text "false" for a customer without a profession. */
export const getJobTitle = () =>
  get<SuccessReply & { jobTitle: string }>('userService', '/player/GetJobTitleFromPlayer');

/** `status` is 0 on success. */
export const getComunications = () =>
  get<{ status: number; result: Communications }>('userService', 'GetNotificationsAllowed');

export const updateComunications = (allowed: Record<'sms' | 'mail' | 'phone' | 'alerts', boolean | null>) =>
  post('userService', 'UpdateNotificationsAllowed', {
    AllowSendSMS: allowed.sms,
    AllowSendEmail: allowed.mail,
    AllowSendPhoneCall: allowed.phone,
    AllowSendFax: allowed.alerts,
  });

/** Whether the customer has yet to answer the offer of SMS and e-mails. */
export const checkSmsEmail = (username: string) =>
  silently(get('domain', '/CheckReceiveMailMvc/home/index', { username }));

/** The customer accepts SMS and e-mails. */
export const setReceive = ({ user: { username } }: GlobalVars) =>
  get('domain', '/CheckReceiveMailMvc/home/SetReceive', { username });
