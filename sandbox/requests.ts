/** One request as the list under /sandbox/requests shows it. */
export interface LoggedRequest {
  time: number;
  method: string;
  path: string;
  query: Record<string, string>;
  rawQuery: string;
  body: unknown;
  status: number;
}

/** A request taken apart, before anybody has answered it. */
export interface Incoming {
  method: string;
  path: string;
  query: Record<string, string>;
  rawQuery: string;
  /** The fields of a form or JSON body, or the body's text where it has none. */
  body: unknown;
  text: string;
}

function bodyOf(text: string): unknown {
  if (!text) return '';
  try {
    return JSON.parse(text) as unknown;
  } catch {
    return text.includes('=') ? Object.fromEntries(new URLSearchParams(text)) : text;
  }
}

export function takeApart(method: string, url: string, body: unknown): Incoming {
  const [path, ...rest] = url.split('?');
  const rawQuery = rest.join('?');
  const text = typeof body === 'string' ? body : '';
  return {
    method,
    path,
    rawQuery,
    query: Object.fromEntries(new URLSearchParams(rawQuery)),
    body: bodyOf(text),
    text,
  };
}
