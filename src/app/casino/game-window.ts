import { Service } from '@angular/core';
import { attempt } from '../core/attempt';
import { uniqueId } from '../core/http/server-request';
import { deviceStore, tabStore } from '../core/storage';

const windowName = 'Game';
/** The id of the window that this tab has opened. */
const ownKey = 'gameWindow';
/**
 * The ids of all game windows that may be open. An id stays in the list when its tab has been closed without its
 * window.
 */
const allKey = 'gameWindows';
const windowFeatures =
  'fullscreen=1, location=0, menubar=0, resizable=0, scrollbars=0, status=0, toolbar=0, titlebar=0';

/** The separate browser window in which games are played on desktops. */
@Service()
export class GameWindow {
  /** Set while a game is played for real money. */
  #window: Window | undefined;

  constructor() {
    addEventListener('pagehide', () => this.#window?.closed && this.#removeOwnId());
  }

  get isOpen(): boolean {
    return this.#window?.closed === false;
  }

  /** Returns false when the browser has blocked the window. */
  open(address: string, isDemo = false): boolean {
    const opened = open(address, windowName, windowFeatures);
    if (!opened) return false;
    if (isDemo) return true;
    this.#window = opened;
    const id = tabStore.read(ownKey) ?? uniqueId();
    tabStore.write(ownKey, id);
    writeIds([...otherIds(id), id]);
    return true;
  }

  close(): void {
    const opened = this.#window ?? (tabStore.read(ownKey) ? findWindow() : undefined);
    opened?.close();
    this.#window = undefined;
    if (opened) this.#removeOwnId();
    else tabStore.remove(ownKey);
  }

  /**
   * Whether windows may be open that no tab can close any more. Clears the list, so that the user is asked only once.
   */
  takeLeftOpen(): boolean {
    const isLeftOpen = otherIds().length > 0;
    deviceStore.remove(allKey);
    return isLeftOpen;
  }

  #removeOwnId(): void {
    writeIds(otherIds(tabStore.read(ownKey)));
    tabStore.remove(ownKey);
  }
}

const otherIds = (id?: string | null) =>
  (deviceStore.read(allKey) ?? '').split(' ').filter((other) => other && other !== id);
const writeIds = (ids: readonly string[]) => deviceStore.write(allKey, ids.join(' '));

/** After a reload the window can only be found by its name. Browsers open an empty window if there is none. */
function findWindow(): Window | undefined {
  const found = open('', windowName);
  if (attempt(() => found?.location.href) !== 'about:blank') return found ?? undefined;
  found?.close();
  return undefined;
}
