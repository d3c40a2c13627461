import { bootConfiguration } from '../app/core/globals';

/** The text that the main API answers, or nothing: whatever fails here is tried again at the next start. */
export async function ask(path: string, options?: RequestInit): Promise<string | undefined> {
  try {
    const reply = await fetch(bootConfiguration().URLBASE + path, options);
    return reply.status === 200 ? await reply.text() : undefined;
  } catch {
    return undefined;
  }
}
