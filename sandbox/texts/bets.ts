import type { Texts } from './language.ts';

/** The texts of the customer's bets and of the tickets from shops. */
export const bets = {
  // The history
  hStade: ['Estado', 'Status'],
  histapfecha: ['Periodo', 'Period'],
  histaptodas: ['Todas', 'All'],
  histapabiertas: ['Abiertas', 'Open'],
  histapganadas: ['Ganadas', 'Won'],
  histapperdidas: ['Perdidas', 'Lost'],
  histapcobrada: ['Cobradas', 'Cashed out'],
  histapotras: ['Otras', 'Other'],
  histapu90d: ['Últimos 90 días', 'Last 90 days'],
  histapu15d: ['Últimos 15 días', 'Last 15 days'],
  histapu7d: ['Últimos 7 días', 'Last 7 days'],
  histapu2d: ['Últimos 2 días', 'Last 2 days'],
  noBet: ['No hay apuestas', 'No bets'],
  noBetMsg: ['Prueba con otro estado o con un periodo más largo.', 'Try another status or a longer period.'],
  accessDirectly: ['También puedes ir directamente', 'You can also go there directly'],
  cancel: ['Cancelada', 'Cancelled'],

  // One bet
  betDetails: ['Ver la apuesta', 'See the bet'],
  tImp: ['Importe', 'Amount'],
  bolC: ['Cuota', 'Odds'],
  compapuestaP1: ['Importe apostado', 'Stake'],
  compapuestaP2: ['Posibles ganancias', 'Potential returns'],
  v2_mejTuPremSinmej: ['Ganancias sin la mejora', 'Returns without the boost'],
  v2_mejTuPremConmej: ['Posibles ganancias con la mejora', 'Potential returns with the boost'],
  hDetailsApu: ['Apostado el', 'Placed on'],
  v2_motCancel: ['Motivo de la cancelación', 'Reason for the cancellation'],
  tMacthRes: ['Selecciones', 'Selections'],
  isBank: ['Selección fija', 'Banker'],
  textHistLicen: [
    'Apuestas sujetas a la normativa de juego vigente.',
    'Bets subject to the gambling rules in force.',
  ],
  textBetLicenNac: [
    'Apuestas de contrapartida con licencia de la Dirección General de Ordenación del Juego',
    'Fixed-odds betting licensed by the Dirección General de Ordenación del Juego',
  ],
  testBootomTicket: [
    'Juego prohibido a menores de 18 años. Juega con responsabilidad.',
    'Gambling is prohibited for under-18s. Please gamble responsibly.',
  ],

  // Early cash-out
  Cobrarya: ['Cobrar ya', 'Cash out'],
  Cobraryabtn: ['¡Cobrar ya', 'Cash out'],
  CloseBet: ['Cerrar apuesta', 'Close the bet'],
  CloseBet1: ['¿Quieres cobrar', 'Would you like to take'],
  CloseBet2: ['ahora y cerrar tu apuesta?', 'now and close your bet?'],
  BetClose1: ['Has cobrado', 'You have cashed out'],
  BetClose2: ['y tu apuesta está cerrada.', 'and your bet is closed.'],

  // Tickets from shops
  cTSubT: ['Comprobar un boleto', 'Check a ticket'],
  seeresult: [
    'Mira el resultado de un boleto comprado en un local.',
    'See the result of a ticket bought in a shop.',
  ],
  scancode: ['Escanea el código', 'Scan the code'],
  scan: ['Escanear', 'Scan'],
  tDepTicknumero: ['Escribe el número de tu boleto', 'Enter your ticket number'],
  ejem: ['Ejemplo: ', 'Example: '],
  ccaa: ['Comunidad autónoma del local', 'Region of the shop'],
  cTBut: ['Comprobar', 'Check'],
  error_ticket_num: [
    'Escribe las cifras del número, que son 8 o más.',
    'Enter the digits of the number: 8 or more.',
  ],
  error_form_requiered: ['Rellena este campo.', 'Fill in this field.'],
  consulticketnum: [
    'No hemos encontrado ningún boleto con ese número.',
    'We could not find a ticket with that number.',
  ],
  msgErrorCaptcha: [
    'No hemos podido comprobar los números de la imagen. Inténtalo de nuevo.',
    'We could not check the numbers in the picture. Please try again.',
  ],
  consulticketother: ['Comprobar otro boleto', 'Check another ticket'],
  tDepTickPrem: ['Ingresar el premio en mi saldo', 'Pay the winnings into my balance'],
  Tickprem: ['Ingresar el premio', 'Pay in the winnings'],
  Tickpremmoney: ['Vas a ingresar en tu saldo ', 'You are about to pay into your balance '],
  tickpremtx: [
    'Después ya no podrás cobrar el boleto en un local.',
    'After that, the ticket can no longer be cashed in a shop.',
  ],
  Deprealizado: ['El premio ya está en tu saldo.', 'The winnings are in your balance.'],
  tfailcompticket: [
    'No hemos podido ingresar el premio de este boleto. Puede que ya se haya cobrado.',
    'We could not pay in the winnings of this ticket. They may have been paid already.',
  ],

  // Play on the terminal of a shop
  playsst01: [
    'Juega en las máquinas de tu local con el saldo de tu cuenta.',
    'Play on the machines in your shop with the balance of your account.',
  ],
  playsst02: [
    'Escribe el código que ves en la pantalla del terminal',
    'Enter the code shown on the screen of the terminal',
  ],
  playsst03: ['Escribe el código.', 'Enter the code.'],
  playsst04: ['Código del terminal', 'Terminal code'],
} satisfies Texts;
