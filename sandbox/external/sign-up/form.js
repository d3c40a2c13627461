// The hosted sign-up form. It posts messages with an "action" to the application that embeds it.
const post = (action, more) => parent.postMessage({ action, ...more }, '*');
const form = document.querySelector('form');
const query = new URLSearchParams(location.search);
/**
 * Stays undefined unless the parent sends a payment method; it is passed on with `RegOK`.
 */
let param;

form.promotion.value = query.get('codepromotion') ?? '';
addEventListener('message', ({ source, data }) => {
  // The payment method with which the customer wants to deposit after the sign-up.
  if (source === parent && data?.name) param = { name: data.name };
});
// Sent after the listener above is attached, so that a message the parent sends in answer isn't
// missed.
post('stratIFrame');

const close = document.querySelector('[data-close]');
close.addEventListener('click', () => post('closeModal'));
// Hidden only if the address has `iswebapppc=true` and the button isn't marked
// `data-close="always"`. With any other value, or none, it is shown.
close.hidden = query.get('iswebapppc') === 'true' && close.dataset.close !== 'always';
form.addEventListener('submit', async (event) => {
  event.preventDefault();
  const button = form.querySelector('button');
  const alert = form.querySelector('[role=alert]');
  // Disabled until the answer is there, so that a second click doesn't register the customer
  // twice.
  button.disabled = true;
  alert.textContent = '';
  const body = JSON.stringify(Object.fromEntries(new FormData(form)));
  // A failed request and a reply that isn't JSON both become `lost`, which selects the message
  // about the connection below.
  const answer = await fetch('register', { method: 'POST', body })
    .then((reply) => reply.json())
    .catch(() => ({ lost: true }));
  button.disabled = false;
  if (!answer.success) {
    alert.textContent = answer.lost
      ? 'No pudimos crear tu cuenta. Revisa tu conexión e inténtalo de nuevo.'
      : 'No pudimos crear tu cuenta: ya hay una con estos datos.';
    return;
  }
  post('trackEvent', { event: ['FinishRegister', 'OK', form.username.value, '', 'event'] });
  form.hidden = true;
  // The inline style hides the form even where a style sheet sets a `display` that overrides
  // `hidden`.
  form.style.display = 'none';
  const welcome = document.querySelector('section');
  welcome.hidden = false;
  // Works only after the section is shown, since hidden elements can't take the focus.
  welcome.querySelector('h2').focus();
  post('goTop');
});
document.querySelector('section').addEventListener('click', ({ target }) => {
  if (target.dataset.dest) post('RegOK', { dest: target.dataset.dest, param });
});
