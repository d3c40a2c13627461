import { Component, inject, signal } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { GlobalVars } from '../../frame/global-vars';
import { unasked } from '../../frame/http/server-request';
import { untilAnswered } from '../../frame/http/until-answered';
import { getFriendsID } from '../../frame/operations/friends';
import { siteAddress, spain } from '../../frame/site-addresses';
import { reportEntries } from '../../frame/tracking/report-entries';
import { TrackEvent } from '../../frame/tracking/track-event';
import { TranslatePipe } from '../../frame/translate-pipe';
import { UserService } from '../../frame/user.service';
import { ExternalLinkDirective } from '../../ui/directives/external-link';
import { TolvanIcon } from '../../ui/icon/icon';
import { PageLayout } from '../../ui/page-layout/page-layout';
import { UserSectionTitle } from '../../ui/section-title/user-section-title';

/** The code with which a customer invites friends, and what both get for it. */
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

  constructor() {
    reportEntries('AccessToAddFriends', { description: 'Acceder a AddFriends' });
    inject(UserService)
      .send(unasked(getFriendsID()))
      .pipe(untilAnswered(this.#globalVars), takeUntilDestroyed())
      .subscribe((reply) => this.friendsID.set(reply?.friendId ?? ''));
  }

  protected openShareFriend(): void {
    void this.#globalVars.rootScope.openDialog('AddFriendSharePage', { friendsID: this.friendsID() });
  }
}
