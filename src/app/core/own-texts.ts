/**
 * The application's own texts, by key, in Spanish and English. If the operator's language table has the same key, the
 * text of that table is used.
 */
export const ownTexts = {
  goToContent: ['Ir al contenido', 'Skip to content'],
  goToMenu: ['Ir al menú', 'Skip to menu'],
  goToSlip: ['Ir al boleto', 'Skip to bet slip'],
  menu: ['Menú', 'Menu'],
  sections: ['Secciones', 'Sections'],
  myAccount: ['Mi cuenta', 'My account'],
  previous: ['Anterior', 'Previous'],
  tryAgain: ['Volver a intentarlo', 'Try again'],
  loading: ['Cargando', 'Loading'],
  emptyField: ['Vaciar', 'Clear'],
  changePassword: ['Cambiar la contraseña', 'Change your password'],
  showPassword: ['Mostrar la contraseña', 'Show the password'],
  securityCode: ['Código de seguridad', 'Security code'],
  newSecurityCode: ['Otro código', 'Another code'],
  lessMoney: ['Menos', 'Less'],
  moreMoney: ['Más', 'More'],
  amountKeys: ['Teclado de importes', 'Amount keys'],
  decimalPoint: ['Decimales', 'Decimal point'],
  deleteKey: ['Borrar', 'Delete'],
  tooManyDigits: ['Demasiadas cifras', 'Too many digits'],
  setStake: ['Fijar importe', 'Set stake'],
  searchGame: ['Buscar un juego', 'Find a game'],
  miniRoulette: ['Mini ruleta', 'Mini roulette'],
  serve: ['Saque', 'Serve'],
  attack: ['Ataque', 'Attack'],
  atBat: ['Al bate', 'At bat'],
  points: ['Puntos', 'Points'],
  yellowCards: ['Tarjetas amarillas', 'Yellow cards'],
  redCards: ['Tarjetas rojas', 'Red cards'],
  corners: ['Córners', 'Corners'],
  team: ['Equipo', 'Team'],
  statistics: ['Ver las estadísticas', 'Show the statistics'],
  allMarkets: ['Ver todos los mercados', 'Show all markets'],
  marketClosed: ['Mercado cerrado', 'Market closed'],
  suggestedBets: ['Apuestas sugeridas', 'Suggested bets'],
  goToEvent: ['Ir al evento', 'Go to the event'],
  otherVideos: ['Otros vídeos en directo', 'Other live videos'],
  notInBet: ['No entra en la apuesta', 'Not part of the bet'],
  notPlaced: ['No realizada', 'Not placed'],
  betChanged: [
    'Tu apuesta ha cambiado. Revísala y vuelve a pulsar el botón.',
    'Your bet has changed. Check it and press the button again.',
  ],
  slipShowsBet: [
    'Tu boleto muestra todavía la apuesta que has hecho. Ciérrala antes de elegir la siguiente.',
    'Your bet slip still shows the bet that you have placed. Close it before you choose the next one.',
  ],
  reviewLost: [
    'No sabemos qué ha sido de la apuesta que estábamos revisando. Míralo en «Mis apuestas» antes de repetirla.',
    'We do not know what became of the bet that we were reviewing. Check “My bets” before you place it again.',
  ],
  notForSale: [
    'Ahora mismo no puedes cobrar esta apuesta. Inténtalo de nuevo más tarde.',
    'You cannot cash out this bet right now. Please try again later.',
  ],
  noCard: ['Todavía no tienes una tarjeta Tolvan', 'You do not have a Tolvan card yet'],
  placeBet: ['Realizar apuesta', 'Place bet'],
  placeFreebet: ['Realizar Freebet', 'Place free bet'],
  placingBet: ['Enviando apuesta', 'Placing your bet'],
  newOdds: ['La cuota ha cambiado:', 'The odds have changed:'],
  noneConfirmed: ['Ninguna de las apuestas ha sido confirmada', 'None of your bets has been placed'],
  someNotPlaced: [
    'Una o más de las apuestas no han podido realizarse',
    'One or more of your bets could not be placed',
  ],
  approvalRequired: ['Aprobación Requerida', 'Approval required'],
  pleaseWait: ['Por favor espera', 'Please wait'],
  waitPlease: ['Espera por favor', 'Please wait'],
  offerMade: [
    'LO SENTIMOS, TU APUESTA HA ALCANZADO EL LÍMITE PERMITIDO. APUESTA MAXIMA POSIBLE:',
    'Sorry, your bet is above the limit. The highest stake we can take:',
  ],
  offerExpires: ['La oferta expira en:', 'The offer ends in:'],
  offerTaken: ['enviando apuesta', 'placing your bet'],
  offerTimedOut: [
    'LO SENTIMOS, EL TIEMPO DE RESPUESTA SE HA AGOTADO. REALIZA DE NUEVO TU APUESTA',
    'Sorry, the time to answer is over. Please place your bet again',
  ],
  offerDeclined: [
    'HAS RECHAZADO LA OFERTA. TU APUESTA NO SE HA REALIZADO',
    'You have declined the offer. Your bet has not been placed',
  ],
  betRejected: [
    'LO SENTIMOS, TU APUESTA HA ALCANZADO EL LÍMITE PERMITIDO Y NO HA SE PODIDO REALIZAR',
    'Sorry, your bet is above the limit and could not be placed',
  ],
  seconds: ['segundos', 'seconds'],
  eachBet: ['cada apuesta', 'each bet'],
  bets: ['apuestas', 'bets'],
  removeSelection: ['Quitar', 'Remove'],
  betOn: ['Apostar a', 'Bet on'],
  anyOtherRunner: ['Otro', 'Any other'],
  boosted: ['Mejorada', 'Boosted'],
  boostApplied: ['Mejora tu premio aplicado', 'Winnings boost applied'],
  boostWith: ['con mejora tu premio', 'with a winnings boost of'],
  boostAhead: [
    '¡Consigue un {{boost}}% con {{legs}} selecciones!',
    'Get {{boost}}% with {{legs}} selections!',
  ],
  selections: ['selecciones', 'selections'],
  oneSelection: ['selección', 'selection'],
  acceptAnyOdds: ['Aceptar cualquier cambio de cuota', 'Accept any odds changes'],
  acceptHigherOdds: ['Aceptar cuotas más altas', 'Accept higher odds only'],
  acceptNoOdds: ['No aceptar cambio de cuotas', 'Do not accept odds changes'],
  enterFreebetCode: ['Introduce tu código:', 'Enter your code:'],
  freebetCode: ['Código FB', 'Free bet code'],
  freebetRefused: ['El código de freebet no es válido', 'This free bet code is not valid'],
  print: ['Imprimir', 'Print'],
  betOfType: ['Apuesta {{type}}', '{{type}} bet'],
  freebetGone: [
    'La freebet no vale para esta apuesta. Ahora apuestas con tu saldo.',
    'Your free bet cannot be used for this bet. You are now betting with your balance.',
  ],
  printBlocked: [
    'Tu navegador ha bloqueado la ventana de impresión.',
    'Your browser blocked the window for printing.',
  ],
  gameBlocked: [
    'Tu navegador ha bloqueado la ventana del juego.',
    'Your browser blocked the window of the game.',
  ],
  gameWindowOpen: [
    'Has cerrado la sesión, pero puede que la ventana de un juego siga abierta. Ciérrala, por favor.',
    'You are logged out, but the window of a game may still be open. Please close it.',
  ],
  playInShop: ['Juega en tu local', 'Play in your shop'],
  enjoyTerminal: ['Disfrute de la experiencia', 'Enjoy the experience'],
  leaveTerminal: [
    'Juegue en su local como en su móvil y no olvide cerrar sesión tras terminar el juego',
    'Play in your shop as on your phone, and remember to log out there when you have finished',
  ],
  terminalConnected: [
    'Conexión Correcta, en unos segundos podrá disfrutar en la pantalla de su local',
    'You are connected. In a few seconds you can play on the screen of your shop',
  ],
  terminalRefused: ['No hemos podido conectarle a su local', 'We could not connect you to your shop'],
  connected: ['Conectado', 'Connected'],
  playerPropsDetails: [
    'Para ver los detalles de la apuesta, dirijase al apartado de Player Props de la App',
    'To see the details of this bet, go to “Player bets” in the app',
  ],
  playerPropsOpen: ['ABIERTA', 'OPEN'],
  playerPropsWon: ['GANADA', 'WON'],
  playerPropsLost: ['PERDIDA', 'LOST'],
  helpTicketNumber: ['Dónde está el número', 'Where to find the number'],
  otherSite: [
    'Esta página no es nuestra. Se abre aparte, en una ventana nueva:',
    'This page is not one of ours. It opens in a window of its own:',
  ],
  paymentUnknown: [
    'No sabemos si la operación se ha hecho. Mira tu saldo y tu historial antes de repetirla.',
    'We do not know whether the payment went through. Check your balance and your history before you repeat it.',
  ],
  paymentCheck: ['Estamos comprobando cómo ha ido tu pago.', 'We are checking how your payment went.'],
  paymentPageGone: [
    'Si esta página se cierra o se queda en blanco, comprueba en tu historial si se ha hecho el pago.',
    'If this page closes or goes blank, check your history to see whether the payment went through.',
  ],
  bankOfAccount: ['Banco:', 'Bank:'],
  noShopCode: ['No hemos podido darte un código.', 'We could not give you a code.'],
  codeForAll: [
    'Te damos un código para cobrar <b>todo tu saldo disponible</b> en una sucursal.',
    'We will give you a code to withdraw <b>your whole available balance</b> in a shop.',
  ],
  noPaymentMethods: [
    'No hay métodos de pago disponibles ahora.',
    'No payment methods are available right now.',
  ],
  accountNotMoved: [
    'Tu cuenta sigue en la licencia de Madrid, con la que aquí no se puede depositar. Cierra la sesión y vuelve a entrar para pasarla a la nacional. Si no lo consigues, escríbenos.',
    'Your account still belongs to the Madrid licence, with which you cannot deposit here. Log out and log in again to move it to the national one. If that does not work, write to us.',
  ],
  slipNotOpen: [
    'Tu boleto muestra todavía la última apuesta. Ciérrala y podrás añadir otra.',
    'Your bet slip still shows your last bet. Close it, and you can add another one.',
  ],
  raceNotOpen: ['Esta carrera ya no admite esta apuesta.', 'This race no longer takes this bet.'],
  cardUnknown: [
    'No sabemos si el cambio se ha hecho. Mira tu tarjeta antes de repetirlo.',
    'We do not know whether the change was made. Please look at your card before you try again.',
  ],
  pinUnknown: [
    'No sabemos si el PIN ha cambiado. Prueba primero con el nuevo: si fallas tres veces, la tarjeta se bloquea.',
    'We do not know whether the PIN has changed. Please try the new one first: three wrong attempts lock the card.',
  ],
  depositPending: ['Estamos procesando tu depósito', 'We are processing your deposit'],
  withdrawalPending: ['Estamos procesando tu cobro', 'We are processing your withdrawal'],
  walletAddress: [
    'Escribe la dirección completa de tu cartera: tiene al menos 34 caracteres.',
    'Enter the full address of your wallet: it has at least 34 characters.',
  ],
  documentNumber7to10: ['De 7 a 10 letras y cifras', '7 to 10 letters and digits'],
  documentNumber10to15: ['De 10 a 15 letras y cifras', '10 to 15 letters and digits'],
  barcode: ['Código de barras', 'Barcode'],
  howItWorks: ['¿Cómo funciona?', 'How does it work?'],
  scanToContinue: [
    'Escanea este código para seguir en tu teléfono.',
    'Scan this code to continue on your phone.',
  ],
  photoUnreadable: [
    'No podemos abrir esta foto. Prueba con otra.',
    'We cannot open this photo. Please try another.',
  ],
  cameraFailed: [
    'No hemos podido abrir la cámara. Inténtalo de nuevo más tarde.',
    'We could not open the camera. Please try again later.',
  ],
  passwordNeeds: [
    'De 8 a 19 caracteres, con mayúscula, minúscula y número.',
    '8 to 19 characters, with a capital letter, a lower-case letter and a number.',
  ],
  passwordNeedsInColombia: [
    'De 5 a 19 caracteres, con al menos una letra y un número.',
    '5 to 19 characters, with at least one letter and one number.',
  ],
  passwordNeedsInMexico: [
    'De 5 a 10 caracteres, con al menos una letra y un número.',
    '5 to 10 characters, with at least one letter and one number.',
  ],
  passwordUnknown: [
    'No hemos recibido respuesta: no sabemos si tu contraseña ha cambiado. La próxima vez que entres, prueba primero con la nueva.',
    'We have received no answer: we do not know whether your password has changed. Next time you log in, try the new one first.',
  ],
  communicationUnchanged: ['No has cambiado ninguna opción.', 'You have not changed any option.'],
  contactChat: ['Hablar por chat', 'Live chat'],
  yourPosition: ['Tu ubicación', 'Your location'],
  positionUnknown: [
    'No sabemos dónde estás. Permite que la página use tu ubicación, o busca una población en el mapa.',
    'We do not know where you are. Allow the page to use your location, or look for a town on the map.',
  ],
  zoomIn: ['Acercar el mapa', 'Zoom in'],
  zoomOut: ['Alejar el mapa', 'Zoom out'],
  limitNow: ['Ahora:', 'Now:'],
  noLimit: ['sin límite', 'no limit'],
  limitsTest: [
    'Para pasar de 600€ al día, 1.500€ a la semana o 3.000€ al mes tienes que hacer antes un test de juego responsable.',
    'To go above 600€ a day, 1.500€ a week or 3.000€ a month, you first need to take a responsible gambling test.',
  ],
  limitsUnknown: [
    'No hemos recibido respuesta: no sabemos si tus límites han cambiado. Mira cuáles tienes ahora antes de volver a enviarlos.',
    'We have received no answer: we do not know whether your limits have changed. Check your current limits before you send them again.',
  ],
  exclusionEnd: ['No quiero jugar hasta el', 'I do not want to gamble until'],
  exclusionAhead: ['Elige un día a partir de mañana.', 'Choose a day from tomorrow onwards.'],
  exclusionSure: ['¿Quieres excluirte hasta el', 'Do you want to exclude yourself until'],
  exclusionYes: ['Sí, excluirme', 'Yes, exclude me'],
  exclusionUnknown: [
    'No hemos recibido respuesta: no sabemos si tu autoexclusión ha empezado. ¿Quieres enviarla otra vez ahora?',
    'We have received no answer: we do not know whether your self-exclusion has begun. Do you want to send it again now?',
  ],
  exclusionSendAgain: ['Enviar otra vez', 'Send again'],
  gametestData: [
    'Según la ley de protección de datos personales, guardamos tus respuestas para decidir sobre tus límites y fomentar el juego responsable. Responsable de los datos: {{name}}<br><br>Puedes acceder a tus datos, rectificarlos, cancelarlos u oponerte a su uso por escrito en: {{address}}.',
    'In accordance with the law on the protection of personal data, we keep your answers in order to decide on your limits and to promote responsible gambling. Data controller: {{name}}<br><br>You can access, correct or delete your data, or object to its use, by writing to {{address}}.',
  ],
  gametest1: [
    '¿Piensas en el juego a menudo, también cuando haces otras cosas?',
    'Do you often think about gambling, even while you are doing other things?',
  ],
  gametest2: [
    '¿Has jugado alguna vez más dinero del que tenías previsto?',
    'Have you ever gambled more money than you had planned to?',
  ],
  gametest3: [
    '¿Has intentado controlar, interrumpir o dejar el juego?',
    'Have you tried to control, cut back on or give up gambling?',
  ],
  gametest4: [
    '¿Te sientes inquieto o irritable cuando intentas dejar de jugar?',
    'Do you feel restless or irritable when you try to stop gambling?',
  ],
  gametest5: ['¿Juegas para olvidarte de tus problemas?', 'Do you gamble to forget about your problems?'],
  gametest6: [
    'Después de perder dinero, ¿has vuelto a jugar para recuperarlo?',
    'After losing money, have you gambled again to win it back?',
  ],
  gametest7: [
    '¿Crees que tienes un problema con el juego?',
    'Do you think you have a problem with gambling?',
  ],
  gametest8: [
    '¿Has jugado con dinero de otras personas, de préstamos o conseguido de forma ilegal?',
    'Have you gambled with money that was borrowed, belonged to others or was obtained illegally?',
  ],
  gametest9: [
    '¿Has perdido horas de trabajo o de estudio por jugar?',
    'Have you missed work or study because of gambling?',
  ],
  gametest10: [
    '¿Has pedido ayuda a alguien por problemas de dinero causados por el juego?',
    'Have you asked anyone for help with money problems caused by gambling?',
  ],
  communicationcanaltx01: [
    'Selecciona los canales a través de los cuales quieres recibir información\nsobre noticias, bonos ofertas y promociones.',
    'Choose how you would like to receive news, bonuses, offers and promotions.',
  ],
  communicationcanaltx02: [
    'Puedes actualizar tus preferencias en cualquier momento',
    'You can change this at any time',
  ],
  // The operator's key ends with a space, too.
  'communicationacept ': ['Seleccionar todos', 'Select all'],
  phonecall: ['Llamada telefónica', 'Phone call'],
  applicationalerts: ['Alertas de Aplicación', 'App notifications'],
  communicationoptionsselect: ['Elige las opciones de comunicacion', 'Choose your communication options'],
  communicationtime: [
    'Si realizas algun cambio, puede tardar entre 24 y 48 horas en ser efectivo',
    'Changes can take 24 to 48 hours to take effect',
  ],
  communicationlegal: [
    `Para proteger tus datos y cumplir el contrato de juego,
es posible que sigas recibiendo comunicaciones que no son comerciales:
las que sirven para recuperar tu contraseña
y para verificar tu identidad,
los avisos sobre la actividad de tu cuenta
y los que la ley nos obliga a enviarte.
La base de estas comunicaciones
es el contrato de juego que tienes con nosotros
y el cumplimiento de nuestras obligaciones legales.`,
    'Whatever you choose, we will still write to you when your account requires it: to reset your password, verify your identity, tell you about activity on your account and comply with the law.',
  ],
} satisfies Readonly<Record<string, readonly [spanish: string, english: string]>>;

/**
 * Flattens the pairs into one plain table for a single language, built anew on each call, so
 * changing a result leaves `ownTexts` as it was. Only the exact text "en" selects English; any
 * other value, even "EN" or "en-GB", gives Spanish. For `menu`, "en" yields "Menu" and "es" yields
 * "Menú". The choice goes by position, so each pair must keep Spanish first. Keys are copied
 * unchanged, including the one that ends with a space. Placeholders such as `{{boost}}` and tags
 * such as `<b>` stay in the texts, so filling them in is left to the code that shows them.
 */
export const ownTextsIn = (language: string): Record<string, string> =>
  Object.fromEntries(
    Object.entries(ownTexts).map(([key, [spanish, english]]) => [key, language === 'en' ? english : spanish]),
  );
