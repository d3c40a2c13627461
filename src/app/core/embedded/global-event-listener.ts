import { inject, Service } from '@angular/core';
import { noop } from 'rxjs';
import { addScript } from '../../platform/external-files';
import { GlobalVars } from '../global-vars';
import { LogService } from '../log.service';
import { PostMessageAction } from './post-message-data';
import { trustedOrigins } from './trusted-origins';

/**
 * Answers the page in the frame of `ExternalPage` while that is open. A link can make it show any site, so that
 * only the configured ones are listened to.
 */
@Service()
export class GlobalEventListener {
  readonly #globalVars = inject(GlobalVars);
  readonly #log = inject(LogService);

  activate(): void {
    addEventListener('message', this.#answer);
  }

  deactivate(): void {
    removeEventListener('message', this.#answer);
  }

  readonly #answer = ({ origin, source, data }: MessageEvent) => {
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

/** As a file: a page whose policy is strict runs no script that merely stands in it. */
function run(javascript: unknown): void {
  if (typeof javascript !== 'string') return;
  const file = URL.createObjectURL(new Blob([javascript], { type: 'text/javascript' }));
  void addScript(file)
    .catch(noop)
    .finally(() => URL.revokeObjectURL(file));
}
