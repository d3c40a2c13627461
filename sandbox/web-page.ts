import { Reply } from './operator.ts';

/** A page that comes from others than the application. Documents stand in a `<main>`; what is embedded fills its frame. */
export const webPage = (title: string, body: string, styles = '') =>
  new Reply(`<!doctype html>
<html lang="es"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
<link rel="stylesheet" href="/pages/page.css"><style>${styles}</style>
${body}</html>`);
