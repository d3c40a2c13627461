/*
 * Converts the sign-up form into the flat set of values that goes to the server, without changing
 * or checking the form. The customer's own names are trimmed, and the three parts of each date are
 * joined with hyphens. The citizen check decides which of the fields that only one group fills in
 * are passed on.
 */
import type { Values } from '../core/http/server-request';
import { ColombianForm, isCitizen } from './colombian-rules';

/** The registration in the format of the Colombian server. */
export function colombianRegistrationOf(form: ColombianForm, isMobile: boolean): Values {
  // Whatever a foreigner once entered as PlaceBirth, or a citizen as expiry date, is replaced by
  // an empty string.
  const citizen = isCitizen(form);
  // Date parts are not padded here: '1990', '4' and '5' would become 1990-4-5.
  return {
    genero: form.gender === 'man' ? 'Hombre' : 'Mujer',
    documentType: citizen ? 'ciudadania' : 'extranjeria',
    documentId: form.NumberDocument,
    name: form.name.trim(),
    lastName: form.surname.trim(),
    lastName2: form.surname2.trim(),
    birthDate: `${form.year}-${form.month}-${form.day}`,
    placeBirth: citizen ? form.PlaceBirth : '',
    documentDate: `${form.yearDD}-${form.monthDD}-${form.dayDD}`,
    documentPlace: form.ExpeditionPlace,
    expirationDate: citizen ? '' : `${form.yearED}-${form.monthED}-${form.dayED}`,
    countryBirth: citizen ? 'COLOMBIA' : form.country,
    nationality: form.nationality,
    department: form.Departament,
    municipality: form.Municipality,
    adress: form.address,
    postalCode: form.zipCode,
    email: form.email,
    cellPhone: form.phone,
    landLinePhone: '',
    customerId: '',
    login: form.username,
    interdiction: false,
    dayLimit: form.dayLimit,
    weekLimit: form.weekLimit,
    monthLimit: form.monthLimit,
    documentValidation: false,
    password: form.password,
    voucher: form.promoCode,
    preferredPayment: form.payment,
    cardnumber: form.cardnumber,
    pin: form.pin,
    job: form.job,
    smsAccept: true,
    emailAccept: true,
    device: isMobile ? 'Tactil' : 'PC',
    origen: 'Web',
  };
}
