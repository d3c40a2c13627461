import { logging } from './logging';

type Answer = (text: string, status: number) => void;

/** A server that says nothing counts as failed after this many milliseconds. */
const patience = 10_000;

async function ask(url: string): Promise<{ text: string; status: number }> {
  try {
    const reply = await fetch(url, { signal: AbortSignal.timeout(patience) });
    return { text: await reply.text(), status: reply.status };
  } catch {
    return { text: '', status: 0 };
  }
}

export const ajax = {
  /** Calls one of the two, once. */
  get(url: string, callback: Answer, callbackError?: Answer): void {
    void ask(url).then(({ text, status }) => {
      const succeeded = status > 0 && status < 400;
      if (!succeeded) {
        logging.error(new Error(`Error in request: ${url} - Status: ${status} - Detail: ${text}`));
      }
      logging.guard(() => (succeeded ? callback : callbackError)?.(text, status));
    });
  },
};

export const pixels = {
  /** Nobody reads the answer: asking for the picture is the message. */
  loadPixelByImg(src: string): void {
    new Image().src = src;
  },
};
