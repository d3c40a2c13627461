/** A parsed request. */
export interface ParsedRequest {
  method: string;
  path: string;
  query: Record<string, string>;
  rawQuery: string;
  /** The fields of a form or JSON body, or the text of any other body. */
  body: unknown;
}

/** A request in the list under /sandbox/requests. `status` is 0 until the response has been sent. */
export interface LoggedRequest extends ParsedRequest {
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

export function parseRequest(method: string, url: string, body: unknown): ParsedRequest {
  const [path, ...rest] = url.split('?');
  const rawQuery = rest.join('?');
  const query = Object.fromEntries(new URLSearchParams(rawQuery));
  return { method, path, query, rawQuery, body: bodyOf(typeof body === 'string' ? body : '') };
}
