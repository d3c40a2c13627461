/** A request taken apart. */
export interface Incoming {
  method: string;
  path: string;
  query: Record<string, string>;
  rawQuery: string;
  /** The fields of a form or JSON body, or the body's text where it has none. */
  body: unknown;
}

/** One request as the list under /sandbox/requests shows it; `status` is 0 until, and unless, it is answered. */
export interface LoggedRequest extends Incoming {
  time: number;
  status: number;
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
  const query = Object.fromEntries(new URLSearchParams(rawQuery));
  return { method, path, query, rawQuery, body: bodyOf(typeof body === 'string' ? body : '') };
}
