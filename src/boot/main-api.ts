import { bootConfiguration } from '../app/core/globals';

/** Requests a text from the main API. Returns undefined on failure, since the next start repeats the request. */
export async function requestText(path: string, options?: RequestInit): Promise<string | undefined> {
  try {
    const reply = await fetch(bootConfiguration().URLBASE + path, options);
    return reply.status === 200 ? await reply.text() : undefined;
  } catch {
    return undefined;
  }
}
