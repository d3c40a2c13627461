/*
 * Opens accounts from two sign-up forms and answers the checks that surround them. Both forms
 * translate their own field names into a profile and pass it to openAccount, which tests for
 * duplicates, adds the customer to world.customers and logs the session in. The form handlers then
 * take the new customer from the session to add what openAccount doesn't know, such as mail
 * consent, limits or a shop card. Friend codes are derived from customer ids, so they need no
 * storage.
 */
import { newCard } from '../cashier/loyalty-card.ts';
import { newCustomer } from '../customers.ts';
import type { Customer, Profile } from '../customers.ts';
import type { Call, Operations } from '../operator.ts';
import { serverDate } from '../server-date.ts';
import { requiresLogin } from './requires-login.ts';

/** The values that must be unique, by the field names of the sign-up forms. */
const unique: Record<string, (customer: Customer) => string> = {
  // The keys serve both openAccount and the field parameter of CheckDataAvailability, so renaming
  // one affects both.
  USUARIO: ({ username }) => username,
  TELEFONO: ({ profile }) => profile.NumMovil,
  CORREO: ({ profile }) => profile.Direccion_Correo,
  NIF: ({ profile }) => profile.NIF,
};

function isTaken({ world }: Call, field: string, value = ''): boolean {
  // Ignores case on both sides. A field that isn't in unique yields undefined, which equals no
  // text, so it is reported as available.
  return world.customers.some((customer) => unique[field]?.(customer).toLowerCase() === value.toLowerCase());
}

/** Opens an account and logs the customer in. Returns false when a value is missing or already in use. */
export function openAccount(
  call: Call,
  username: string,
  password: string,
  profile: Partial<Profile>,
): boolean {
  const { world, session } = call;
  // All the tests run before anything is written, so a refused sign-up leaves the customers and
  // the session unchanged.
  const taken =
    isTaken(call, 'USUARIO', username) ||
    isTaken(call, 'CORREO', profile.Direccion_Correo) ||
    isTaken(call, 'TELEFONO', profile.NumMovil) ||
    isTaken(call, 'NIF', profile.NIF);
  if (!username || !password || taken) return false;
  // One above the highest id in use: 1001 and 1004 give 1005. This needs at least one existing
  // customer, since Math.max without arguments is -Infinity.
  const id = Math.max(...world.customers.map(({ idWYB }) => idWYB)) + 1;
  // The name is stored in lower case, while the password stays as typed.
  const customer = newCustomer(username.toLowerCase(), id, world.licence, world.now(), {
    password,
    balance: 0,
    lastPassword: world.now(),
    lastLogin: world.now(),
    movements: [],
    profile: { ...profile, VerifiDocumental: false },
  });
  world.customers.push(customer);
  // The session holds the same object that was added to the list, so later changes through the
  // session show up in world.customers too.
  session.customer = customer;
  session.startedAt = world.now();
  return true;
}

type Form = Record<string, string>;
/**
 * Accepts both the boolean true and the text 'true', and treats everything else, including a
 * missing field, as false.
 */
const isTrue = (value: unknown) => String(value) === 'true';

/** The kinds of documents of customers who live abroad, by the codes of the sign-up form. */
const foreignDocuments: Record<string, string> = {
  754310000: 'DocumentoIdentidad',
  754310001: 'PermisoConducir',
  754310002: 'Pasaporte',
  754310004: 'SeguridadSocial',
};

function register(call: Call) {
  const form = call.body as Form;
  // A document type that isn't in foreignDocuments becomes ResidenteDNI. The number is read from
  // NIF and, if that field is absent, from NumeroDocumento.
  const opened = openAccount(call, form.NombreUsuario, form.Password, {
    Nombre: form.Nombre,
    PrimerApellido: form.PrimerApellido,
    SegundoApellido: form.SegundoApellido ?? '',
    TipoDocumento: foreignDocuments[form.TipoDocumento] ?? 'ResidenteDNI',
    NIF: form.NIF ?? form.NumeroDocumento,
    NumMovil: form.NumMovil,
    Direccion: form.Direccion,
    Direccion_Correo: form.Direccion_Correo,
    CodigoPostal: form.CodigoPostal,
    FechaNacimiento: serverDate(Date.parse(form.FechaNacimiento_YYYYMMDD)),
  });
  const { customer } = call.session;
  // The session may still hold a customer from an earlier login after a failed sign-up, so the
  // customer alone doesn't prove success; opened has to be tested as well.
  if (!opened || !customer) return { status: 'ko', errCode: 2206 };
  // Changes the two consents in place and keeps the customer's other communication settings.
  Object.assign(customer.communications, {
    allowSendSMS: isTrue(form.AceptaSMSPromo_Y_N),
    allowSendEmail: isTrue(form.AceptaEmailPromo_Y_N),
  });
  return { status: 'OK' };
}

