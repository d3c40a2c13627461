import type { Texts } from './language.ts';

/** The texts of the loyalty card. */
export const card = {
  // The card
  TolvanCardc: ['Tarjeta Tolvan', 'Tolvan card'],
  TolvanCardToChecknumber: ['Número de tarjeta', 'Card number'],
  TolvanCardBalance: ['Saldo', 'Balance'],
  TolvanCardDate: ['Fecha', 'Date'],
  GetCardCode: ['Ver el código de barras', 'Show the barcode'],
  GetCardManage: ['Gestiona tu tarjeta', 'Manage your card'],
  GetCardChangePin: ['Cambiar el PIN', 'Change the PIN'],
  GetCardUnlock: ['Desbloquear la tarjeta', 'Unlock the card'],
  GetCardlostcard: ['He perdido mi tarjeta', 'I have lost my card'],
  GetCardAccessActiveKO: [
    'Ahora mismo no podemos consultar tu tarjeta. Inténtalo de nuevo en unos minutos.',
    'We cannot look up your card right now. Please try again in a few minutes.',
  ],

  // Numbers and PINs
  GetCardChecknumKO: [
    'Este número no es de una tarjeta Tolvan. Compruébalo.',
    'This is not the number of a Tolvan card. Please check it.',
  ],
  v2_errorTarj: ['Escribe las 16 cifras de la tarjeta nueva.', 'Enter the 16 digits of the new card.'],
  GetCardRepeatPin: ['Repite el PIN', 'Repeat the PIN'],
  v2_pinObl: ['Escribe el PIN.', 'Enter the PIN.'],
  v2_pinNum: ['El PIN solo tiene cifras.', 'The PIN consists of digits only.'],
  v2_pinNum1: ['El PIN tiene 4 cifras.', 'The PIN has 4 digits.'],
  v2_errorPin: ['Los dos PIN no son iguales.', 'The two PINs do not match.'],
  v2_pinRegExNotEqNotConsec: [
    'Elige 4 cifras difíciles de adivinar: ni todas iguales ni seguidas.',
    'Choose 4 digits that are hard to guess: neither all the same nor in sequence.',
  ],

  // Linking a card
  GetCardLink: ['Tu tarjeta Tolvan', 'Your Tolvan card'],
  TolvancardPin: ['PIN de tu tarjeta', 'PIN of your card'],
  TolvanLinkedCard01: ['La tarjeta', 'The card'],
  TolvanLinkedCard02: ['ya está asociada a tu cuenta.', 'is now linked to your account.'],
  GetCardActivateTarKO: [
    'No hemos podido asociar la tarjeta. Inténtalo de nuevo en unos minutos.',
    'We could not link the card. Please try again in a few minutes.',
  ],
  checkhasdnierror: [
    'Ya hay una tarjeta a tu nombre. Asocia esa, o pide ayuda a nuestro equipo.',
    'There is already a card in your name. Link that one, or ask our team for help.',
  ],
  TolvancardAdvantages: ['Ventajas de tu tarjeta', 'What your card does for you'],
  TolvancardAdvantages01: [
    'Juega en los locales con el saldo de tu tarjeta, sin llevar dinero encima.',
    'Bet in our shops with the balance of your card, without carrying cash.',
  ],
  TolvancardAdvantages02: [
    'Consulta aquí tus apuestas del local y cobra tus premios en tu cuenta.',
    'See your shop bets here and have your winnings paid into your account.',
  ],

  // Ordering a card
  v2_obTarj: ['Consigue tu tarjeta', 'Get your card'],
  tolvancardrequested: [
    'Ya tienes una tarjeta o la has pedido: solo puede haber una por persona.',
    'You already have a card or have ordered one: there is only one per person.',
  ],
  sendcommunicatdisabled: [
    'No recibes nuestras promociones por SMS y correo. ¿Quieres recibirlas junto con tu tarjeta?',
    'You do not receive our promotions by text and email. Would you like to receive them along with your card?',
  ],
  notWantpromotions: ['No, gracias', 'No, thank you'],
  acceptContinue: ['Sí, quiero', 'Yes, please'],
  GetCardverifydata: [
    'Comprueba tus datos: la tarjeta llegará a esta dirección.',
    'Check your details: we will send the card to this address.',
  ],
  getcardccaa: [
    'La tarjeta se usa en los locales de una <b>comunidad autónoma</b>. Elige la tuya:',
    'The card can be used in the shops of one <b>Spanish region</b>. Choose yours:',
  ],
  v2_CCAA: ['Comunidad autónoma', 'Region'],
  GetCardUseCCAA: [
    'Elige la comunidad en la que usarás la tarjeta.',
    'Choose the region where you will use the card.',
  ],
  GetCardpostal: ['Dirección postal', 'Postal address'],
  v2_NomyAp: ['Nombre y apellidos', 'Full name'],
  GetCardnumber: ['Calle y número', 'Street and number'],
  GetCardletter: ['Piso y puerta (opcional)', 'Floor and door (optional)'],
  GetCardcity: ['Población', 'Town or city'],
  tfailformat: ['Escribe las 5 cifras del código postal.', 'Enter the 5 digits of the postcode.'],
  GetCardCPCCAA: [
    'Este código postal no es de la comunidad elegida.',
    'This postcode is not in the region you have chosen.',
  ],
  GetCarddata: ['Datos de la tarjeta', 'Card details'],
  GetCardrequestingError: [
    'No hemos podido pedir tu tarjeta. Inténtalo de nuevo en unos minutos.',
    'We could not order your card. Please try again in a few minutes.',
  ],
  getcardpostaltit: ['Tarjeta en camino', 'Your card is on its way'],
  GetCardcodpostal: [
    'Te llegará por correo en unos días. Mientras tanto ya puedes usar su número.',
    'It will arrive by post in a few days. You can already use its number.',
  ],

  // After the order
  GetCardCreatedOK: ['Tu tarjeta está lista', 'Your card is ready'],
  GetCardCreated01: ['El número de tu tarjeta es', 'Your card number is'],
  GetCardCreated011: ['y ya está asociada a tu cuenta.', 'and the card is already linked to your account.'],
  GetCardCreated02: [
    'Puedes usarla <b>desde ahora</b>: escribe su número en los terminales de los locales.',
    'You can use it <b>from now on</b>: enter its number at the terminals in our shops.',
  ],
  GetCardCreated03: [
    'Encontrarás el número siempre que quieras en <b>Mi tarjeta</b>.',
    'You can always find the number under <b>My card</b>.',
  ],
  GetCarduse: ['Cómo se usa', 'How to use it'],
  GetCarduse01: [
    'Pasa la tarjeta por el lector del terminal, o <b>escribe su número</b>.',
    'Swipe the card at the terminal, or <b>enter its number</b>.',
  ],
  GetCarduse02: ['El terminal te pedirá el PIN.', 'The terminal will ask for your PIN.'],
  v2_introPin1: [
    'Escribe <b>las 4 cifras</b> que has elegido.',
    'Enter <b>the 4 digits</b> you have chosen.',
  ],
  GetCarduse04: [
    'Apuesta con el saldo de la tarjeta. <b>Los premios</b> vuelven a ella.',
    'Bet with the balance of the card. <b>Winnings</b> go back onto it.',
  ],
  GetCarduse05: [
    'No digas tu PIN a nadie. Nuestro equipo nunca te lo pedirá.',
    'Never tell anyone your PIN. Our staff will never ask you for it.',
  ],

  // The PIN, and a locked card
  v2_intNewPin: ['Cambia el PIN de tu tarjeta', 'Change the PIN of your card'],
  GetCardenterpintxt: [
    'Escribe el PIN que tienes ahora y dos veces el nuevo.',
    'Enter your current PIN, and the new one twice.',
  ],
  GetCardPin: ['PIN actual', 'Current PIN'],
  GetCardPinnew: ['PIN nuevo', 'New PIN'],
  GetCardPinconfirm: ['Repite el PIN nuevo', 'Repeat the new PIN'],
  GetCardPinOK: ['El PIN de tu tarjeta ha cambiado.', 'The PIN of your card has been changed.'],
  GetCardtryingPinKO: [
    'No hemos podido cambiar el PIN. Comprueba el que tienes ahora.',
    'We could not change the PIN. Please check your current one.',
  ],
  GetCardUnlockSecurity: [
    'Por tu seguridad, escribe <b>la contraseña de tu cuenta</b>.',
    'For your security, enter <b>the password of your account</b>.',
  ],
  GetCardpassonline: ['Contraseña de tu cuenta', 'Password of your account'],
  GetCardpasswordKO: ['La contraseña no es correcta.', 'The password is incorrect.'],
  GetCardNewPin: ['Elige <b>un PIN nuevo</b> para tu tarjeta.', 'Choose <b>a new PIN</b> for your card.'],
  GetCardnotunblocked: ['No hemos podido desbloquear la tarjeta.', 'We could not unlock the card.'],
  GetCardNotUnlock: ['Esta tarjeta no se puede desbloquear aquí.', 'This card cannot be unlocked here.'],
  GetCardhelp: ['Ponte en contacto con nosotros y te ayudaremos.', 'Contact us and we will help you.'],
  GetCardUnblocked: ['Tu tarjeta vuelve a estar activa.', 'Your card is active again.'],

  // A lost card
  GetCardLosttxt: [
    'Protege tu saldo: <b>cambia el PIN cuanto antes</b>. Después consigue otra tarjeta.',
    'Protect your balance: <b>change the PIN as soon as you can</b>. Then get yourself another card.',
  ],
  GetCardChangePin01txt: [
    'Quien encuentre la tarjeta no podrá usarla con el PIN antiguo.',
    'Whoever finds the card will not be able to use it with the old PIN.',
  ],
  GetCardChangeGet: ['Consigue una tarjeta nueva', 'Get a new card'],
  v2_reempTarj: ['Pídela gratis en cualquier local.', 'Ask for one in any of our shops, free of charge.'],
  GetCardChangeGet02: ['Buscar un local', 'Find a shop'],
  GetCardChangeMake: ['¿Ya tienes la tarjeta nueva?', 'Do you have the new card?'],
  v2_GetCardChangeMaketxt: [
    'Sustituye la que has perdido: tu saldo pasará a la nueva.',
    'Replace the one you have lost: your balance will move to the new one.',
  ],
  GetCardChangeReplace: ['Sustituir la tarjeta', 'Replace the card'],
  GetCardlost: ['Sustituir la tarjeta', 'Replace the card'],
  GetCarstep2txt: [
    'Escribe el número de la tarjeta nueva. Está debajo del código de barras.',
    'Enter the number of the new card. It is below the barcode.',
  ],
  GetCarstep3txt: ['Elige <b>un PIN</b> para la tarjeta nueva.', 'Choose <b>a PIN</b> for the new card.'],
  GetCardnewcardonly: [
    'Esta tarjeta ya está en uso. Necesitas una nueva.',
    'This card is already in use. You need a new one.',
  ],
  GetCarnewlink: [
    'La tarjeta nueva ya sustituye a la que has perdido.',
    'The new card has replaced the one you lost.',
  ],
  GetCardNotMake: [
    'No hemos podido sustituir la tarjeta. Inténtalo de nuevo en unos minutos.',
    'We could not replace the card. Please try again in a few minutes.',
  ],

  // Transfers between the account and the card
  uPBalance: ['Tu saldo', 'Your balance'],
  TolvanCardBalanceOnline: ['Cuenta online', 'Account'],
  TolvanCardBalance0: ['Tarjeta', 'Card'],
  TolvanCardtransferbal: ['Traspasar saldo', 'Transfer'],
  From: ['De', 'From'],
  To: ['A', 'To'],
  TolvanCardintimport: ['¿Cuánto quieres traspasar?', 'How much would you like to transfer?'],
  v2_errorSaldo: [
    'Escribe un importe que no supere el saldo disponible.',
    'Enter an amount no higher than the balance available.',
  ],
  v2_introPin: ['Escribe el PIN de tu tarjeta para confirmar.', 'Enter the PIN of your card to confirm.'],
  TolvanCardtransfer00: ['Vas a traspasar', 'You are about to transfer'],
  TolvanCardtransfer01: ['Traspaso realizado', 'Transfer complete'],
  TolvanCardtransfer02: ['Has traspasado', 'You have transferred'],
  TolvanCardtransfer03: ['de tu cuenta online a tu tarjeta.', 'from your online account to your card.'],
  TolvanCardtransfer04: ['de tu tarjeta a tu cuenta online.', 'from your card to your online account.'],
  GetCardtransatarKO: [
    'No hemos podido hacer el traspaso. Inténtalo de nuevo en unos minutos.',
    'We could not make the transfer. Please try again in a few minutes.',
  ],
} satisfies Texts;
