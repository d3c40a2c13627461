import { requestText } from './main-api';

const name = '__RequestVerificationToken';
let latest = 0;

/** Loads the anti-forgery token into the element `#formToken`, where the login services read it. */
export async function getToken(): Promise<void> {
  const request = ++latest;
  const form = await requestText('account/newAntiForgeryPartial', { credentials: 'include' });
  if (form === undefined || request !== latest) return;
  const received = new DOMParser().parseFromString(form, 'text/html').querySelector(`[name=${name}]`);
  const field = document.createElement('input');
  field.type = 'hidden';
  field.name = name;
  field.value = received?.getAttribute('value') ?? '';
  document.getElementById('formToken')?.replaceChildren(field);
}
