import { Component, inject } from '@angular/core';
import { FrameMessages } from '../../../core/embedded/frame-messages';
import { FrameAddress } from '../../../core/embedded/web-address';
import { GlobalVars } from '../../../core/global-vars';
import { TranslatePipe } from '../../../core/translate-pipe';
import { showAccessoryBar } from '../../../platform/accessory-bar';
import { SbNavbar } from '../../../ui/bars/sb-navbar';
import { PageLayout } from '../../../ui/page-layout/page-layout';
import { PlayerPropsService } from './player-props.service';

/** The external widget for bets on the players of all events. */
@Component({
  selector: 'props-bets-page',
  imports: [FrameAddress, FrameMessages, PageLayout, TranslatePipe, SbNavbar],
  template: `
    <page-layout>
      <sb-navbar header [back]="stack.canGoBack() ? 'page' : undefined">
        {{ 'playerprops' | translate }}
      </sb-navbar>
      <iframe
        class="iframeFullScreen"
        tabindex="0"
        [title]="'playerprops' | translate"
        [src]="globalVars.features.playerPropsUrl | frameAddress"
        [messagesFrom]="globalVars.features.playerPropsUrl"
        (frameMessage)="service.handleEvents($event, 'page')"
      ></iframe>
    </page-layout>
  `,
  styles: `
    iframe {
      display: block;
      width: 100%;
      height: 1200px;
      border: 0;
    }
  `,
})
export class PlayerpropsPage {
  protected readonly globalVars = inject(GlobalVars);
  protected readonly stack = this.globalVars.gNav;
  protected readonly service = inject(PlayerPropsService);

  constructor() {
    showAccessoryBar();
  }
}
