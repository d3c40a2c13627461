/*
 * Requests the customer's invitation code in the background as soon as the page is created, and
 * keeps it in a signal for display. Until the reply arrives, or if it has no code, the signal is
 * empty. The share dialog receives the code as it is at the moment of the click.
 */
import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { GlobalVars } from '../../core/global-vars';
import { background } from '../../core/http/server-request';
import { retryUntilAnswered } from '../../core/http/retry-until-answered';
import { getFriendsID } from '../../core/operations/friends';
import { siteAddress, spain } from '../../core/site-addresses';
import { reportEntries } from '../../core/tracking/report-entries';
import { TrackEvent } from '../../core/tracking/track-event';
import { TranslatePipe } from '../../core/translate-pipe';
import { UserService } from '../../core/user.service';
import { ExternalLinkDirective } from '../../ui/directives/external-link';
import { TolvanIcon } from '../../ui/icon/icon';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';

/** Shows the code with which a customer invites friends, and how the invitation works. */
@Component({
  selector: 'add-friend-page',
  imports: [ExternalLinkDirective, PageLayout, TolvanIcon, TrackEvent, TranslatePipe, UserSectionTitle],
  templateUrl: './add-friend-page.html',
  styleUrl: './add-friend-page.css',
})
export class AddFriendPage {
  readonly #globalVars = inject(GlobalVars);

  protected readonly terms = siteAddress(spain.invitationTerms);
  protected readonly friendsID = signal('');

  /**
   * The request has to start here, since inject and takeUntilDestroyed without an argument work
   * only in an injection context. The latter stands last in the pipe, so leaving the page also
   * ends the retries.
   */
  constructor() {
    reportEntries('AccessToAddFriends', { description: 'Acceder a AddFriends' });
    inject(UserService)
      .send(background(getFriendsID()))
      .pipe(retryUntilAnswered(this.#globalVars), takeUntilDestroyed())
      .subscribe((reply) => this.friendsID.set(reply?.friendId ?? ''));
  }

  /**
   * Passes a plain string and not the signal, so a dialog that is already open does not follow a
   * later reply.
   */
  protected openShareFriend(): void {
    void this.#globalVars.rootScope.openDialog('AddFriendSharePage', { friendsID: this.friendsID() });
  }
}
