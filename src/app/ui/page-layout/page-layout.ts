/*
 * Arranges a page as a header above an Ionic content area that scrolls. The projected `header`
 * elements sit in the template `bars`, which is rendered in exactly one of two places: in the
 * header, or at the top of the scrolling content when the window is low. Whether the page is in a
 * dialog is settled at construction and decides between close button and top bar, and whether
 * there is a footer. The inputs also reach the page object, through an effect.
 */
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
 * The layout of a page: the top bar (in a dialog only a close button), the elements with the attribute `header`, and the
 * scrolling content. `narrow` is for forms and texts.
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
          <!-- Rendered late: the processor is busy during the start, and few users scroll that far. -->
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

    /* At the end of the page's first bar. On a page without bars, the header reserves the height for the button. */
    .close {
      position: absolute;
      z-index: 1;
      top: var(--ion-safe-area-top, 0);
      right: 0;
      color: var(--on-frame);
    }

    /* Phones draw their status bar over the page. */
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

    /* Keeps the end of the bars free for the close button. */
    .close + .between-columns {
      --end-of-bar: var(--tap);
    }

    /* Aligns titles with the narrow content in wide windows. */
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

    /* The margin keeps the placeholder out of the viewport, since an element that only touches it counts as visible. */
    .footer-place {
      height: 600px;
      margin-top: 1px;
    }

    /* On pages without a footer. */
    .content:last-child {
      padding-bottom: calc(var(--gap-3) + var(--below-page, 0px) + var(--ion-safe-area-bottom, 0px));
    }
  `,
})
export class PageLayout {
  /**
   * `booleanAttribute` turns the bare attribute, as in `<page-layout narrow>`, into true, although
   * its value is an empty string.
   */
  readonly narrow = input(false, { transform: booleanAttribute });
  /** Hides floating windows, such as on payment pages. Narrow pages always hide them. */
  readonly undisturbed = input(false, { transform: booleanAttribute });
  protected readonly page = injectPage();
  /**
   * Evaluated once, so the page must already be among the dialogs when its layout is created. It
   * has to stay below `page`, since fields are initialised in order.
   */
  protected readonly inDialog = inject(Dialogs).pages().includes(this.page);
  readonly #window = inject(LowWindow);
  /**
   * At a height of 300 pixels the bars scroll with the content, at 301 they stay in the header. A
   * window 1000 pixels high has 250 left at a zoom of 400%, so its bars scroll. In a dialog they
   * keep their place beside the close button at any height.
   */
  protected readonly barsScroll = computed(() => !this.inDialog && this.#window.isLow());
  private readonly content = viewChild.required(IonContent);

  constructor() {
    // An effect rather than a plain call, because the inputs have no bound values yet in the
    // constructor. It runs again when either input changes, which keeps the page's signal up to
    // date.
    effect(() => this.page.hidesFloatingWindows.set(this.narrow() || this.undisturbed()));
  }

  scrollToTop(): void {
    // The promise is dropped, so callers can't tell when the scrolling has ended.
    void this.content().scrollToTop();
  }
}
