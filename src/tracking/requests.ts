import { logging } from './logging';

type Answer = (text: string, status: number) => void;

/** In milliseconds. */
const timeout = 10_000;

async function request(url: string, options: RequestInit): Promise<{ text: string; status: number }> {
  try {
    const reply = await fetch(url, options);
    return { text: await reply.text(), status: reply.status };
  } catch {
    return { text: '', status: 0 };
  }
}

/** Calls one of the two callbacks, once. */
function send(url: string, options: RequestInit, callback: Answer, callbackError?: Answer): void {
  void request(url, options).then(({ text, status }) => {
    const succeeded = status > 0 && status < 400;
    if (!succeeded) {
      logging.error(new Error(`Error in request: ${url} - Status: ${status} - Detail: ${text}`));
    }
    logging.guard(() => (succeeded ? callback : callbackError)?.(text, status));
  });
}

export const ajax = {
  get(url: string, callback: Answer, callbackError?: Answer): void {
    send(url, { signal: AbortSignal.timeout(timeout) }, callback, callbackError);
  },

  /** For other pages of the operator, as is `put`. The data is sent as it is. */
  post(url: string, data: BodyInit, callback: Answer, callbackError?: Answer): void {
    send(url, { method: 'POST', body: data }, callback, callbackError);
  },

  put(url: string, data: BodyInit, callback: Answer, callbackError?: Answer): void {
    send(url, { method: 'PUT', body: data }, callback, callbackError);
  },
};

export const pixels = {
  /** Nobody reads the answer: asking for the picture is the message. */
  loadPixelByImg(src: string): void {
    new Image().src = src;
  },
};
