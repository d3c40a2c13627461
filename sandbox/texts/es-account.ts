/** The Spanish texts of responsible gaming and of the ways to reach the customer service. */
export const account: Record<string, string> = {
  // Deposit limits
  uPJRLDep: 'Límites de depósito',
  uPPLimitsDay: 'Cada día',
  uPPLimitsWeek: 'Cada semana',
  uPPLimitsMounth: 'Cada mes',
  limitNow: 'Ahora:',
  noLimit: 'sin límite',
  v2_infLimit: 'Desde cuándo valen',
  v2_errorLimite: 'Si bajas un límite, vale desde ese mismo momento.',
  limitsTest:
    'Si lo subes, también. Pero para pasar de 600 € al día, 1.500 € a la semana o 3.000 € al mes tendrás que hacer antes un test de juego responsable.',
  v2_cambioLimite:
    'Si lo subes, te pediremos que lo confirmes la próxima vez que entres. Hasta entonces vale el de ahora.',
  fillfields: 'Escribe un importe.',
  tfaillim0: 'El límite tiene que ser mayor que 0.',
  m_reg_loginKo0: 'Escribe el importe solo con números.',
  // These follow the customer's user name.
  tlimitok: ', tus límites nuevos ya valen.',
  tlimitampliados: ', hemos subido tus límites.',
  tfaillimitno: ', no hemos podido cambiar tus límites. Siguen como estaban.',
  errorLimits: 'Ahora no podemos subir tus límites. Siguen como estaban. Inténtalo de nuevo en unos minutos.',
  errorMoreLimits:
    'De momento no puedes subir tus límites. Siguen como estaban, y puedes bajarlos cuando quieras.',

  // The test before a raise
  gametestData:
    'Según la ley de protección de datos personales, guardamos tus respuestas para decidir sobre tus límites y fomentar el juego responsable. Responsable de los datos: Tolvan Apuestas, S. A.<br><br>Puedes acceder a tus datos, rectificarlos, cancelarlos u oponerte a su uso por escrito en la calle del Faro 1, 28001 Madrid.',
  gametestDataMadrid:
    'Según la ley de protección de datos personales, guardamos tus respuestas para decidir sobre tus límites y fomentar el juego responsable. Responsable de los datos: Tolvan Madrid, S. A.<br><br>Puedes acceder a tus datos, rectificarlos, cancelarlos u oponerte a su uso por escrito en la calle del Faro 3, 28001 Madrid.',
  gametest1: '¿Piensas en el juego a menudo, también cuando haces otras cosas?',
  gametest2: '¿Has jugado alguna vez más dinero del que tenías previsto?',
  gametest3: '¿Has intentado controlar, interrumpir o dejar el juego?',
  gametest4: '¿Te sientes inquieto o irritable cuando intentas dejar de jugar?',
  gametest5: '¿Juegas para olvidarte de tus problemas?',
  gametest6: 'Después de perder dinero, ¿has vuelto a jugar para recuperarlo?',
  gametest7: '¿Crees que tienes un problema con el juego?',
  gametest8: '¿Has jugado con dinero de otras personas, de préstamos o conseguido de forma ilegal?',
  gametest9: '¿Has perdido horas de trabajo o de estudio por jugar?',
  gametest10: '¿Has pedido ayuda a alguien por problemas de dinero causados por el juego?',
  gametestko:
    'Con estas respuestas no podemos subir tus límites. Siguen como estaban. Si el juego te preocupa, escríbenos: te ayudaremos.',

  // Self-exclusion
  selfexclusionstxt01:
    'Si necesitas parar, elige hasta cuándo. Cerraremos tu sesión en cuanto lo envíes, y hasta ese día no podrás entrar en tu cuenta ni jugar. No se puede deshacer.',
  selfexclusionstxt02: 'Tu saldo se queda en tu cuenta. Si quieres retirarlo, hazlo antes.',
  exclusionEnd: 'No quiero jugar hasta el',
  exclusionAhead: 'Elige un día a partir de mañana.',
  exclusionUntil: 'No podrás entrar en tu cuenta hasta el',
  exclusiontxt01: 'Tu autoexclusión ha empezado y hemos cerrado tu sesión. Cuídate.',
  exclusiontxt02:
    'No hemos podido activar tu autoexclusión, y tu cuenta sigue abierta. Inténtalo de nuevo o ponte en contacto con nosotros.',

  // Contact
  tHelpTittle: 'Contacto',
  v2_horario: 'Te atendemos todos los días, de 9 a 24 h.',
  helplinea: 'Línea de ayuda',
  callFree: 'Llámanos gratis',
  contactChat: 'Hablar por chat',
  v2_formContac: 'Escríbenos',
  tHelpInfo: 'Te ayudamos con tu cuenta, tus apuestas y tus pagos.',
  tHelpCom: 'Mensaje',
  error_form_mail_f: 'Revisa el correo: le falta algo.',
  v2_comentObl: 'Escribe tu mensaje.',
  v2_resultObl: 'Escribe los números de la imagen.',
  v2_acepPolitica: 'Para enviarlo tienes que aceptar la política de privacidad.',
  m_menu_mailOk: 'Hemos recibido tu mensaje. Te responderemos por correo.',
  rCond2a: 'He leído y acepto',
  rCond2c: 'de Tolvan.',

  // Call-back
  rResTelA: 'Te llamamos',
  tRegTel1: '¿Necesitas ayuda para crear tu cuenta? Déjanos tu móvil y <b>te llamamos gratis</b>.',
  horario_llamar1: 'Lunes a viernes, de 9 a 21 h',
  horario_llamar2: 'Sábados y domingos, de 10 a 18 h',
  tRegTel2: '¿A qué número te llamamos?',
  tRegTel4: 'Llamadme',
  tRegTel5: 'Solo usaremos tu número para esta llamada.',
  tRegTelCond:
    'Tolvan guarda tu número de móvil hasta que te haya llamado, y no lo usa para nada más. La llamada es gratuita.',
  m_reg_telOk: 'Hemos apuntado tu número. Te llamaremos en cuanto podamos.',
  m_reg_telKo: 'No hemos podido apuntar tu número. Inténtalo de nuevo.',
};
