import { NgTemplateOutlet } from '@angular/common';
import { booleanAttribute, Component, computed, effect, inject, input, viewChild } from '@angular/core';
import { IonContent } from '@ionic/angular/ion-content';
import { IonHeader } from '@ionic/angular/ion-header';
import { TranslatePipe } from '../../core/translate-pipe';
import { Dialogs } from '../../platform/dialogs';
import { injectPage } from '../../platform/page';
import { TolvanFooter } from '../footer/tolvan-footer';
import { TolvanIcon } from '../icon/icon';
import { TolvanNavbar } from '../navbar/tolvan-navbar';
import { LowWindow } from './low-window';

/**
 * The frame of a page: the top bar (in a dialog only the way out), whatever the page puts into its header, and
 * its scrolling content, which is `narrow` where it is read or filled in rather than looked through.
 *
 *     <page-layout narrow>
 *       <user-section-title header sectionTitle="uPLeng" />
 *       …
 *     </page-layout>
 */
@Component({
  selector: 'page-layout',
  imports: [IonContent, IonHeader, NgTemplateOutlet, TolvanFooter, TolvanIcon, TolvanNavbar, TranslatePipe],
  template: `
    <ng-template #bars><ng-content select="[header]" /></ng-template>
    <ion-header class="ion-no-border">
      @if (inDialog) {
        <button
          type="button"
          class="icon-button close"
          [attr.aria-label]="'close' | translate"
          (click)="page.close()"
        >
          <tolvan-icon name="close" />
        </button>
      } @else {
        <tolvan-navbar />
      }
      <div class="between-columns" [class.over-narrow]="narrow() && !inDialog">
        <ng-container [ngTemplateOutlet]="barsScroll() ? null : bars" />
      </div>
    </ion-header>
    <div class="between-columns body">
      <ion-content>
        @if (barsScroll()) {
          <div class="bars"><ng-container [ngTemplateOutlet]="bars" /></div>
        }
        <div class="content" [class.narrow]="narrow()"><ng-content /></div>
        @if (!inDialog) {
          <!-- Few scroll that far, and not in the first seconds, in which the processor has enough to do. -->
          @defer (on viewport; on timer(5s); prefetch on idle) {
            <tolvan-footer />
          } @placeholder {
            <div class="footer-place"></div>
          }
        }
      </ion-content>
    </div>
  `,
  styles: `
    :host {
      display: contents;
    }

    /* At the end of the first bar of the page; a page without one leaves it a bar of its own. */
    .close {
      position: absolute;
      z-index: 1;
      top: var(--ion-safe-area-top, 0);
      right: 0;
      color: var(--on-frame);
    }

    /* Phones draw their clock and their home bar over the page. */
    ion-header {
      position: relative;
      min-height: var(--tap);
      padding-top: var(--ion-safe-area-top);
      background: var(--frame);
    }

    .bars {
      background: var(--frame);
    }

    .between-columns {
      margin: 0 var(--beside-right, 0) 0 var(--beside-left, 0);
    }

    /* Bars keep their ends clear of what lies there. */
    .close + .between-columns {
      --end-of-bar: var(--tap);
    }

    /* In wide windows titles begin where the page does. */
    .over-narrow {
      --beside-title: max(0px, (100% - var(--narrow-width)) / 2 - var(--gap-4));
    }

    .body {
      position: relative;
      flex: 1;
    }

    .content {
      position: relative;
      min-height: 100%;
      max-width: var(--content-width);
      margin: 0 auto;
      padding: var(--gap-3);
    }

    .narrow {
      max-width: calc(var(--narrow-width) + 2 * var(--gap-3));
    }

    /* A little below the screen: what only touches it counts as seen. */
    .footer-place {
      height: 600px;
      margin-top: 1px;
    }

    /* Without a footer after it. */
    .content:last-child {
      padding-bottom: calc(var(--gap-3) + var(--below-page, 0px) + var(--ion-safe-area-bottom, 0px));
    }
  `,
})
export class PageLayout {
  readonly narrow = input(false, { transform: booleanAttribute });
  /** People pay there: nothing lies over it, as over whatever is narrow. */
  readonly undisturbed = input(false, { transform: booleanAttribute });
  protected readonly page = injectPage();
  /** Over another page, which has the top bar already. */
  protected readonly inDialog = inject(Dialogs).pages().includes(this.page);
  readonly #window = inject(LowWindow);
  protected readonly barsScroll = computed(() => !this.inDialog && this.#window.is());
  private readonly content = viewChild.required(IonContent);

  constructor() {
    effect(() => this.page.isUndisturbed.set(this.narrow() || this.undisturbed()));
  }

  scrollToTop(): void {
    void this.content().scrollToTop();
  }
}
