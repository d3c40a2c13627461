import { es } from './es.ts';

/** The language table and the failure texts of a language; with "keys" every text is its own key. */
export function textsOf(_language: string, mode: 'table' | 'keys') {
  const resources = mode === 'keys' ? Object.fromEntries(Object.keys(es).map((key) => [key, key])) : es;
  return { resources, failCodes: { error101: 'Usuario o contraseña incorrectos.' } };
}
