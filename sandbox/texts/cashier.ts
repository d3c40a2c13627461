import type { Texts } from './language.ts';

/** The texts of deposits, withdrawals, their history and the required documents. */
export const cashier = {
  // The cashier and its sections
  tDepBig: ['Depósitos', 'Deposits'],
  tCob: ['Cobros', 'Withdrawals'],
  hTitle: ['Historial', 'History'],
  uPCDep: ['Depositar', 'Deposit'],
  uPCCob: ['Cobrar', 'Withdraw'],
  Attention: ['Atención', 'Please note'],
  tInf: ['Información', 'Information'],
  v2_phone: ['teléfono', 'phone number'],
  tCont: ['Continuar', 'Continue'],
  ifrFdbMinAmountAcceptBtn: ['Aceptar', 'OK'],
  confirm: ['Confirmar', 'Confirm'],
  rN: ['No', 'No'],
  rY: ['Sí', 'Yes'],

  // Amounts
  number_valid: [
    'Escribe un número válido, con dos decimales como máximo.',
    'Enter a valid number with no more than two decimals.',
  ],
  error_tar_cant_r: ['Escribe un importe.', 'Enter an amount.'],
  error_tar_cant_n: ['El importe tiene que ser un número.', 'The amount must be a number.'],
  minimumAmount: ['El importe mínimo es', 'The minimum amount is'],
  maximumAmount: ['El importe máximo es', 'The maximum amount is'],
  error_cob_cant_min20: ['El importe es inferior al mínimo.', 'The amount is below the minimum.'],
  error_dep_cant_min1: ['El importe mínimo es 1€.', 'The minimum amount is 1€.'],
  error_dep_cant_maxmoney: ['El importe máximo es 2.500€.', 'The maximum amount is 2.500€.'],
  error_dep_cant_maxmoney600: [
    'El importe tiene que ser inferior a 600€.',
    'The amount must be less than 600€.',
  ],
  error_dep_cant_rule2050: [
    'El cajero paga con billetes de 20 y 50€. Elige un importe que se pueda formar con ellos.',
    'The cash machine pays out 20€ and 50€ notes. Choose an amount that can be made up of these.',
  ],
  chargeTolvan01: [
    'No tienes saldo suficiente para este cobro.',
    'You do not have enough money for this withdrawal.',
  ],

  // Results of a deposit or a withdrawal
  depositOK: ['Depósito realizado', 'Deposit complete'],
  tDepOk: ['El dinero ya está en tu saldo.', 'The money is in your balance.'],
  depositKOtitle: ['Depósito no realizado', 'Deposit not completed'],
  depositKO: [
    'No hemos podido completar tu depósito. No se ha hecho ningún cargo.',
    'We could not complete your deposit. You have not been charged.',
  ],
  depositPaymentKo: [
    'Si el dinero ya ha salido de tu cuenta, volverá a ella en unos días.',
    'If the money has already left your account, it will return within a few days.',
  ],
  errorDeposit: [
    'No hemos podido empezar el depósito. Inténtalo de nuevo o elige otro método.',
    'We could not start the deposit. Please try again or choose another method.',
  ],
  chargeOKtxt01: ['Cobro solicitado', 'Withdrawal requested'],
  chargeOKtxt02: [
    'Te avisaremos cuando el dinero esté en camino.',
    'We will let you know when the money is on its way.',
  ],
  chargeKOtx01: ['Cobro no realizado', 'Withdrawal not completed'],
  chargeKO: [
    'No hemos podido completar tu cobro. El dinero sigue en tu saldo.',
    'We could not complete your withdrawal. The money is still in your balance.',
  ],
  chargepaymentKo: [
    'Puedes enviarnos tus documentos en la sección de',
    'You can send us your documents under',
  ],
  verifdocument02: ['verificación de documentos', 'document verification'],
  dCCount: ['Importe', 'Amount'],
  tIDTran: ['N.º de transacción:', 'Transaction no.:'],
  withdrawalrequest: ['Hemos recibido tu solicitud de cobro.', 'We have received your withdrawal request.'],
  enterapp: ['Entra en la aplicación de Tpaga para ver tu dinero.', 'Open the Tpaga app to see your money.'],
  writeus: [
    'Si no lo ves en unos minutos, escríbenos.',
    'If it has not arrived within a few minutes, write to us.',
  ],
  m_menu_noLater: [
    'Ahora no hemos podido hacerlo. Inténtalo de nuevo más tarde.',
    'We could not do that just now. Please try again later.',
  ],
  impCobro: ['Impuestos del cobro', 'Tax on your withdrawal'],

  // Codes for shops
  informationdepositlocal: ['Cómo depositar en un local', 'How to deposit in a shop'],
  informationchargelocal: ['Cómo cobrar en un local', 'How to withdraw in a shop'],
  clickHere: ['Ver locales', 'See shops'],
  tDepLoc0: ['Ve a uno de nuestros locales. ', 'Go to one of our shops. '],
  tDepLoc2: [
    'Enseña este código en el mostrador y di cuánto quieres depositar.',
    'Show this code at the counter and say how much you would like to deposit.',
  ],
  tDepLoc3: [
    'Paga en efectivo. El dinero llega a tu saldo al momento.',
    'Pay in cash. The money reaches your balance straight away.',
  ],
  tCobLoc1: [
    'El importe ya está reservado de tu saldo.',
    'The amount has already been set aside from your balance.',
  ],
  tCobLoc2: ['Ve a uno de nuestros locales.', 'Go to one of our shops.'],
  tCobLoc3: [
    'Enseña este código y tu documento de identidad en el mostrador.',
    'Show this code and your identity document at the counter.',
  ],
  tCobLoc4: ['Recibe tu dinero en efectivo.', 'Receive your money in cash.'],
  v2_tCobLoc2: ['Ve a una de nuestras sucursales.', 'Go to one of our shops.'],
  v2_tCobLoc3: [
    'El código vale para todo el importe que se muestra.',
    'The code is valid for the full amount shown.',
  ],
  delCod: ['Cancelar el código', 'Cancel the code'],
  chargeTolvan02: [
    'El código está cancelado y el dinero vuelve a estar en tu saldo.',
    'The code has been cancelled and the money is back in your balance.',
  ],

  // Vouchers and transfers
  paymentreference: ['Referencia de pago', 'Payment reference'],
  creditcardImport: ['Importe', 'Amount'],
  paymentlimit: ['Fecha límite de pago', 'Payment deadline'],
  v2_TeleingresoOKFC: ['Fecha de caducidad', 'Expiry date'],
  v2_TeleingresoOKBtn: ['Hacer otro depósito', 'Make another deposit'],
  v2_TeleingresoInfoTx4: [
    'Paga en efectivo en cualquier punto de pago. El dinero llega a tu saldo en unos minutos.',
    'Pay in cash at any payment point. The money reaches your balance within a few minutes.',
  ],
  v2_TeleingresoInfoTx401: ['Buscar un punto de pago', 'Find a payment point'],
  amountpaid: ['Importe que tienes que pagar', 'Amount to pay'],
  paycashbefore: ['Paga en efectivo antes del', 'Pay in cash before'],
  depTransf: ['Depósito por transferencia', 'Deposit by bank transfer'],
  depTransf01: [
    'Entra en la web o en la aplicación de tu banco.',
    'Go to the website or the app of your bank.',
  ],
  fb_txt_active02: ['Haz una transferencia con estos datos.', 'Make a transfer with these details.'],
  Important2: ['Importante:', 'Important:'],
  fb_txt_active0201: [
    'Escribe tu nombre de usuario en el concepto.',
    'Enter your username as the reference.',
  ],
  transferBank01: ['La cuenta tiene que estar a tu nombre.', 'The account must be in your name.'],
  fb_txt_active0203: ['N.º de cuenta:', 'Account no.:'],
  depTransf03: [
    'El dinero llega a tu saldo en uno o dos días laborables.',
    'The money reaches your balance in one or two working days.',
  ],
  depTransf03PA: [
    'El dinero llega a tu saldo en <b>uno o dos días laborables</b>. Guarda el comprobante.',
    'The money reaches your balance in <b>one or two working days</b>. Keep the receipt.',
  ],

  // Withdrawals: forms
  swift_bic: ['SWIFT / BIC', 'SWIFT / BIC'],
  swift_bichelp: [
    'Identifica a tu banco. Lo encuentras en su web y en tus extractos.',
    'This identifies your bank. You will find it on its website and on your statements.',
  ],
  TCobTit: ['Titular de la cuenta', 'Account holder'],
  TCobIban: ['Número de cuenta', 'Account number'],
  TCobEjIban: ['Por ejemplo: ES21 1465 0100 7220 3087 6293', 'For example: ES21 1465 0100 7220 3087 6293'],
  TCobTC: ['Tipo de cuenta', 'Type of account'],
  TCobTC01: ['Ahorros', 'Savings'],
  TCobTC02: ['Corriente', 'Current'],
  infoCobTransMx: [
    'Transferimos <b>todo tu saldo disponible</b> a tu cuenta CLABE, que tiene que estar a tu nombre.',
    'We transfer <b>your whole available balance</b> to your CLABE account, which must be in your name.',
  ],
  tKey: ['Clave de 4 cifras', '4-digit code'],
  v2_infoHalCash: [
    'Cobra en un cajero automático <b>sin tarjeta</b>. Ver condiciones',
    'Withdraw at a cash machine <b>without a card</b>. See conditions',
  ],
  v2_tHalCahsCond1: [
    'Con <b>HalCash</b> recibes tu dinero en un cajero automático, sin tarjeta:',
    'With <b>HalCash</b> you receive your money at a cash machine, without a card:',
  ],
  v2_tHalCahsCond2: ['Elige el importe y una clave de 4 cifras.', 'Choose the amount and a 4-digit code.'],
  v2_tHalCahsCond3: [
    'Recibirás un SMS con un <b>código</b> en tu teléfono móvil.',
    'You will receive a text with a <b>reference</b> on your mobile phone.',
  ],
  v2_tHalCahsCond4: [
    'Busca un cajero con el servicio <b>HalCash</b>.',
    'Find a cash machine that offers <b>HalCash</b>.',
  ],
  v2_tHalCahsCond5: [
    'Escribe allí el código, tu clave, tu teléfono y el importe.',
    'There, enter the reference, your code, your phone number and the amount.',
  ],
  v2_tHalCahsCond6: [
    'Cobra antes de <b>10 días</b>. Después, el dinero vuelve a tu saldo.',
    'Collect the money within <b>10 days</b>. After that, it goes back to your balance.',
  ],
  amountWithdraw: ['Escribe cuánto quieres cobrar.', 'Enter how much you would like to withdraw.'],
  moneyTPaga: [
    'El dinero llega a tu billetera Tpaga. Con ella puedes:',
    'The money goes to your Tpaga wallet. With it you can:',
  ],
  withdrawCash: ['Retirar efectivo', 'Withdraw cash'],
  paymentSP: ['Pagar servicios públicos', 'Pay household bills'],
  buyStores: ['Comprar en comercios', 'Pay in shops'],
  maxvaluewithdrawn: [
    'Puedes cobrar hasta $1.700.000 de una vez.',
    'You can withdraw up to $1.700.000 at a time.',
  ],
  phoneTolvan: [
    'Tu billetera tiene que usar el mismo número de móvil que tu cuenta.',
    'Your wallet must use the same mobile number as your account.',
  ],

  // Pending withdrawals
  textCancelCobOnDep: [
    'Antes de depositar tienes que cancelar tus cobros pendientes',
    'Before you deposit, you need to cancel your pending withdrawals',
  ],
  tCanCobT1: ['Cobro pendiente por', 'Pending withdrawal by'],
  tCanCobCam: ['Cancelar el cobro', 'Cancel the withdrawal'],
  m_knk_canCobKo: ['No hemos podido cancelar el cobro.', 'We could not cancel the withdrawal.'],
  typeextractotarnom: ['Tarjeta a tu nombre', 'Card in your name'],

  // History
  hDate: ['Fecha', 'Date'],
  tRef: ['Referencia', 'Reference'],
  tMet: ['Método', 'Method'],
  tCue: ['Cuenta', 'Account'],
  uPPExtractTip: ['Tipo', 'Type'],
  uPPExtractFec: ['Fecha', 'Date'],
  uPPExtractCan: ['Importe', 'Amount'],
  TolvanCardState: ['Estado', 'Status'],
  complet: ['Completados', 'Completed'],
  pending: ['Pendientes', 'Pending'],

  // Documents
  photosMovVer: ['Verifica tu identidad', 'Verify your identity'],
  veridoc_info: ['¿Por qué os hacen falta mis documentos?', 'Why do you need my documents?'],
  uploadFile: ['Subir una foto', 'Upload a photo'],
  OtherDoc: ['Otros Documentos', 'Other documents'],
  verificationMessage: [
    'Ahora no podemos recibir documentos por aquí. Envíanoslos por correo electrónico.',
    'We cannot receive documents here right now. Please send them to us by email.',
  ],
  verificationMessage2: ['Verificación de documentos', 'Document verification'],
  DocReceivedOK: [
    'Hemos recibido tu documento. Te avisaremos cuando lo hayamos revisado.',
    'We have received your document and will let you know when we have checked it.',
  ],
  cameraApp: [
    'Permite el uso de la cámara en los ajustes de tu teléfono.',
    'Allow the use of the camera in the settings of your phone.',
  ],
  cameraApp2: ['Cámara desactivada', 'Camera switched off'],
  V2_profesionRequest: [
    'Antes de enviar tus documentos, dinos cuál es tu profesión.',
    'Before you send your documents, please tell us your occupation.',
  ],
  tContDesktop: ['Continuar en este equipo', 'Continue on this computer'],
  documentVerificationtxt01: [
    'Con él comprobamos que la cuenta es tuya. Tenlo a mano: con la cámara de un teléfono la foto sale mejor.',
    'We use it to check that the account is yours. Have it to hand: the photo comes out better with a phone camera.',
  ],
  documentVerificationtxt02: ['Prepara tu documento', 'Get your document ready'],
  documentVerificationtxt03: [
    'Con él comprobamos que la cuenta es tuya. Tenlo a mano y permite que el navegador use la cámara.',
    'We use it to check that the account is yours. Have it to hand and allow the browser to use the camera.',
  ],
  documentVerificationtxt04: [
    'Con él comprobamos que la cuenta es tuya. Tenlo a mano y permite que la aplicación use la cámara.',
    'We use it to check that the account is yours. Have it to hand and allow the app to use the camera.',
  ],
} satisfies Texts;
