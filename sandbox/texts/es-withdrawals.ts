/** The Spanish texts of the older pages on which customers withdraw. */
export const withdrawals: Record<string, string> = {
  // Their titles
  tCobOnl: 'Cobro online',
  tCobLoc: 'Cobro en un local',
  tCanCobTitle: 'Cancelar cobros',

  // A withdrawal
  Changechargemethod: 'Elegir otro método de cobro',
  noPaymentPaypal: 'Ahora no puedes cobrar con PayPal. Elige otro método.',
  errorTransBank: 'Ahora no puedes cobrar en tu banco. Si ya has pedido un cobro, espera a que llegue.',
  notransferMx01: 'Ahora puedes retirar ',
  notransferMx02: ' y el importe mínimo es ',
  chargetextCancelCobKO1: 'Puedes elegir otro método de cobro:',
  m_menu_noOnlineCob: 'No tienes cobros pendientes',

  // What is wrong with an account
  error_ibanRule: 'Este número de cuenta no es válido.',
  max18caracter: 'La cuenta CLABE tiene 18 cifras.',
  numcharacters: 'Escribe al menos 6 cifras, sin letras.',
  error_pincodeRule: 'La clave tiene 4 cifras.',
};
