/** The Spanish texts of the casino. */
export const casino: Record<string, string> = {
  // Lobbies
  seeall: 'Ver todos',
  hide: 'Volver',
  searchGame: 'Buscar un juego',
  balanceSession: 'Saldo de la sesión',
  slotd: 'Demo',
  play: 'Jugar',
  'No hay juegos disponibles': 'No hay juegos disponibles',

  // Starting a game
  tfailgames1: 'No hemos podido abrir',
  tfailgames2: 'Inténtalo de nuevo en unos minutos.',
  accessSlots: 'Ahora mismo no puedes jugar a las slots: lo has elegido así al configurar tu última sesión.',
  noslots: 'Ahora mismo no puedes jugar a las slots. Termina antes la sesión que tienes abierta.',
  noCasino: 'Ahora mismo no puedes jugar en el casino. Termina antes la sesión que tienes abierta.',
  areYouSure: '¿Seguro que quieres salir?',
  closeSlotSession: 'Tienes una sesión de slots abierta. Si sales, se cerrará.',

  // Limits of a session
  slotsessionSettings: 'Configura tu sesión',
  slotlimitgamesSession: 'Antes de jugar, decide cuánto tiempo y cuánto dinero quieres dedicar.',
  slotmaxdurationSession: 'Duración máxima',
  slot30min: '30 min',
  slot01h: '1 hora',
  slot02h: '2 horas',
  slot04h: '4 horas',
  slotlimMaxgasto: 'Límite',
  slotlimMaxgasto02: 'de gasto',
  slotminreq1: 'Lo máximo que puedes perder en esta sesión, sin decimales.',
  slotrememberSession: 'Recuérdame el tiempo que llevo cada',
  slotrestricAccess: 'Después de la sesión, no dejarme jugar durante',
  slotUnrestricted: 'Sin restricción',
  slotrestric10min: '10 minutos',
  slotrestric20min: '20 minutos',
  slotrestric30min: '30 minutos',
  slotrestric40min: '40 minutos',
  slotrestric50min: '50 minutos',
  slotrestric60min: '60 minutos',
  slotstarSession: 'Empezar a jugar',
  slotsessionKO: 'No hemos podido abrir tu sesión. Inténtalo de nuevo.',
};
