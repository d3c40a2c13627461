import { isCardNumber } from '../card/card-numbers';
import type { Rule, Rules } from '../ui/forms/form-rules';
import {
  between,
  birthDateRules,
  dateRules,
  emailRules,
  isNoForeignPhone,
  isNoName,
  isNot,
  needed,
  repetitionRules,
  usernameRules,
} from './common-rules';

export const emptyColombianForm = {
  gender: 'man',
  name: '',
  surname: '',
  surname2: '',
  day: '',
  month: '',
  year: '',
  /** "0" for a citizen, "1" for a foreigner. */
  fromColombia: '0',
  nationality: 'Colombiano',
  PlaceBirth: '',
  country: '',
  NumberDocument: '',
  ExpeditionPlace: '',
  /** When the document was issued. */
  dayDD: '',
  monthDD: '',
  yearDD: '',
  /** When it expires. */
  dayED: '',
  monthED: '',
  yearED: '',
  Departament: '',
  Municipality: '',
  zipCode: '',
  address: '',
  phone: '',
  email: '',
  job: '',
  dayLimit: '20000000',
  weekLimit: '140000000',
  monthLimit: '600000000',
  payment: '754310004',
  username: '',
  password: '',
  repassword: '',
  promoCode: '',
  cardnumber: '',
  pin: '',
  edad: false,
};
export type ColombianForm = typeof emptyColombianForm;

export const isCitizen = ({ fromColombia }: Pick<ColombianForm, 'fromColombia'>) => fromColombia === '0';

const freeText: readonly Rule<object>[] = [
  needed('error_form_requiered'),
  ...between(2, 'error_form_min2car', 255, 'error_format'),
  ['pattern', 'error_format', isNot(/^\S.*\S$/s)],
];

const limit: readonly Rule<object>[] = [
  needed('error_form_requiered'),
  ['validFormat', 'error_dayLimit', (amount) => !(parseInt(amount, 10) < 800_000_000)],
];

/** Of what is wrong with a password the customer reads one thing at a time, the first. */
const passwordRules: readonly Rule<object>[] = (
  [
    needed('v2_contraObl'),
    ['noMay', 'La contraseña debe incluir una letra', isNot(/[a-zñ]/i)],
    ['noNum', 'v2_errorContra1', isNot(/\d/)],
    ['tooShort', 'La contraseña debe tener al menos 5 caracteres', ({ length }) => length < 5],
    ['tooLong', 'error_form_max20', ({ length }) => length >= 20],
  ] satisfies Rule<object>[]
).map(([kind, message, isBroken], index, all) => {
  const earlier = all.slice(0, index);
  return [
    kind,
    message,
    (value, form) => isBroken(value, form) && !earlier.some(([, , isWorse]) => isWorse(value, form)),
  ];
});

export const colombianRules: Rules<ColombianForm> = {
  ...birthDateRules,
  ...dateRules(['dayDD', 'monthDD', 'yearDD'], (issued) => issued <= new Date()),
  ...dateRules(['dayED', 'monthED', 'yearED'], (expires) => expires >= new Date()),
  gender: [needed('v2_errorSex')],
  name: [
    needed('v2_nameObl'),
    ...between(2, 'error_form_min2', 50, 'error_form_max50'),
    ['pattern', 'error_format', isNoName],
  ],
  surname: [
    needed('v2_apeObl'),
    ...between(2, 'error_form_ape_min2', 50, 'error_form_ape_max50'),
    ['pattern', 'error_format', isNoName],
  ],
  surname2: [
    ...between(2, 'error_form_ape_min2', 50, 'error_form_ape_max50'),
    ['pattern', 'error_format', isNoName],
  ],
  nationality: [
    needed('error_form_requiered'),
    ['noValid', 'regConotColomb', (nationality, form) => isCitizen(form) !== (nationality === 'Colombiano')],
  ],
  PlaceBirth: [needed('error_form_requiered')],
  country: [needed('error_form_requiered')],
  NumberDocument: [
    needed('error_form_requiered'),
    [
      'validFormat',
      'error_format',
      (number, form) => !/^\d{4,11}$/.test(number) && (isCitizen(form) || !/^[a-z]\d{3,11}$/i.test(number)),
    ],
  ],
  ExpeditionPlace: freeText,
  Departament: [needed('error_form_requiered')],
  Municipality: [needed('error_form_requiered')],
  zipCode: [needed('error_form_cp_r')],
  address: freeText,
  phone: [
    needed('v2_movilObl'),
    [
      'validFormat',
      'error_mvlRule',
      (phone, form) => (isCitizen(form) ? !/^\d{10}$/.test(phone) : isNoForeignPhone(phone)),
    ],
  ],
  email: emailRules,
  job: freeText,
  dayLimit: limit,
  weekLimit: limit,
  monthLimit: limit,
  username: usernameRules,
  password: passwordRules,
  repassword: repetitionRules,
  cardnumber: [
    needed('error_form_requiered'),
    ['valid', 'GetCardChecknumKO', (number) => !isCardNumber(number)],
  ],
  pin: [
    needed('v2_pinObl'),
    ['pattern', 'v2_pinNum', isNot(/^\d*$/)],
    ...between(4, 'v2_pinNum1', 4, 'v2_pinNum1'),
  ],
};
