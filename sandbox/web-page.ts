import { Reply } from './operator.ts';

/** A page that is not part of the application. Documents are in a `<main>`; embedded widgets fill their frame. */
export const webPage = (title: string, body: string, styles = '') =>
  new Reply(`<!doctype html>
<html lang="es"><meta charset="utf-8"><meta name="viewport" content="width=device-width"><title>${title}</title>
<link rel="stylesheet" href="/pages/page.css"><style>${styles}</style>
${body}</html>`);
