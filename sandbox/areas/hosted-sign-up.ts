import type { Call, OperationCall, Operations } from '../operator.ts';
import { webPage } from '../web-page.ts';
import { openAccount } from './registration.ts';

/** The labels and formats of each licence's sign-up form. */
const formats: Record<string, { document: string; phone: string; pattern: string; digits: string }> = {
  mexico: {
    document: 'CURP',
    phone: 'Celular (10 dígitos)',
    pattern: '[A-Za-z0-9]{18}',
    digits: '[0-9]{10}',
  },
  colombia: {
    document: 'Cédula',
    phone: 'Celular (10 dígitos)',
    pattern: '[0-9]{6,10}',
    digits: '3[0-9]{9}',
  },
  panama: {
    document: 'Cédula',
    phone: 'Celular (8 dígitos)',
    pattern: '[0-9\\-]{5,13}',
    digits: '6[0-9]{7}',
  },
};

/** A short sign-up form, like those on the sites of the operator's other countries. */
function form({ world }: Call) {
  const { document, phone, pattern, digits } = formats[world.licence.name] ?? formats.panama;
  // In Colombia the form fills the window. In other countries it is in a dialog that has a close button already.
  const close = world.licence.name === 'colombia' ? 'data-close="always"' : 'data-close';
  const field = (name: string, label: string, attributes: string) =>
    `<label>${label}<input name="${name}" required ${attributes}></label>`;
  return webPage(
    'Registro',
    `<link rel="stylesheet" href="/sign-up/form.css">
<main>
<header><h1>Crea tu cuenta</h1><button type="button" ${close} aria-label="Cerrar">×</button></header>
<form>
${field('name', 'Nombre', 'autocomplete="given-name"')}
${field('surname', 'Apellido', 'autocomplete="family-name"')}
${field('document', document, `autocomplete="off" pattern="${pattern}"`)}
${field('phone', phone, `type="tel" autocomplete="tel-national" pattern="${digits}"`)}
${field('email', 'Correo electrónico', 'type="email" autocomplete="email"')}
${field('username', 'Usuario', 'autocomplete="username" autocapitalize="none" pattern="[A-Za-z0-9]{4,15}"')}
${field('password', 'Contraseña (mínimo 8 caracteres)', 'type="password" autocomplete="new-password" minlength="8"')}
<label>Código promocional (opcional)<input name="promotion" autocomplete="off"></label>
<label class="choice"><input type="checkbox" required>Soy mayor de edad y acepto los términos y condiciones.</label>
<p role="alert"></p>
<button class="main">Crear cuenta</button>
</form>
<section hidden>
<h2 tabindex="-1">¡Tu cuenta está lista!</h2>
<p>¿Cómo quieres empezar?</p>
<button class="main" data-dest="Cashier">Depositar</button>
<button data-dest="Home">Ir al inicio</button>
</section>
</main>
<script src="/sign-up/form.js"></script>`,
  );
}

function register(call: Call) {
  const { name, surname, document, phone, email, username, password } = call.body as Record<string, string>;
  const opened = openAccount(call, username, password, {
    Nombre: name,
    PrimerApellido: surname,
    SegundoApellido: '',
    NIF: document,
    NumMovil: phone,
    Direccion_Correo: email,
  });
  return { success: opened };
}

/** The form is on another site and gets no session cookie, so it identifies the session by a key in its address. */
const withSession = (answer: (call: Call) => unknown) => (call: OperationCall) => {
  const session = call.world.sessions.bySignUpKey(call.rest.split('/')[0]);
  return session && answer({ ...call, session });
};

export const hostedSignUp: Operations = {
  'GET /registro/*': withSession(form),
  'POST /registro/*': withSession(register),
  'GET /tvexonline/registropa/reg.html': form,
  'POST /tvexonline/registropa/register': register,
};
