/*
 * Stacks a bold message, a softer line and a picture, and leaves out each part whose input is
 * undefined or an empty string. The message must be a known text key, whereas the line below also
 * takes plain text, hence the two translation pipes.
 */
import { Component, input } from '@angular/core';
import type { TextKey } from '../../core/text-key';
import { TranslateAnyPipe, TranslatePipe } from '../../core/translate-pipe';

/** Shown in place of an empty list. */
@Component({
  selector: 'empty-state',
  imports: [TranslateAnyPipe, TranslatePipe],
  template: `
    @if (message(); as message) {
      <b [class]="theme() === 'lobby' ? 'color-light' : 'color-dark'">{{ message | translate }}</b>
    }
    @if (subMessage(); as message) {
      <span>{{ message | translateAny }}</span>
    }
    @if (imageSource(); as source) {
      <img [src]="source" alt="" />
    }
  `,
  styles: `
    :host {
      display: grid;
      justify-items: center;
      gap: var(--gap-2);
      padding: var(--gap-8) var(--gap-4);
      color: var(--text-soft);
      text-align: center;
      text-wrap: balance;
    }

    b {
      color: var(--text);
      font-size: var(--text-large);
    }

    .color-light {
      color: var(--on-frame);
    }

    img {
      max-width: min(240px, 60%);
      margin-top: var(--gap-4);
    }
  `,
})
export class EmptyState {
  readonly message = input<TextKey>();
  /** A text or a text key. */
  readonly subMessage = input<string>();
  /**
   * Goes into src unchanged, so the caller gives the whole path, unlike the footer's logos, which
   * get "assets/img/" put before the file name.
   */
  readonly imageSource = input<string>();
  /** "lobby" is for the dark background of the casino. */
  readonly theme = input<string>();
}
