import { logging } from './logging';

type Callback = (text: string, status: number) => void;

const timeoutMs = 10_000;

async function request(url: string, options: RequestInit): Promise<{ text: string; status: number }> {
  try {
    const reply = await fetch(url, options);
    return { text: await reply.text(), status: reply.status };
  } catch {
    return { text: '', status: 0 };
  }
}

/** Calls exactly one of the two callbacks, once. */
function send(url: string, options: RequestInit, callback: Callback, callbackError?: Callback): void {
  void request(url, options).then(({ text, status }) => {
    const succeeded = status > 0 && status < 400;
    if (!succeeded) {
      logging.error(new Error(`Error in request: ${url} - Status: ${status} - Detail: ${text}`));
    }
    logging.guard(() => (succeeded ? callback : callbackError)?.(text, status));
  });
}

export const ajax = {
  get(url: string, callback: Callback, callbackError?: Callback): void {
    send(url, { signal: AbortSignal.timeout(timeoutMs) }, callback, callbackError);
  },

  /** `post` and `put` are called only by other pages of the operator. The data is sent unchanged. */
  post(url: string, data: BodyInit, callback: Callback, callbackError?: Callback): void {
    send(url, { method: 'POST', body: data }, callback, callbackError);
  },

  put(url: string, data: BodyInit, callback: Callback, callbackError?: Callback): void {
    send(url, { method: 'PUT', body: data }, callback, callbackError);
  },
};

export const pixels = {
  /** Reports by requesting a picture, whose content is ignored. */
  loadPixelByImg(src: string): void {
    new Image().src = src;
  },
};
