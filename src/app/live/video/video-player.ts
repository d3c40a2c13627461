import { effect, inject, Service, signal } from '@angular/core';
import { Events } from '../../core/events';
import { GlobalVars } from '../../core/global-vars';
import type { C_Evento } from '../../sportsbook/data/event';
import { SideMenus } from '../../ui/side-menus';
import type { Stream } from './streams';

/** A running event, or the sport of a race. */
export type VideoSubject = C_Evento | string;

/** Over the place that its page keeps for it, in a corner of the screen, or over the bet slip. */
export type VideoPosition = 'attached' | 'free' | 'docked';

export interface Playing extends Stream {
  readonly subject: VideoSubject;
}

/** Pages keep several of them in the document, of which the one in front counts. */
function placeOf(id: string): DOMRect | undefined {
  const places = document.querySelectorAll(`#${CSS.escape(id)}`);
  return [...places].findLast((place) => place.checkVisibility())?.getBoundingClientRect();
}

/** The one video that plays, whatever page is in front. The "videoplayer:" topics move it. */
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
  /** What it covers while it is attached. */
  readonly place = this.#place.asReadonly();

  constructor() {
    const on = this.#events;
    on.subscribe('videoplayer:play', (address, id, subject) => this.#start({ address }, id, subject));
    on.subscribe('videoplayer:playIframe', (address, id, subject) =>
      this.#start({ address, isPage: true }, id, subject),
    );
    on.subscribe('videoplayer:close', () => this.#close());
    on.subscribe('videoplayer:free', () => this.#moveTo('free'));
    on.subscribe('videoplayer:toticket', () => this.#moveTo(this.#menus.asColumns() ? 'docked' : 'free'));
    let width = innerWidth;
    addEventListener('resize', () => {
      // On phones the keyboard and the browser's own bars come and go below the page.
      const isTurned = innerWidth !== width;
      width = innerWidth;
      if (this.#position() !== 'free' && (isTurned || this.#globalVars.isDesktop))
        this.#events.publish('videoplayer:toticket');
    });
    // However the session ends, the next customer begins without a video.
    effect(() => {
      if (!this.#globalVars.user.logged && this.#playing()) this.close();
    });
  }

  /** Only customers who are logged in may watch: others log in first. */
  ask(open: () => void): void {
    if (this.#globalVars.user.logged) open();
    else this.#globalVars.rootScope.openLogin(open);
  }

  close(): void {
    this.#events.publish('videoplayer:close');
  }

  /** Shows another event in the same place. */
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
