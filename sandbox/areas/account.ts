import type { Customer, Profile } from '../customers.ts';
import type { Call, Operations } from '../operator.ts';
import { privately } from './privately.ts';

function addParameter(customer: Customer, { query }: Call) {
  const { parameterName: name, parameterValue } = query;
  if (!(name in customer.customizations)) return { success: false };
  customer.customizations[name as keyof Customer['customizations']] = parameterValue === 'true';
  return { success: true };
}

const personalData = privately(({ username, profile }) => ({ NombreUsuario: username, ...profile }));

/** The name, the mail and the phone are not the customer's to change here. */
const ownFields = ['Direccion', 'CodigoPostal', 'Profesion', 'Otra', 'PersonPrp'] as const;

/** A form sends every value as a text, JSON as it is. */
const updateData = privately(({ profile }, { body }) => {
  const sent = body as Partial<Record<keyof Profile, string | boolean>>;
  const changes = ownFields.filter((name) => sent[name] !== undefined).map((name) => [name, sent[name]]);
  Object.assign(profile, Object.fromEntries(changes));
  profile.PersonPrp = String(profile.PersonPrp) === 'true';
  return { status: 'ok' };
});

function updateCommunications({ communications }: Customer, { body }: Call) {
  const sent = body as Record<string, boolean | null>;
  // Null leaves a choice as it is.
  for (const name of Object.keys(communications) as (keyof typeof communications)[])
    communications[name] = sent[name[0].toUpperCase() + name.slice(1)] ?? communications[name];
  return { status: 0 };
}

function receiveMessages(customer: Customer) {
  Object.assign(customer.communications, { allowSendSMS: true, allowSendEmail: true });
  customer.activeSmsEmail = false;
  return { success: true };
}

export const account: Operations = {
  'GET /CheckReceiveMailMvc/Customization/GetParameters': privately(({ customizations }) => ({
    success: true,
    customizations,
  })),
  'POST /CheckReceiveMailMvc/Customization/AddParameter': privately(addParameter),

  'GET /UserServiceApi/player/GetUserData': personalData,
  'GET /tvexonline/account/getuserdata': personalData,
  'POST /UserServiceApi/player/UpdateData': updateData,
  'POST /tvexonline/account/UpdateData': updateData,
  'GET /UserServiceApi/player/GetJobTitleFromPlayer': privately(({ profile }) => ({
    success: true,
    jobTitle: profile.Profesion || 'false',
  })),

  'GET /UserServiceApi/GetNotificationsAllowed': privately(({ communications }) => ({
    status: 0,
    result: communications,
  })),
  'POST /UserServiceApi/UpdateNotificationsAllowed': privately(updateCommunications),
  'GET /CheckReceiveMailMvc/home/index': privately(({ activeSmsEmail }) => ({ elegible: activeSmsEmail })),
  'GET /CheckReceiveMailMvc/home/SetReceive': privately(receiveMessages),
  'GET /tvexonline/NativeApps/SaveDeviceId': () => ({ success: true }),
};
