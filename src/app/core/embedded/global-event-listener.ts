import { inject, Service } from '@angular/core';
import { noop } from 'rxjs';
import { addScript } from '../../platform/external-files';
import { GlobalVars } from '../global-vars';
import { LogService } from '../log.service';
import { PostMessageAction } from './post-message-data';
import { trustedOrigins } from './trusted-origins';

/**
 * Answers messages of the site in the iframe of `ExternalPage` while that page is open. Any window can send
 * messages, so only those from `trustedOrigins()` are accepted.
 */
@Service()
export class GlobalEventListener {
  readonly #globalVars = inject(GlobalVars);
  readonly #log = inject(LogService);

  activate(): void {
    addEventListener('message', this.#onMessage);
  }

  deactivate(): void {
    removeEventListener('message', this.#onMessage);
  }

  readonly #onMessage = ({ origin, source, data }: MessageEvent) => {
    if (!trustedOrigins().includes(origin)) return;
    this.#log.log('GlobalEventListener: ', data);
    if (data?.action === PostMessageAction.ExecuteJS) run(data.data?.javascript);
    if (data?.action === PostMessageAction.GetSessionData) {
      (source as Window | null)?.postMessage(this.#sessionData(), origin);
    }
  };

  #sessionData() {
    const { logged, username } = this.#globalVars.user;
    return {
      action: PostMessageAction.GetSessionDataResponse,
      data: { logged, ...(logged && { userId: username }), source: 'WebApp' },
    };
  }
}

/** Runs the script from a "blob:" address, because a strict Content Security Policy forbids inline scripts. */
function run(javascript: unknown): void {
  if (typeof javascript !== 'string') return;
  const address = URL.createObjectURL(new Blob([javascript], { type: 'text/javascript' }));
  void addScript(address)
    .catch(noop)
    .finally(() => URL.revokeObjectURL(address));
}
