import type { Texts } from './language.ts';

/** The texts of responsible gaming and customer service. */
export const account = {
  // Deposit limits
  uPJRLDep: ['Límites de depósito', 'Deposit limits'],
  uPPLimitsDay: ['Cada día', 'Daily'],
  uPPLimitsWeek: ['Cada semana', 'Weekly'],
  uPPLimitsMounth: ['Cada mes', 'Monthly'],
  v2_infLimit: ['Desde cuándo valen', 'When changes take effect'],
  v2_errorLimite: [
    'Si bajas un límite, vale desde ese mismo momento.',
    'If you lower a limit, it applies straight away.',
  ],
  v2_cambioLimite: [
    'Si lo subes, te pediremos que lo confirmes la próxima vez que entres. Hasta entonces vale el de ahora.',
    'If you raise one, we will ask you to confirm it the next time you log in. Until then your present limit applies.',
  ],
  fillfields: ['Escribe un importe.', 'Enter an amount.'],
  tfaillim0: ['El límite tiene que ser mayor que 0.', 'The limit must be more than 0.'],
  m_reg_loginKo0: ['Escribe el importe solo con números.', 'Enter the amount in figures only.'],
  // These texts follow the customer's user name.
  tlimitok: [', tus límites nuevos ya valen.', ', your new limits now apply.'],
  tlimitampliados: [', hemos subido tus límites.', ', we have raised your limits.'],
  tfaillimitno: [
    ', no hemos podido cambiar tus límites. Siguen como estaban.',
    ', we could not change your limits. They remain as they were.',
  ],
  errorLimits: [
    'Ahora no podemos subir tus límites. Siguen como estaban. Inténtalo de nuevo en unos minutos.',
    'We cannot raise your limits right now. They remain as they were. Please try again in a few minutes.',
  ],
  errorMoreLimits: [
    'De momento no puedes subir tus límites. Siguen como estaban, y puedes bajarlos cuando quieras.',
    'You cannot raise your limits for the time being. They remain as they were, and you can lower them whenever you like.',
  ],

  // The test before higher limits
  gametestko: [
    'Con estas respuestas no podemos subir tus límites. Siguen como estaban. Si el juego te preocupa, escríbenos: te ayudaremos.',
    'We cannot raise your limits on the basis of these answers. They remain as they were. If you are worried about your gambling, write to us: we will help you.',
  ],

  // Self-exclusion
  selfexclusionstxt01: [
    'Si necesitas parar, elige hasta cuándo. Saldrás de tu cuenta, y no podrás volver a entrar hasta ese día. No se puede deshacer.',
    'If you need to stop, choose until when. You will be logged out, and will not be able to log in again until that day. This cannot be undone.',
  ],
  selfexclusionstxt02: [
    'Tu saldo se queda en tu cuenta. Si quieres retirarlo, hazlo antes.',
    'Your balance stays in your account. If you want to withdraw it, do so first.',
  ],
  exclusiontxt01: [
    'Tu autoexclusión ha empezado. No podrás volver a entrar en tu cuenta hasta que termine. Cuídate.',
    'Your self-exclusion has begun. You will not be able to log in again until it ends. Take care of yourself.',
  ],
  exclusiontxt02: [
    'No hemos podido activar tu autoexclusión, y tu cuenta sigue abierta. Inténtalo de nuevo o ponte en contacto con nosotros.',
    'We could not start your self-exclusion, and your account is still open. Please try again or contact us.',
  ],

  // Contact
  tHelpTittle: ['Contacto', 'Contact us'],
  v2_horario: ['Te atendemos todos los días, de 9 a 24 h.', 'We are here every day from 9 am to midnight.'],
  helplinea: ['Línea de ayuda', 'Helpline'],
  callFree: ['Llámanos gratis', 'Freephone'],
  v2_formContac: ['Escríbenos', 'Write to us'],
  tHelpInfo: [
    'Te ayudamos con tu cuenta, tus apuestas y tus pagos.',
    'We can help with your account, your bets and your payments.',
  ],
  tHelpCom: ['Mensaje', 'Message'],
  error_form_mail_f: ['Revisa el correo: le falta algo.', 'Check the email address: something is missing.'],
  v2_comentObl: ['Escribe tu mensaje.', 'Enter your message.'],
  v2_resultObl: ['Escribe los números de la imagen.', 'Enter the numbers in the picture.'],
  v2_acepPolitica: [
    'Para enviarlo tienes que aceptar la política de privacidad.',
    'To send your message, you need to accept the privacy policy.',
  ],
  m_menu_mailOk: [
    'Hemos recibido tu mensaje. Te responderemos por correo.',
    'We have received your message and will reply by email.',
  ],
  rCond2a: ['He leído y acepto', 'I have read and accept'],
  rCond2c: ['de Tolvan.', 'of Tolvan.'],

  // Call-back
  rResTelA: ['Te llamamos', 'We will call you'],
  tRegTel1: [
    '¿Necesitas ayuda para crear tu cuenta? Déjanos tu móvil y <b>te llamamos gratis</b>.',
    'Need help opening your account? Leave us your mobile number and <b>we will call you free of charge</b>.',
  ],
  horario_llamar1: ['Lunes a viernes, de 9 a 21 h', 'Monday to Friday, 9 am to 9 pm'],
  horario_llamar2: ['Sábados y domingos, de 10 a 18 h', 'Saturday and Sunday, 10 am to 6 pm'],
  tRegTel2: ['¿A qué número te llamamos?', 'Which number should we call?'],
  tRegTel4: ['Llamadme', 'Call me'],
  tRegTel5: ['Solo usaremos tu número para esta llamada.', 'We will only use your number for this call.'],
  tRegTelCond: [
    'Tolvan guarda tu número de móvil hasta que te haya llamado, y no lo usa para nada más. La llamada es gratuita.',
    'Tolvan keeps your mobile number until we have called you, and uses it for nothing else. The call is free.',
  ],
  m_reg_telOk: [
    'Hemos apuntado tu número. Te llamaremos en cuanto podamos.',
    'We have your number and will call you as soon as we can.',
  ],
  m_reg_telKo: [
    'No hemos podido apuntar tu número. Inténtalo de nuevo.',
    'We could not take down your number. Please try again.',
  ],
} satisfies Texts;
