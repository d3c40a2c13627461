/*
 * Lists the invitation channels as ordinary links built from the code that the opener passes as a
 * page parameter. In browsers the link itself does the work, through its address and target. In
 * the Cordova shell the click is intercepted and the address is handed to the platform instead.
 * Tracking is attached to each link and does not depend on which of the two happens.
 */
import { Component, inject } from '@angular/core';
import { GlobalVars } from '../../core/global-vars';
import { Texts } from '../../core/texts';
import { TrackEvent } from '../../core/tracking/track-event';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';
import { NativePlatform } from '../../platform/native-platform';
import { injectPage } from '../../platform/page';
import { invitations } from './invitations';
import { DialogHead } from '../../ui/dialog-head/dialog-head';

/** Lets the customer choose the channel for an invitation. */
@Component({
  selector: 'add-friend-share-page',
  host: { class: 'small-dialog' },
  imports: [DialogHead, TrackEvent, TranslateAnyPipe, TranslatePipe],
  template: `
    <dialog-head (leave)="page.close()">
      <h1>{{ 'addfriendsharetxt01' | translate }}</h1>
    </dialog-head>
    <ul>
      @for (invitation of invitations; track invitation.name) {
        <li>
          <a
            [href]="invitation.address"
            [target]="invitation.target"
            [track-event]="invitation.event"
            (click)="share($event, invitation.address)"
          >
            <img [src]="'assets/img/' + invitation.picture" alt="" width="56" height="56" />
            {{ invitation.name | translateAny }}
          </a>
        </li>
      }
    </ul>
  `,
  styles: `
    :host {
      display: block;
      padding-top: var(--ion-safe-area-top);
    }

    dialog-head {
      padding: var(--gap-2) var(--gap-2) var(--gap-2) var(--gap-4);
    }

    h1 {
      font-size: var(--text-large);
    }

    ul {
      display: grid;
      grid-template-columns: repeat(2, 1fr);
      gap: var(--gap-3);
      margin: 0;
      padding: var(--gap-2) var(--gap-4) var(--gap-6);
      list-style: none;
    }

    a {
      display: grid;
      justify-items: center;
      gap: var(--gap-2);
      padding: var(--gap-4);
      border: 1px solid var(--line);
      border-radius: var(--radius);
      color: inherit;
      font-weight: 600;
      text-decoration: none;
    }
  `,
})
export class AddFriendSharePage {
  readonly #globalVars = inject(GlobalVars);
  readonly #platform = inject(NativePlatform);
  readonly #texts = inject(Texts);
  protected readonly page = injectPage<{ friendsID: string }>();

  /**
   * Field initializers run in order, so this must stay below the page, the global values and the
   * texts that it reads. The list is built once, and the addresses are therefore fixed while the
   * dialog is open. The global values also serve as the device, since they have its two
   * properties.
   */
  protected readonly invitations = invitations(
    this.page.trustedParams.friendsID ?? '',
    this.#globalVars.features.urlRegisterLite ?? '',
    this.#globalVars,
    (key) => this.#texts.of(key),
  );

  /** In the Cordova shell the phone's system opens the channel's application. */
  protected share(event: Event, address: string): void {
    // Everywhere else the click keeps its default action, and the browser opens the link in the
    // target chosen by invitations.
    if (this.#globalVars.deviceType !== 'cordova') return;
    // Without this the web view would follow the link too, in addition to the application opened
    // below.
    event.preventDefault();
    this.#platform.openOutside(address);
  }
}
