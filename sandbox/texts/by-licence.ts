import type { Texts } from './language.ts';

/** Texts that differ in a licence, in every language. */
export const byLicence: Readonly<Record<string, Texts>> = {
  madrid: {
    textHistLicen: [
      'Apuestas sujetas a la normativa de juego de la Comunidad de Madrid.',
      'Bets subject to the gambling rules of the Region of Madrid.',
    ],
  },

  mexico: {
    error_mvlRule: ['Escribe un móvil de 10 cifras.', 'Enter a 10-digit mobile number.'],
    TCobEjIban: [
      'Tu CLABE tiene 18 cifras. La encuentras en tu estado de cuenta.',
      'Your CLABE has 18 digits. You will find it on your bank statement.',
    ],
    ticketapuestastxt03: [
      'Tu combinada paga más con cada selección que añades, a partir de tres. Cuentan los momios de -200 o más.',
      'Your accumulator pays more with every selection you add, from three upwards. Odds of -200 or more count.',
    ],
  },

  colombia: {
    TCobEjIban: [
      'Tiene al menos 6 cifras, sin letras. Lo encuentras en tus extractos.',
      'It has at least 6 digits, without letters. You will find it on your bank statements.',
    ],

    // The sign-up
    regpaso1: ['Tus datos', 'Your details'],
    regpaso2: ['Tu contacto', 'Contact'],
    regPersonalData: ['1. Datos personales', '1. Personal details'],
    rPaisNR: ['País de nacimiento', 'Country of birth'],
    pIMvl: ['Celular', 'Mobile number'],
    pIMvl2: ['Celular', 'Mobile number'],
    help_rNom: [
      'Escribe tu nombre como aparece en tu cédula.',
      'Enter your first name as it appears on your identity card.',
    ],
    help_rPreN1: [
      'Escribe tu primer apellido como aparece en tu cédula.',
      'Enter your first surname as it appears on your identity card.',
    ],
    help_pIAddress: [
      'Calle o carrera, número y apartamento de tu casa.',
      'Street, number and flat of your home.',
    ],
    help_loginPass: [
      'De 5 a 19 caracteres, con al menos una letra y un número.',
      '5 to 19 characters, with at least one letter and one number.',
    ],
    help_rCodB: [
      'Si te han dado un código en un punto de venta o en una promoción, escríbelo aquí.',
      'If you were given a code in a shop or with a promotion, enter it here.',
    ],
    error_form_cp_r: ['Elige tu código postal.', 'Choose your postcode.'],
    v2_movilObl: ['Falta el celular.', 'Enter your mobile number.'],
    error_mvlRule: ['Escribe un celular de 10 cifras.', 'Enter a 10-digit mobile number.'],
    error_checkTel: [
      'Ya hay una cuenta con este celular.',
      'There is already an account with this mobile number.',
    ],
    rCond1b: ['los términos y condiciones', 'the terms and conditions'],
    reg_tycemailNew: [
      'También acepto recibir ofertas por correo y SMS.',
      'I also agree to receive offers by email and text.',
    ],
  },

  panama: {
    error_mvlRule: ['Escribe un móvil de 8 cifras.', 'Enter an 8-digit mobile number.'],
    TCobEjIban: ['Lo encuentras en tus estados de cuenta.', 'You will find it on your bank statements.'],
  },
};
