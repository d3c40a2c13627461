import { ask } from './main-api';

const name = '__RequestVerificationToken';
let latest = 0;

/** Fetches the token that the login services send with their forms, and puts it where they look for it. */
export async function getToken(): Promise<void> {
  const request = ++latest;
  const form = await ask('account/newAntiForgeryPartial', { credentials: 'include' });
  if (form === undefined || request !== latest) return;
  const sent = new DOMParser().parseFromString(form, 'text/html').querySelector(`[name=${name}]`);
  const field = document.createElement('input');
  field.type = 'hidden';
  field.name = name;
  field.value = sent?.getAttribute('value') ?? '';
  document.getElementById('formToken')?.replaceChildren(field);
}
