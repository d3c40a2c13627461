import { Service } from '@angular/core';
import { tabStore } from '../frame/storage';

const target = 'Game';
const openKey = 'gameWindow';
const look =
  'fullscreen=1, location=0, menubar=0, resizable=0, scrollbars=0, status=0, toolbar=0, titlebar=0';

/** The window beside the application in which games are played on desktops. */
@Service()
export class GameWindow {
  /** While a game is played for money. */
  #window: Window | undefined;

  get isOpen(): boolean {
    return this.#window?.closed === false;
  }

  /** Answers whether the window is there: browsers may hold it back. */
  open(address: string, isDemo = false): boolean {
    const opened = open(address, target, look);
    if (!opened) return false;
    if (isDemo) return true;
    this.#window = opened;
    tabStore.write(openKey, 'true');
    return true;
  }

  /** Also that from before a reload of the application, to which only its name leads. */
  close(): void {
    const opened = this.#window ?? (tabStore.read(openKey) ? open('', target) : undefined);
    opened?.close();
    this.#window = undefined;
    tabStore.forget(openKey);
  }
}
