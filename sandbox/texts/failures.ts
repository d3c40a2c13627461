import type { Texts } from './language.ts';

/** The texts of error codes. {0} and {1} are placeholders for the values of the error. */
export const failures: Texts = {
  // Login
  error100: [
    'No hemos podido abrir tu sesión. Inténtalo de nuevo.',
    'We could not log you in. Please try again.',
  ],
  error101: ['El usuario no existe o no está activo.', 'This user does not exist or is not active.'],
  error105: [
    'Tu cuenta está pendiente de activar. Revisa tu correo.',
    'Your account has yet to be activated. Please check your email.',
  ],
  error107: ['El usuario o la contraseña no son correctos.', 'Your username or password is incorrect.'],
  error112: ['Tu cuenta está autoexcluida.', 'Your account is self-excluded.'],
  error143: [
    'Tu cuenta está bloqueada por varios intentos fallidos.',
    'Your account is locked after several failed attempts.',
  ],
  error704: ['Tu cuenta está cerrada.', 'Your account is closed.'],
  error705: [
    'Tu cuenta está suspendida. Ponte en contacto con nosotros.',
    'Your account is suspended. Please contact us.',
  ],
  error706: ['Esta cuenta pertenece a otra región.', 'This account belongs to another region.'],
  error707: [
    'Tienes una autoprohibición vigente.',
    'You are currently barred from gambling at your own request.',
  ],
  error708: [
    'No puedes jugar con esta cuenta. Ponte en contacto con nosotros.',
    'You cannot gamble with this account. Please contact us.',
  ],

  // Account
  error2206: ['Ya existe una cuenta con estos datos.', 'There is already an account with these details.'],
  error2405: [
    'Antes de continuar tienes que aceptar los nuevos términos y condiciones.',
    'Before you continue, you need to accept the new terms and conditions.',
  ],

  // Money
  error174: [
    'Antes de continuar tienes que verificar tu identidad.',
    'Before you continue, you need to verify your identity.',
  ],
  error171: [
    'Con este depósito pasarías tu límite {0}. Ahora puedes depositar {1}.',
    'This deposit would take you over your {0} limit. You can deposit {1} now.',
  ],
  error172: ['El importe no es válido.', 'The amount is not valid.'],
  error173: ['No tienes saldo suficiente.', 'You do not have enough money.'],
  error177: [
    'El importe que puedes retirar es inferior al mínimo.',
    'The amount you can withdraw is below the minimum.',
  ],
  error2007: ['El importe mínimo es {0}€.', 'The minimum amount is {0}€.'],
  error2201: ['El importe tiene que ser inferior a {0}€.', 'The amount must be less than {0}€.'],
  error2212: ['Tus documentos están pendientes de revisión.', 'Your documents are awaiting review.'],
  error2213: [
    'Tu número de móvil no es válido para este método de pago.',
    'Your mobile number is not valid for this payment method.',
  ],
  error2214: ['La dirección de la cartera no es válida.', 'The address of the wallet is not valid.'],
  error2410: ['El proveedor ha rechazado el pago.', 'The provider has refused the payment.'],
  error4577: [
    'Antes de continuar tienes que aceptar las condiciones del depósito.',
    'Before you continue, you need to accept the terms of the deposit.',
  ],
};
