/*
 * Simulates the operations on a customer's own settings, personal data and message consents. Apart
 * from saving a device id, they are wrapped in `requiresLogin`, which hands the customer to the
 * handler. Handlers that change something write into that object directly instead of returning a
 * new one.
 */
import type { Customer, Profile } from '../customers.ts';
import type { Call, Operations } from '../operator.ts';
import { requiresLogin } from './requires-login.ts';

/**
 * Switches a setting that already exists; an unknown name is refused rather than added. Only the
 * exact string "true" turns it on, so "1" or a missing value turns it off.
 */
function addParameter(customer: Customer, { query }: Call) {
  const { parameterName: name, parameterValue } = query;
  if (!(name in customer.customizations)) return { success: false };
  customer.customizations[name as keyof Customer['customizations']] = parameterValue === 'true';
  return { success: true };
}

const personalData = requiresLogin(({ username, profile }) => ({ NombreUsuario: username, ...profile }));

/** The fields that the customer can change. His name, e-mail address and phone number are fixed. */
const editableFields = ['Direccion', 'CodigoPostal', 'Profesion', 'Otra', 'PersonPrp'] as const;

/** Updates the personal data. A form sends every value as a string, so booleans are converted. */
const updateData = requiresLogin(({ profile }, { body }) => {
  const sent = body as Partial<Record<keyof Profile, string | boolean>>;
  // A field that was not sent keeps its value, but an empty string is a change and clears it.
  const changes = editableFields.filter((name) => sent[name] !== undefined).map((name) => [name, sent[name]]);
  Object.assign(profile, Object.fromEntries(changes));
  // Works for a stored boolean as well as for a string: false and "false" both end as false, where
  // a plain truth test would turn "false" into true.
  profile.PersonPrp = String(profile.PersonPrp) === 'true';
  return { status: 'ok' };
});

/**
 * The request capitalises the names, so `allowSendSMS` is read from `AllowSendSMS`. A missing name
 * counts like null, while false is stored. Unknown names are ignored.
 */
function updateCommunications({ communications }: Customer, { body }: Call) {
  const sent = body as Record<string, boolean | null>;
  // Null means "no change".
  for (const name of Object.keys(communications) as (keyof typeof communications)[])
    communications[name] = sent[name[0].toUpperCase() + name.slice(1)] ?? communications[name];
  return { status: 0 };
}

/**
 * Also clears the flag that `home/index` returns as `elegible`.
 */
function allowMessages(customer: Customer) {
  Object.assign(customer.communications, { allowSendSMS: true, allowSendEmail: true });
  customer.activeSmsEmail = false;
  return { success: true };
}

export const account: Operations = {
  'GET /CheckReceiveMailMvc/Customization/GetParameters': requiresLogin(({ customizations }) => ({
    success: true,
    customizations,
  })),
  'POST /CheckReceiveMailMvc/Customization/AddParameter': requiresLogin(addParameter),

  'GET /UserServiceApi/player/GetUserData': personalData,
  'GET /tvexonline/account/getuserdata': personalData,
  'POST /UserServiceApi/player/UpdateData': updateData,
  'POST /tvexonline/account/UpdateData': updateData,
  'GET /UserServiceApi/player/GetJobTitleFromPlayer': requiresLogin(({ profile }) => ({
    success: true,
    jobTitle: profile.Profesion || 'false',
  })),

  'GET /UserServiceApi/GetNotificationsAllowed': requiresLogin(({ communications }) => ({
    status: 0,
    result: communications,
  })),
  'POST /UserServiceApi/UpdateNotificationsAllowed': requiresLogin(updateCommunications),
  'GET /CheckReceiveMailMvc/home/index': requiresLogin(({ activeSmsEmail }) => ({
    elegible: activeSmsEmail,
  })),
  'GET /CheckReceiveMailMvc/home/SetReceive': requiresLogin(allowMessages),
  'GET /tvexonline/NativeApps/SaveDeviceId': () => ({ success: true }),
};
