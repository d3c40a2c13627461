import type { Texts } from './language.ts';

/** The texts of the older withdrawal pages. */
export const withdrawals = {
  // Titles
  tCobOnl: ['Cobro online', 'Online withdrawal'],
  tCobLoc: ['Cobro en un local', 'Withdraw in a shop'],
  tCanCobTitle: ['Cancelar cobros', 'Cancel withdrawals'],

  // A withdrawal
  Changechargemethod: ['Elegir otro método de cobro', 'Choose another withdrawal method'],
  noPaymentPaypal: [
    'Ahora no puedes cobrar con PayPal. Elige otro método.',
    'You cannot withdraw with PayPal right now. Please choose another method.',
  ],
  errorTransBank: [
    'Ahora no puedes cobrar en tu banco. Si ya has pedido un cobro, espera a que llegue.',
    'You cannot withdraw to your bank right now. If you have already requested a withdrawal, please wait until it arrives.',
  ],
  notransferMx01: ['Ahora puedes retirar ', 'You can withdraw '],
  notransferMx02: [' y el importe mínimo es ', ' right now, and the minimum amount is '],
  chargetextCancelCobKO1: [
    'Puedes elegir otro método de cobro:',
    'You can choose another withdrawal method:',
  ],
  m_menu_noOnlineCob: ['No tienes cobros pendientes', 'You have no pending withdrawals'],

  // Errors in a bank account number
  error_ibanRule: ['Este número de cuenta no es válido.', 'This account number is not valid.'],
  max18caracter: ['La cuenta CLABE tiene 18 cifras.', 'A CLABE account number has 18 digits.'],
  numcharacters: ['Escribe al menos 6 cifras, sin letras.', 'Enter at least 6 digits, without letters.'],
  error_pincodeRule: ['La clave tiene 4 cifras.', 'The code has 4 digits.'],
} satisfies Texts;
