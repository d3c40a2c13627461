import { Service } from '@angular/core';
import { attempt } from '../core/attempt';
import { uniqueId } from '../core/http/server-request';
import { deviceStore, tabStore } from '../core/storage';

const target = 'Game';
/** The id of the window that this tab has opened. */
const ownKey = 'gameWindow';
/** The ids of all windows that may be open. Those whose tab is gone stay in the list. */
const allKey = 'gameWindows';
const look =
  'fullscreen=1, location=0, menubar=0, resizable=0, scrollbars=0, status=0, toolbar=0, titlebar=0';

/** The window beside the application in which games are played on desktops. */
@Service()
export class GameWindow {
  /** While a game is played for money. */
  #window: Window | undefined;

  constructor() {
    addEventListener('pagehide', () => this.#window?.closed && this.#forget());
  }

  get isOpen(): boolean {
    return this.#window?.closed === false;
  }

  /** Answers whether the window is there: browsers may hold it back. */
  open(address: string, isDemo = false): boolean {
    const opened = open(address, target, look);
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
    if (opened) this.#forget();
    else tabStore.remove(ownKey);
  }

  /** Whether windows may be open that no tab can close. It is answered once. */
  takeLeftOpen(): boolean {
    const isLeftOpen = otherIds().length > 0;
    deviceStore.remove(allKey);
    return isLeftOpen;
  }

  #forget(): void {
    writeIds(otherIds(tabStore.read(ownKey)));
    tabStore.remove(ownKey);
  }
}

const otherIds = (id?: string | null) =>
  (deviceStore.read(allKey) ?? '').split(' ').filter((other) => other && other !== id);
const writeIds = (ids: readonly string[]) => deviceStore.write(allKey, ids.join(' '));

/** After a reload only its name leads to the window. Browsers open an empty one when they don't find it. */
function findWindow(): Window | undefined {
  const found = open('', target);
  if (attempt(() => found?.location.href) !== 'about:blank') return found ?? undefined;
  found?.close();
  return undefined;
}
