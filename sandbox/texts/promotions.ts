import type { Texts } from './language.ts';

/** The texts of free bets, casino bonuses, campaigns, invitations and the tour. */
export const promotions = {
  // Free bets
  fbtotal: ['Total', 'Total'],
  fbpendient: ['pendientes', 'pending'],
  fbdisponib: ['disponibles', 'available'],
  fbpen: ['Freebets pendientes', 'Pending free bets'],
  fbdis: ['Freebets disponibles', 'Available free bets'],
  seeMore: ['Ver más', 'See more'],
  fb_txt_num1: ['Ahora mismo no tienes freebets.', 'You have no free bets right now.'],
  fbnoPresencial: [
    'Ahora mismo no tienes freebets para locales.',
    'You have no free bets for our shops right now.',
  ],
  fb_txt_active1: ['Cómo usar tus freebets', 'How to use your free bets'],
  fb_txt_active2: ['Añade tus selecciones al boleto.', 'Add your selections to the bet slip.'],
  fb_txt_active3: [
    'Pulsa <b>Freebet</b> en el boleto y elige la que quieras.',
    'Press <b>Free bets</b> in the bet slip and choose the one you want.',
  ],
  fb_txt_active4: [
    'Comprueba que tu apuesta cumple la cuota mínima.',
    'Check that your bet meets the minimum odds.',
  ],
  fb_txt_active5: [
    'Pulsa <b>Apostar</b>: si aciertas, las ganancias son tuyas.',
    'Place <b>your bet</b>: if you win, the winnings are yours.',
  ],
  fb_sst_txt: ['Cómo usar tus freebets en un local', 'How to use your free bets in a shop'],
  fb_sst_txt01: ['Anota el <b>código</b> de tu freebet.', 'Make a note of the <b>code</b> of your free bet.'],
  fb_sst_txt02: ['Ve a tu punto de venta más cercano.', 'Go to your nearest shop.'],
  fb_sst_txt03: ['Haz tu apuesta en el terminal.', 'Place your bet at the terminal.'],
  fb_sst_txt04: [
    'Escribe el código cuando el terminal te lo pida.',
    'Enter the code when the terminal asks for it.',
  ],
  fb_sst_txt05: [
    'Guarda el tiquete hasta que termine el evento.',
    'Keep the ticket until the event is over.',
  ],

  // The cards of promotions
  fb_text_pend1: ['Apuesta', 'Stake'],
  fb_text_pend2: ['a una cuota mínima de', 'at minimum odds of'],
  fb_text_pend3: ['para conseguir tu freebet.', 'to earn your free bet.'],
  fbpendate01: ['Tienes hasta el', 'You have until'],
  fbpendate02: ['para completarla.', 'to complete it.'],
  fbpenmasinfo: ['Más información', 'More information'],
  fb_promoeuro_text01: ['Te devolvemos', 'We refund'],
  fb_promo_text04: ['el', ''],
  fb_promo_text05: ['en freebets', 'in free bets'],
  fb_promo_text03: ['de estos días,', 'on these days,'],
  fb_promoeuro_text02: ['el', ''],
  fb_promoeuro_text03: ['de tus pérdidas online', 'of your online losses'],
  fb_promoeuro_text04: ['desde el', 'from'],
  fb_promoeuro_text05: ['hasta el', 'to'],
  fb_promoeuroP_text01: ['el', ''],
  fb_promoeuroP_text02: ['de tus pérdidas en local', 'of your losses in shops'],
  fbpromosubtitledev: ['Devolución del', 'Refund of'],
  fbpromosubtitleperd: ['de tus pérdidas', 'of your losses'],
  fb_promoeuro_text07: ['Actualizado el', 'Updated on'],
  Stade: ['Estado', 'Status'],

  // Free bets that are locked until the customer confirms his phone number
  fbverificamob01: [
    'Confirma tu móvil para usar tus freebets. Te hemos enviado un código por SMS.',
    'Confirm your mobile number to use your free bets. We have sent you a code by text.',
  ],
  fbverificamob02: ['Código del SMS', 'Code from the text'],
  fbverificamob03: ['¿No te ha llegado?', 'Has it not arrived?'],
  fbverificamob04: ['Te enviaremos otro código al', 'We will send another code to'],
  fbverificamob05: ['Enviar otro código', 'Send another code'],
  fbfreebets: [
    'Verifica tu identidad para usar tus freebets.',
    'Verify your identity to use your free bets.',
  ],
  correctcode: [
    'Código correcto. Ya puedes usar tus freebets.',
    'That is the right code. You can now use your free bets.',
  ],
  incorrectcode: ['El código no es correcto.', 'The code is incorrect.'],
  regsmsrecib: ['Te hemos enviado un SMS con otro código.', 'We have sent you a text with another code.'],
  regsmsmore: [
    'No podemos enviarte más códigos por ahora. Inténtalo más tarde.',
    'We cannot send you any more codes for now. Please try again later.',
  ],

  // Free bets of the shops
  fbneedCard: [
    'Necesitas una tarjeta Tolvan para tener freebets en los locales.',
    'You need a Tolvan card to receive free bets in our shops.',
  ],
  fbCardNo: ['¿Aún no tienes tu tarjeta?', 'Do you not have your card yet?'],
  GetCardordertx00: [
    'Consíguela gratis de la forma que prefieras:',
    'Get it free of charge, whichever way suits you:',
  ],
  GetCardordertx01: ['Recógela en un local', 'Collect it in a shop'],
  GetCardordertx011: ['Busca el más cercano', 'Find the nearest one'],
  GetCardordertx02: ['Recíbela en casa', 'Receive it at home'],
  GetCardordertx022: [
    'Solo para clientes que ya han hecho un depósito',
    'Only for customers who have already made a deposit',
  ],
  fbCardpromotions: [
    'Si ya tienes una, asóciala a tu cuenta.',
    'If you already have one, link it to your account.',
  ],
  GetCardOnlylink: [
    'Ahora mismo no podemos asociar tu tarjeta. Inténtalo más tarde.',
    'We cannot link your card right now. Please try again later.',
  ],
  GetCardOnlylink_send: [
    'Ahora mismo no podemos enviarte una tarjeta. Inténtalo más tarde.',
    'We cannot send you a card right now. Please try again later.',
  ],
  GetCardnodeposit: [
    'Para recibir la tarjeta en casa tienes que haber hecho un depósito.',
    'To receive the card at home, you need to have made a deposit.',
  ],
  IcoDeposit: ['Depositar', 'Deposit'],
  tolvancardverifdocum: [
    'Para tener una tarjeta antes tienes que verificar tu identidad y tu residencia.',
    'Before you can have a card, you need to verify your identity and your address.',
  ],

  // Casino bonuses
  RECOMPENSAS: ['Recompensas', 'Rewards'],
  SlotBonusAct: ['Tus bonos de casino', 'Your casino bonuses'],
  SlotBonusRecomNo: ['Ahora mismo no tienes bonos de casino.', 'You have no casino bonuses right now.'],
  btnPlayNow: ['Jugar ahora', 'Play now'],
  ifrFdbAcceptDeclineTitle: ['Tu primer depósito tiene premio', 'Your first deposit earns a bonus'],
  ifrFdbAcceptDeclineMsg: [
    'Te regalamos un bono de casino por el importe de tu depósito. ¿Lo quieres?',
    'We will match your deposit with a casino bonus. Would you like it?',
  ],
  ifrFdbAcceptDeclineAcceptBtn: ['Lo quiero', 'Yes, please'],
  ifrFdbAcceptDeclineDeclineBtn: ['No, gracias', 'No, thank you'],
  ifrFdbMinAmountTitle: ['Depósito insuficiente', 'Deposit too small'],
  ifrFdbMinAmountMsg: [
    'Tu depósito no llega al mínimo de la promoción.',
    'Your deposit is below the minimum for this promotion.',
  ],
  ifrFdbMaxAcceptDeclineTitle: ['El bono tiene un máximo', 'The bonus has a maximum'],
  ifrFdbMaxAcceptDeclineMsgTemplate: [
    'Tu depósito supera el máximo de la promoción. Te ofrecemos un bono de ${maxamount}. ¿Lo quieres?',
    'Your deposit is above the maximum for this promotion. We can offer you a bonus of ${maxamount}. Would you like it?',
  ],
  ifrFdbMaxAcceptDeclineAcceptBtn: ['Lo quiero', 'Yes, please'],
  ifrFdbMaxAcceptDeclineDeclineBtn: ['No, gracias', 'No, thank you'],
  ifrFdbGenericErrorTitle: ['No hemos podido darte el bono', 'We could not give you the bonus'],
  ifrFdbGenericErrorMessage: [
    'Ha habido un problema. Escríbenos y lo arreglamos.',
    'Something went wrong. Write to us and we will put it right.',
  ],
  ifrFdbGenericErrorAcceptButton: ['Aceptar', 'OK'],

  // Campaigns
  VANTOREL: ['Vantorel', 'Vantorel'],

  // Invitations
  InviteFriendtxt01: ['Invita a tus amigos a Tolvan y', 'Invite your friends to Tolvan and'],
  InviteFriendtxt011: [' ganáis 10€ cada uno.', ' you each get 10€.'],
  InviteFriendtxt02: ['Comparte tu código con un amigo', 'Share your code with a friend'],
  InviteFriendtxt03: ['Tu código', 'Your code'],
  InviteFriendtxt04: ['Tu amigo se registra con él', 'Your friend signs up with it'],
  InviteFriendtxt05: [
    'Cuando haga su primer depósito, los dos recibís 10€',
    'When your friend makes a first deposit, you both get 10€',
  ],
  InviteFriendtxt06: ['Condiciones de la promoción', 'Terms of the promotion'],
  InviteFriendtxt07: ['Compartir mi código', 'Share my code'],
  addfriendsharetxt01: ['¿Cómo quieres compartirlo?', 'How would you like to share it?'],
  email: ['E-mail', 'Email'],

  // Tour
  rTitle: ['Regístrate', 'Sign up'],
} satisfies Texts;
