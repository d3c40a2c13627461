import { effect, inject, Service, signal } from '@angular/core';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import type { C_Evento } from '../../sportsbook/data/event';
import { SideMenus } from '../../ui/side-menus';
import type { Stream } from './streams';

/** A running event, or the sport of a race. */
export type VideoSubject = C_Evento | string;

/** `attached` covers the space that the page reserves, `free` floats in a corner, `docked` is above the bet slip. */
export type VideoPosition = 'attached' | 'free' | 'docked';

export interface Playing extends Stream {
  readonly subject: VideoSubject;
}

/** Pages in the background stay in the document, so there may be several elements with the id. Only one is visible. */
function placeOf(id: string): DOMRect | undefined {
  const places = document.querySelectorAll(`#${CSS.escape(id)}`);
  return [...places].findLast((place) => place.checkVisibility())?.getBoundingClientRect();
}

/** The state of the video player, which continues on other pages. The "videoplayer:" topics control it. */
@Service()
export class VideoPlayer {
  readonly #events = inject(Events);
  readonly #globalVars = inject(GlobalVars);
  readonly #menus = inject(SideMenus);

  readonly #playing = signal<Playing | undefined>(undefined);
  readonly #position = signal<VideoPosition>('free');
  readonly #place = signal<DOMRect | undefined>(undefined);

  readonly playing = this.#playing.asReadonly();
  readonly position = this.#position.asReadonly();
  /** The area that the video covers while it is attached. */
  readonly place = this.#place.asReadonly();

  constructor() {
    const events = this.#events;
    events.subscribe('videoplayer:play', (address, id, subject) => this.#start({ address }, id, subject));
    events.subscribe('videoplayer:playIframe', (address, id, subject) =>
      this.#start({ address, isPage: true }, id, subject),
    );
    events.subscribe('videoplayer:close', () => this.#close());
    events.subscribe('videoplayer:free', () => this.#moveTo('free'));
    events.subscribe('videoplayer:toticket', () => this.#moveTo(this.#menus.asColumns() ? 'docked' : 'free'));
    let width = innerWidth;
    addEventListener('resize', () => {
      // On phones, the on-screen keyboard and the bars of the browser change only the height, which is ignored.
      const hasNewWidth = innerWidth !== width;
      width = innerWidth;
      if (this.#position() !== 'free' && (hasNewWidth || this.#globalVars.isDesktop))
        this.#events.publish('videoplayer:toticket');
    });
    // Closes the video at the end of every session, so that the next customer starts without one.
    effect(() => {
      if (!this.#globalVars.user.logged && this.#playing()) this.close();
    });
  }

  /** Runs `open` for customers who are logged in. Others have to log in first, since only customers may watch. */
  runAfterLogin(open: () => void): void {
    if (this.#globalVars.user.logged) open();
    else this.#globalVars.rootScope.openLogin(open);
  }

  close(): void {
    this.#events.publish('videoplayer:close');
  }

  /** Plays another event without moving the player. */
  switchTo(stream: Stream, subject: VideoSubject): void {
    if (this.#playing()) this.#playing.set({ ...stream, subject });
  }

  #start(stream: Stream, placeId: string, subject: unknown): void {
    const place = placeOf(placeId);
    this.#playing.set({ ...stream, subject: subject as VideoSubject });
    this.#place.set(place);
    this.#globalVars.ApplicationState.StreamingOn = true;
    this.#setPosition(place ? 'attached' : 'free');
  }

  #close(): void {
    this.#playing.set(undefined);
    this.#globalVars.ApplicationState.StreamingOn = false;
    this.#setPosition('free');
  }

  #moveTo(position: VideoPosition): void {
    if (this.#playing()) this.#setPosition(position);
  }

  #setPosition(position: VideoPosition): void {
    this.#position.set(position);
    if (position !== 'attached') this.#place.set(undefined);
    this.#globalVars.videoPlayerWindow = position === 'docked';
  }
}
