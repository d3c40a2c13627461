/** The Spanish texts of the sportsbook's pages and of the bet slip. */
export const betting: Record<string, string> = {
  // Pages
  Lastminute: 'Último minuto',
  cPDest: 'Destacados',
  cPAz: 'Países',
  v2_sugBusq: 'Búsquedas sugeridas',
  v2_borrar: 'Borrar',
  v2_primeraDiv: 'Primera división',
  IcoFootball: 'Fútbol',
  IcoTennis: 'Tenis',
  m_menu_noSearch: 'No hemos encontrado nada para',
  m_menu_noLive: 'Ahora mismo no hay eventos en directo.',
  m_menu_noEventLive: 'Este evento ya no admite apuestas.',
  v2_minDe: 'mínimo',
  v2_selec: 'selecciones',

  // Races
  textProx: 'Próximas',
  tHipod: 'Hipódromos',
  tCanod: 'Canódromos',

  // Bet slip
  tTitle: 'Boleto',
  close: 'Cerrar',
  selectionsadded: 'Pulsa una cuota para añadirla a tu boleto.',
  v2_eliminarTodo: 'Eliminar todo',
  tSen: 'Simple',
  tAcu: 'Combinada',
  tMul: 'Sistema',
  tTwin: 'Gemela',
  tTrio: 'Trío',
  tWin: 'Ganador',
  tOther: 'libre',
  tCleanSel: 'Limpiar selección',
  tAddTick: 'Añadir al boleto',
  hOdd: 'Cuota',
  cabgalcf: 'CF',
  uPPExtractTap: 'Apostado',
  hDetailsGan: 'Ganancias',
  compapuestaT1: 'Tu apuesta',
  compapuestaT2: 'ha sido aceptada.',
  compapuestaP3: 'Número de boleto',
  keepselections: 'Mantener selecciones',
  tAcepOdd: 'Aceptar cuotas',
  depositBalance: 'Depositar',
  ticketapuestastxt01: 'No tienes saldo suficiente para esta apuesta. Tu saldo es de',
  v2_mejTuPrem: 'Mejora tu premio',
  ticketapuestastxt02:
    'Cuantas más selecciones tenga tu combinada, más paga: desde un 3 % con tres hasta un 20 % con diez. Cuentan las cuotas de 1,50 o más.',
  ticketapuestastxt03:
    'Tu combinada paga más con cada selección que añades, a partir de tres. Cuentan las cuotas de 1,50 o más.',

  // Free bets in the slip
  v2_seleccionaTu: 'Elige tu freebet',
  importSlots: 'Importe',
  fb_txt_active6: 'Cuota mínima',
  fb_txt_active8: 'Selecciones mínimas',
  v2_ganaNetas: 'Se pagan las ganancias netas',
  v2_noFreeBet: 'Ahora mismo no tienes freebets.',

  // Odds
  oSubT: 'Formato de las cuotas',
  tOddDec: 'Decimal',
  tOddFra: 'Fraccional',
  tOddAme: 'Americana',
  cuotachange0: 'Aceptar cualquier cambio de cuota',
  cuotachange1: 'Aceptar cuotas más altas',
  cuotachange2: 'No aceptar cambios de cuota',
  tInPUpd: 'Actualizar',
};