/** The PIN of all cards from Colombian shops. */
const shopPin = '1234';

function registerColombia(call: Call) {
  const form = call.body as Form;
  // Comes before openAccount so that a wrong PIN doesn't leave an account behind. Without a card
  // number the PIN is ignored.
  if (form.cardnumber && form.pin !== shopPin)
    return { success: false, Message: 'El PIN no es el de tu tarjeta.' };
  const opened = openAccount(call, form.login, form.password, {
    Nombre: form.name,
    PrimerApellido: form.lastName,
    SegundoApellido: form.lastName2,
    NIF: form.documentId,
    NumMovil: form.cellPhone,
    Direccion: form.adress,
    Direccion_Correo: form.email,
    CodigoPostal: form.postalCode,
    FechaNacimiento: serverDate(Date.parse(form.birthDate)),
  });
  const { customer } = call.session;
  if (!opened || !customer) return { success: false, Message: 'Ya existe una cuenta con estos datos.' };
  // The fields arrive as text. Passing parseFloat straight to map works because it ignores the
  // index that map adds, which parseInt would take as a radix.
  const [day, week, month] = [form.dayLimit, form.weekLimit, form.monthLimit].map(parseFloat);
  customer.limits = { day, week, month };
  // The card is added last, since it belongs to the customer that openAccount has just created.
  if (form.cardnumber) customer.card = newCard(form.cardnumber, form.pin, call.world.now());
  return { success: true };
}

/**
 * Gettable splits these at the commas and uses the position as key, so Alemania is 0 and Andorra
 * 1. Inserting a name shifts the keys after it.
 */
const tables: Record<string, string> = {
  TLV_OL_PAIS:
    'Alemania,Andorra,Argentina,Bélgica,Bolivia,Brasil,Chile,China,Colombia,Ecuador,España,Francia,Italia,Marruecos,México,Panamá,Perú,Polonia,Portugal,Reino Unido,Rumanía,Suiza,Uruguay,Venezuela',
  TLV_OL_NACIONALIDAD:
    'Alemán,Andorrano,Argentino,Belga,Boliviano,Brasileño,Chileno,Chino,Colombiano,Ecuatoriano,Español,Francés,Italiano,Marroquí,Mexicano,Panameño,Peruano,Polaco,Portugués,Británico,Rumano,Suizo,Uruguayo,Venezolano',
};

/**
 * VerifyCode converts the customer's input to upper case before the search, so amigo matches;
 * entries must therefore be in upper case.
 */
const promotionCodes = ['BIENVENIDA', 'AMIGO', 'TOLVAN10'];

/** The code with which a customer invites friends. */
const friendCode = ({ idWYB }: Customer) => `AM${idWYB}`;
/**
 * Builds each customer's code and compares it exactly, case included: AM1001 finds the customer
 * whose idWYB is 1001. No match gives undefined, which the friend operations report as success:
 * false.
 */
const invitingFriend = ({ world, query }: Call) =>
  world.customers.find((customer) => friendCode(customer) === query.friendId);

export const registration: Operations = {
  'GET /tvexonline/Account/CheckDataAvailability': (call) => ({
    status: isTaken(call, call.query.field, call.query.value) ? 'ko' : 'ok',
  }),
  'POST /tvexonline/account/registersiebel': register,
  'POST /tvexonline/colombia/RegisterUser': registerColombia,
  'GET /tvexonline/Account/VerifyCode': ({ query }) =>
    promotionCodes.includes(query.code?.toUpperCase()) ? { status: 'ok' } : { status: 'ko', errCode: 2010 },
  'GET /tvexonline/masterdata/gettable': ({ query }) =>
    Object.fromEntries((tables[query.table] ?? '').split(',').map((name, index) => [index, name])),
  'GET /CheckReceiveMailMvc/home/ChangeSignupPromo': requiresLogin(() => ({ success: true })),
  'GET /UserServiceApi/presignup': ({ query }) =>
    query.id === '1001'
      ? {
          name: 'Clara',
          surname: 'Mirasol',
          email: 'clara@correo.example',
          mobile: '600112233',
          birthDate: '1992-04-17',
        }
      : undefined,

  'GET /checkreceivemailmvc/Home/GetFriendId': requiresLogin((customer) => ({
    friendId: friendCode(customer),
  })),
  'GET /checkreceivemailmvc/Home/FindFriendByID': (call) => ({ success: invitingFriend(call) !== undefined }),
  'GET /checkreceivemailmvc/Home/SetFriendship': (call) => ({ success: invitingFriend(call) !== undefined }),
};
