/** The Spanish texts of the failure codes; {0} and {1} stand for the failure's values. */
export const failCodes: Record<string, string> = {
  // Login
  error100: 'No hemos podido abrir tu sesión. Inténtalo de nuevo.',
  error101: 'El usuario no existe o no está activo.',
  error105: 'Tu cuenta está pendiente de activar. Revisa tu correo.',
  error107: 'El usuario o la contraseña no son correctos.',
  error112: 'Tu cuenta está autoexcluida.',
  error143: 'Tu cuenta está bloqueada por varios intentos fallidos.',
  error704: 'Tu cuenta está cerrada.',
  error705: 'Tu cuenta está suspendida. Ponte en contacto con nosotros.',
  error706: 'Esta cuenta pertenece a otra región.',
  error707: 'Tienes una autoprohibición vigente.',
  error708: 'No puedes jugar con esta cuenta. Ponte en contacto con nosotros.',

  // Account
  error2206: 'Ya existe una cuenta con estos datos.',
  error2405: 'Antes de continuar tienes que aceptar los nuevos términos y condiciones.',

  // Money
  error174: 'Antes de continuar tienes que verificar tu identidad.',
  error171: 'Con este depósito pasarías tu límite de {0}. Ahora puedes depositar {1}.',
  error172: 'El importe no es válido.',
  error173: 'No tienes saldo suficiente.',
  error177: 'El importe que puedes retirar es inferior al mínimo.',
  error2007: 'El importe mínimo es {0} €.',
  error2201: 'El importe tiene que ser inferior a {0} €.',
  error2212: 'Tus documentos están pendientes de revisión.',
  error2213: 'Tu número de móvil no es válido para este método de pago.',
  error4577: 'Antes de continuar tienes que aceptar las condiciones del depósito.',
};
