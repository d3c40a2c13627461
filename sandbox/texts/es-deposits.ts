/** The Spanish texts of the older pages on which customers deposit. */
export const deposits: Record<string, string> = {
  // Their titles
  tDepOnl: 'Depósito online',
  tDepLoc: 'Depósito en un local',
  tPaySafe: 'Pago seguro',
  uPDep: 'Historial de depósitos',
  uPCob: 'Historial de cobros',

  // A deposit
  Changepaymentmethod: 'Elegir otro método de pago',
  enterAmount: 'Importe',
  rCoNumberDocument: 'Número de documento',
  depositOkRefer: 'Tu depósito ha llegado a tu saldo. N.º de transacción: ',
  textCancelCobOnDepKO: 'Puedes intentarlo de nuevo o elegir otro método de pago.',
  v2_SpeiInfoTx0:
    'Haz la transferencia <b>desde una cuenta a tu nombre</b> y por el importe exacto que has elegido.',

  // How to pay by some methods
  v2_OxxoInfoTx1: 'Elige el importe y pulsa Continuar.',
  v2_OxxoInfoTx2: 'Imprime el código o guarda una captura de la pantalla.',
  v2_OxxoInfoTx3: 'Ve a cualquier tienda OXXO y enséñalo en la caja.',
  v2_OxxoInfoTx4: 'Paga en efectivo y guarda el recibo.',
  v2_OxxoInfoTx5: 'El dinero llega a tu saldo en unos minutos.',
  v2_SpeiInfoTx1: 'Elige el importe y pulsa Continuar.',
  v2_SpeiInfoTx2:
    'Entra en la banca en línea de tu banco y haz una transferencia SPEI con los datos que te damos.',
  v2_SpeiInfoTx3: 'El dinero llega a tu saldo en cuanto tu banco la envía.',
  v2_PaynetInfoTx0: 'Paga en efectivo en una tienda',
  v2_PaynetInfoTx1: 'Elige el importe y pulsa Continuar.',
  v2_PaynetTx2: 'Enseña el <b>código de barras</b> o la referencia en la caja de la tienda.',
  v2_PaynetInfoTx3: 'Paga y guarda el recibo: el dinero llega a tu saldo <b>en unos minutos</b>.',
  v2_PaynetInfoTx4: 'Buscar una tienda',
  v2_TeleingresoInfoTx0: 'Paga en efectivo con un código',
  v2_TeleingresoInfoTx1: 'Elige el importe y pulsa Continuar.',
  v2_TeleingresoInfoTx2: 'Lleva el <b>código</b> a un punto de pago.',
  v2_TeleingresoInfoTx3: 'Paga el <b>importe exacto</b> antes de la fecha que se indica.',

  // The histories
  dCDate: 'Fecha',
  approved: 'Aprobados',
  m_menu_noDepHistory: 'No hay depósitos en este periodo',
  m_menu_noCobHistory: 'No hay cobros en este periodo',
  v2_errorTicket: 'Ahora no podemos mostrar este recibo. Inténtalo de nuevo más tarde.',

  // The prize of a ticket from a shop
  TickNoExit: 'Boleto desconocido',
  TickNoExittxt: 'No hemos encontrado ningún boleto con ese número.',
  tDepTickNoPrem2: 'Boleto sin premio',
  tDepTickNoPremtxt2: 'Este boleto no tiene ningún premio que ingresar.',
  tfailticketopen: 'Las apuestas de este boleto todavía no han terminado.',
};
