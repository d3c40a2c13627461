import type { Texts } from './language.ts';

/** The texts of the older deposit pages. */
export const deposits = {
  // Titles
  tDepOnl: ['Depósito online', 'Online deposit'],
  tDepLoc: ['Depósito en un local', 'Deposit in a shop'],
  tPaySafe: ['Pago seguro', 'Secure payment'],
  uPDep: ['Historial de depósitos', 'Deposit history'],
  uPCob: ['Historial de cobros', 'Withdrawal history'],

  // A deposit
  Changepaymentmethod: ['Elegir otro método de pago', 'Choose another payment method'],
  enterAmount: ['Importe', 'Amount'],
  rCoNumberDocument: ['Número de documento', 'Document number'],
  depositOkRefer: [
    'Tu depósito ha llegado a tu saldo. N.º de transacción: ',
    'Your deposit has reached your balance. Transaction no.: ',
  ],
  textCancelCobOnDepKO: [
    'Puedes intentarlo de nuevo o elegir otro método de pago.',
    'You can try again or choose another payment method.',
  ],
  v2_SpeiInfoTx0: [
    'Haz la transferencia <b>desde una cuenta a tu nombre</b> y por el importe exacto que has elegido.',
    'Make the transfer <b>from an account in your name</b> and for the exact amount you have chosen.',
  ],

  // Instructions for some payment methods
  v2_OxxoInfoTx1: ['Elige el importe y pulsa Continuar.', 'Choose the amount and press Continue.'],
  v2_OxxoInfoTx2: [
    'Imprime el código o guarda una captura de la pantalla.',
    'Print the code or take a screenshot.',
  ],
  v2_OxxoInfoTx3: [
    'Ve a cualquier tienda OXXO y enséñalo en la caja.',
    'Go to any OXXO shop and show it at the till.',
  ],
  v2_OxxoInfoTx4: ['Paga en efectivo y guarda el recibo.', 'Pay in cash and keep the receipt.'],
  v2_OxxoInfoTx5: [
    'El dinero llega a tu saldo en unos minutos.',
    'The money reaches your balance within a few minutes.',
  ],
  v2_SpeiInfoTx1: ['Elige el importe y pulsa Continuar.', 'Choose the amount and press Continue.'],
  v2_SpeiInfoTx2: [
    'Entra en la banca en línea de tu banco y haz una transferencia SPEI con los datos que te damos.',
    'Log in to the online banking of your bank and make a SPEI transfer with the details we give you.',
  ],
  v2_SpeiInfoTx3: [
    'El dinero llega a tu saldo en cuanto tu banco la envía.',
    'The money reaches your balance as soon as your bank sends it.',
  ],
  v2_PaynetInfoTx0: ['Paga en efectivo en una tienda', 'Pay in cash in a shop'],
  v2_PaynetInfoTx1: ['Elige el importe y pulsa Continuar.', 'Choose the amount and press Continue.'],
  v2_PaynetTx2: [
    'Enseña el <b>código de barras</b> o la referencia en la caja de la tienda.',
    'Show the <b>barcode</b> or the reference at the till.',
  ],
  v2_PaynetInfoTx3: [
    'Paga y guarda el recibo: el dinero llega a tu saldo <b>en unos minutos</b>.',
    'Pay and keep the receipt: the money reaches your balance <b>within a few minutes</b>.',
  ],
  v2_PaynetInfoTx4: ['Buscar una tienda', 'Find a shop'],
  v2_TeleingresoInfoTx0: ['Paga en efectivo con un código', 'Pay in cash with a code'],
  v2_TeleingresoInfoTx1: ['Elige el importe y pulsa Continuar.', 'Choose the amount and press Continue.'],
  v2_TeleingresoInfoTx2: [
    'Lleva el <b>código</b> a un punto de pago.',
    'Take the <b>code</b> to a payment point.',
  ],
  v2_TeleingresoInfoTx3: [
    'Paga el <b>importe exacto</b> antes de la fecha que se indica.',
    'Pay the <b>exact amount</b> before the date shown.',
  ],

  // The histories
  dCDate: ['Fecha', 'Date'],
  approved: ['Aprobados', 'Approved'],
  m_menu_noDepHistory: ['No hay depósitos en este periodo', 'There are no deposits in this period'],
  m_menu_noCobHistory: ['No hay cobros en este periodo', 'There are no withdrawals in this period'],
  v2_errorTicket: [
    'Ahora no podemos mostrar este recibo. Inténtalo de nuevo más tarde.',
    'We cannot show this receipt right now. Please try again later.',
  ],

  // The prize of a ticket from a shop
  TickNoExit: ['Boleto desconocido', 'Unknown ticket'],
  TickNoExittxt: [
    'No hemos encontrado ningún boleto con ese número.',
    'We could not find a ticket with that number.',
  ],
  tDepTickNoPrem2: ['Boleto sin premio', 'Not a winning ticket'],
  tDepTickNoPremtxt2: [
    'Este boleto no tiene ningún premio que ingresar.',
    'This ticket has no winnings to pay in.',
  ],
  tfailticketopen: [
    'Las apuestas de este boleto todavía no han terminado.',
    'The bets on this ticket have not been settled yet.',
  ],
} satisfies Texts;
