// Redirects the customer to a payment gateway, with a form that is filled from the page's address.
import './missing-functions';
import { bootConfiguration } from '../app/core/globals';
import { readCookie } from '../app/core/cookies';
import { gatewayForm, type GatewayName } from './gateway-form';

const { gateway } = document.documentElement.dataset;
const { PAYMENT_GATEWAY_ORIGINS } = bootConfiguration();
/**
 * The name comes from the `data-gateway` attribute of the page's root element. The cast checks
 * nothing at run time, so without that attribute undefined is passed on here.
 */
const gatewayRequest = gatewayForm(gateway as GatewayName, location.href, PAYMENT_GATEWAY_ORIGINS);
if (gatewayRequest) {
  const form = document.createElement('form');
  form.method = 'post';
  form.action = gatewayRequest.action;
  for (const [name, value] of gatewayRequest.fields) {
    const field = document.createElement('input');
    field.type = 'hidden';
    field.name = name;
    field.value = value;
    form.append(field);
  }
  // Browsers ignore `submit()` on a form that is outside the document, so it has to be attached
  // first. Its hidden fields add nothing visible to the page.
  document.body.append(form);
  form.submit();
} else {
  console.error('This is no gateway of PAYMENT_GATEWAY_ORIGINS');
  document.body.append(
    readCookie('idioma') === 'en'
      ? 'We cannot open the payment page. Go back and choose another way to pay.'
      : 'No podemos abrir la página del pago. Vuelve atrás y elige otra forma de pagar.',
  );
}
