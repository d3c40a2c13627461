import type { Texts } from './language.ts';

/** The texts of the sportsbook's pages and of the bet slip. */
export const betting = {
  // Pages
  Lastminute: ['Último minuto', 'Starting soon'],
  cPDest: ['Destacados', 'Top leagues'],
  cPAz: ['Países', 'Countries'],
  v2_sugBusq: ['Búsquedas sugeridas', 'Suggested searches'],
  v2_borrar: ['Borrar', 'Clear'],
  v2_primeraDiv: ['Primera división', 'Spanish top flight'],
  IcoFootball: ['Fútbol', 'Football'],
  IcoTennis: ['Tenis', 'Tennis'],
  m_menu_noSearch: ['No hemos encontrado nada para', 'No results for'],
  m_menu_noLive: ['Ahora mismo no hay eventos en directo.', 'There are no live events right now.'],
  noMatches: ['Ahora mismo no hay partidos.', 'There are no matches right now.'],
  m_menu_noEventLive: ['Este evento ya no admite apuestas.', 'Betting on this event has closed.'],
  v2_minDe: ['mínimo', 'at least'],
  v2_selec: ['selecciones', 'selections'],

  // Races
  textProx: ['Próximas', 'Next off'],
  tHipod: ['Hipódromos', 'Racecourses'],
  tCanod: ['Canódromos', 'Greyhound tracks'],

  // Bet slip
  tTitle: ['Boleto', 'Bet slip'],
  close: ['Cerrar', 'Close'],
  selectionsadded: [
    'Pulsa una cuota para añadirla a tu boleto.',
    'Choose any odds to add them to your bet slip.',
  ],
  v2_eliminarTodo: ['Eliminar todo', 'Remove all'],
  tSen: ['Simple', 'Single'],
  tAcu: ['Combinada', 'Accumulator'],
  tMul: ['Sistema', 'System'],
  tTwin: ['Gemela', 'Forecast'],
  tTrio: ['Trío', 'Tricast'],
  tWin: ['Ganador', 'Win'],
  tOther: ['libre', 'any'],
  tCleanSel: ['Limpiar selección', 'Clear selection'],
  tAddTick: ['Añadir al boleto', 'Add to bet slip'],
  hOdd: ['Cuota', 'Odds'],
  cabgalcf: ['CF', 'SP'],
  uPPExtractTap: ['Apostado', 'Staked'],
  hDetailsGan: ['Ganancias', 'Returns'],
  compapuestaT1: ['Tu apuesta', 'Your bet'],
  compapuestaT2: ['ha sido aceptada.', 'has been accepted.'],
  compapuestaP3: ['Número de boleto', 'Ticket number'],
  keepselections: ['Mantener selecciones', 'Keep selections'],
  tAcepOdd: ['Aceptar cuotas', 'Accept odds'],
  depositBalance: ['Depositar', 'Deposit'],
  ticketapuestastxt01: [
    'No tienes saldo suficiente para esta apuesta. Tu saldo es de',
    'You do not have enough money for this bet. Your balance is',
  ],
  v2_mejTuPrem: ['Mejora tu premio', 'Boost your winnings'],
  ticketapuestastxt02: [
    'Cuantas más selecciones tenga tu combinada, más paga: desde un 3 % con tres hasta un 20 % con diez. Cuentan las cuotas de 1,50 o más.',
    'The more selections your accumulator has, the more it pays: from 3% extra with three to 20% with ten. Odds of 1,50 or more count.',
  ],
  ticketapuestastxt03: [
    'Tu combinada paga más con cada selección que añades, a partir de tres. Cuentan las cuotas de 1,50 o más.',
    'Your accumulator pays more with every selection you add, from three upwards. Odds of 1,50 or more count.',
  ],

  // The older view of the bet slip
  tMWay: ['Múltiple', 'Multiple'],
  tBan: ['Elegir fijas', 'Choose bankers'],
  tApo: ['Apostar', 'Place bet'],
  tCos: ['Apuestas', 'Stake'],
  hPrem: ['Ganas', 'Returns'],
  sharechange: ['Acepta las nuevas cuotas para apostar.', 'Accept the new odds to place your bet.'],
  quotachanged: ['Las cuotas han cambiado.', 'The odds have changed.'],
  quotachangedfrom: ['La cuota ha cambiado de', 'The odds have changed from'],
  to: ['a', 'to'],
  v2_utilizar: ['Usar una freebet', 'Use a free bet'],
  fbvermobprom: [
    'Confirma tu móvil para usar tus freebets.',
    'Confirm your mobile number to use your free bets.',
  ],
  v2_detaApuesta: ['Detalle de la apuesta', 'Bet details'],
  seguirapostando: ['Seguir apostando', 'Keep betting'],

  // Free bets in the slip
  v2_seleccionaTu: ['Elige tu freebet', 'Choose your free bet'],
  importSlots: ['Importe', 'Amount'],
  fb_txt_active6: ['Cuota mínima', 'Minimum odds'],
  fb_txt_active8: ['Selecciones mínimas', 'Minimum selections'],
  v2_ganaNetas: ['Se pagan las ganancias netas', 'The stake is not returned with the winnings'],
  v2_noFreeBet: ['Ahora mismo no tienes freebets.', 'You have no free bets right now.'],

  // Odds
  oSubT: ['Formato de las cuotas', 'Odds format'],
  tOddDec: ['Decimal', 'Decimal'],
  tOddFra: ['Fraccional', 'Fractional'],
  tOddAme: ['Americana', 'American'],
  cuotachange0: ['Aceptar cualquier cambio de cuota', 'Accept any odds changes'],
  cuotachange1: ['Aceptar cuotas más altas', 'Accept higher odds only'],
  cuotachange2: ['No aceptar cambios de cuota', 'Do not accept odds changes'],
} satisfies Texts;
