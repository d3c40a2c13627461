import type { Texts } from './language.ts';

/** The texts of the casino. */
export const casino = {
  // Lobbies
  seeall: ['Ver todos', 'See all'],
  hide: ['Volver', 'Back'],
  balanceSession: ['Saldo de la sesión', 'Session balance'],
  slotd: ['Demo', 'Demo'],
  play: ['Jugar', 'Play'],
  'No hay juegos disponibles': ['No hay juegos disponibles', 'No games available'],
  'No hay jackpots disponibles': [
    'Ahora mismo no hay jackpots. Vuelve pronto.',
    'There are no jackpots right now. Come back soon.',
  ],

  // The slots section
  slotheaderAll: ['Slots', 'Slots'],
  slotheaderTournament: ['Torneos', 'Tournaments'],
  activeSlotTournaments: ['En juego', 'In play'],
  nextSlotTournaments: ['Próximos torneos', 'Coming up'],
  finishedSlotTournaments: ['Terminados', 'Finished'],
  tournamentListDisc: [
    'Juega, suma puntos y llévate tiradas gratis.',
    'Play, collect points and win free spins.',
  ],
  'No hay torneos disponibles': ['No hay torneos disponibles', 'No tournaments available'],
  endIn: ['Termina en', 'Ends in'],
  startsAt: ['Empieza a las', 'Starts at'],
  joinTournament: ['Participar', 'Join'],
  joined: ['Estás dentro', 'You are in'],
  moreInfo2: ['Clasificación', 'Leaderboard'],
  place: ['en la clasificación', 'on the leaderboard'],
  freeRounds: ['tiradas gratis', 'free spins'],
  ranking: ['Clasificación', 'Leaderboard'],

  // Past sessions
  inSession: ['Inicio', 'Start'],
  endSession: ['Fin', 'End'],
  initialBalance: ['Saldo inicial', 'Opening balance'],
  uPPExtractBfi: ['Saldo final', 'Closing balance'],
  hwin: ['Ganado', 'Won'],
  v2_noSlots: ['No has jugado en este periodo', 'You have not played during this period'],

  // Starting a game
  tfailgames1: ['Ahora mismo', 'Right now'],
  tfailgames2: [
    'no responde. Inténtalo de nuevo en unos minutos.',
    'does not answer. Please try again in a few minutes.',
  ],
  accessSlots: [
    'Ahora mismo no puedes jugar a las slots: lo has elegido así al configurar tu última sesión.',
    'You cannot play slots right now: this is what you chose when you set up your last session.',
  ],
  noslots: [
    'Ahora mismo no puedes jugar a las slots. Termina antes la sesión que tienes abierta.',
    'You cannot play slots right now. Please finish the session you have open first.',
  ],
  noCasino: [
    'Ahora mismo no puedes jugar en el casino. Termina antes la sesión que tienes abierta.',
    'You cannot play in the casino right now. Please finish the session you have open first.',
  ],
  areYouSure: ['¿Seguro que quieres salir?', 'Are you sure you want to leave?'],
  closeSlotSession: [
    'Tienes una sesión de slots abierta. Si sales, se cerrará.',
    'You have a slots session open. If you leave, it will be closed.',
  ],

  // Limits of a session
  slotsessionSettings: ['Configura tu sesión', 'Set up your session'],
  slotlimitgamesSession: [
    'Antes de jugar, decide cuánto tiempo y cuánto dinero quieres dedicar.',
    'Before you play, decide how much time and money you want to spend.',
  ],
  slotmaxdurationSession: ['Duración máxima', 'Maximum duration'],
  slot30min: ['30 min', '30 min'],
  slot01h: ['1 hora', '1 hour'],
  slot02h: ['2 horas', '2 hours'],
  slot04h: ['4 horas', '4 hours'],
  slotlimMaxgasto: ['Límite', 'Spending'],
  slotlimMaxgasto02: ['de gasto', 'limit'],
  slotminreq1: [
    'Lo máximo que puedes perder en esta sesión, sin decimales.',
    'The most you can lose in this session, in whole numbers.',
  ],
  slotrememberSession: [
    'Recuérdame el tiempo que llevo cada',
    'Remind me how long I have been playing every',
  ],
  slotrestricAccess: [
    'Después de la sesión, no dejarme jugar durante',
    'After the session, do not let me play for',
  ],
  slotUnrestricted: ['Sin restricción', 'No restriction'],
  slotrestric10min: ['10 minutos', '10 minutes'],
  slotrestric20min: ['20 minutos', '20 minutes'],
  slotrestric30min: ['30 minutos', '30 minutes'],
  slotrestric40min: ['40 minutos', '40 minutes'],
  slotrestric50min: ['50 minutos', '50 minutes'],
  slotrestric60min: ['60 minutos', '60 minutes'],
  slotstarSession: ['Empezar a jugar', 'Start playing'],
  slotsessionKO: [
    'No hemos podido abrir tu sesión. Inténtalo de nuevo.',
    'We could not open your session. Please try again.',
  ],
} satisfies Texts;
