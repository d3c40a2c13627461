/*
 * Shows the camera over the whole page and runs one capture in it. After the first rendering it
 * chooses the shell's camera or the web camera and hands it to `IdentityCapture`, together with a
 * signal that aborts when the component is destroyed. The component does not close itself: it
 * emits `finished`, and the page around it decides where to go.
 */
import {
  afterNextRender,
  Component,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { noop } from 'rxjs';
import { GlobalVars } from '../../core/global-vars';
import { Texts } from '../../core/texts';
import { TranslatePipe } from '../../core/translate-pipe';
import { Utils } from '../../core/utils';
import { NativePlatform } from '../../platform/native-platform';
import { TolvanIcon } from '../../ui/icon/icon';
import { loadCaptureSdk } from './capture-sdk';
import type { CaptureSettings } from './capture-settings';
import { IdentityCapture } from './identity-capture';
import { NativeCamera } from './native-camera';
import { WebCamera } from './web-camera';

/** The camera for the customer's identity document and face. Fills the whole page. */
@Component({
  selector: 'capture-screen',
  imports: [TolvanIcon, TranslatePipe],
  template: `
    <div id="veridasTarget" #place></div>
    @if (isLoading()) {
      <span class="spinner"></span>
    }
    <button
      type="button"
      class="icon-button"
      [attr.aria-label]="'close' | translate"
      (click)="finished.emit('closed')"
    >
      <tolvan-icon name="close" />
    </button>
  `,
  styles: `
    :host {
      position: absolute;
      inset: 0;
      background: var(--frame);
      color: var(--on-frame);
    }

    div {
      position: absolute;
      inset: var(--ion-safe-area-top, 0) var(--beside-right, 0) var(--ion-safe-area-bottom, 0)
        var(--beside-left, 0);
    }

    .spinner {
      position: absolute;
      top: calc(50% - 20px);
      left: calc(50% - 20px);
    }

    .icon-button {
      position: absolute;
      z-index: 1;
      top: calc(var(--gap-2) + var(--ion-safe-area-top, 0px));
      right: var(--gap-2);
      border-radius: 50%;
      background: var(--frame-raised);
    }
  `,
})
export class CaptureScreen {
  readonly #globalVars = inject(GlobalVars);
  readonly #native = inject(NativePlatform);
  readonly #capture = inject(IdentityCapture);
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);
  /**
   * Aborts on destruction, not on the click itself: the close button only emits, and the page's
   * leaving then destroys this component.
   */
  readonly #closed = new AbortController();
  /** The SDK is large and may fail to load, so the close button also works while it is loading. */
  protected readonly isLoading = signal(false);
  readonly settings = input.required<CaptureSettings>();
  /** "done" after the result or an error was shown, "closed" when the customer clicks the close button. */
  readonly finished = output<'done' | 'closed'>();
  private readonly place = viewChild.required<ElementRef<HTMLElement>>('place');

  constructor() {
    inject(DestroyRef).onDestroy(() => this.#closed.abort());
    // Has to run in the constructor, because it calls `inject`.
    this.#fillScreen();
    // The required input and the `place` element can't be read during construction, and `#camera`
    // needs both.
    afterNextRender(() => void this.#start());
  }

  async #start(): Promise<void> {
    try {
      await this.#capture.run(await this.#camera(), this.settings(), this.#closed.signal);
    } catch {
      // No error message after the page was closed.
      if (this.#closed.signal.aborted) return;
      // Not awaited, so `finished` is emitted while the message is still open.
      void this.#utils.showError(this.#texts.of('cameraFailed'));
    }
    // A destroyed component must not emit: Angular throws an error for that.
    if (!this.#closed.signal.aborted) this.finished.emit('done');
  }

  async #camera() {
    const { system, capture } = this.#native;
    const settings = this.settings();
    // With the shell's camera the SDK isn't loaded at all. It takes a setting that permits it,
    // iOS, and a shell that offers `capture`.
    if (settings.usesShellCamera && system === 'ios' && capture)
      return new NativeCamera(capture, this.#globalVars.licenseType);
    this.isLoading.set(true);
    await loadCaptureSdk().finally(() => this.isLoading.set(false));
    // Loading can outlast the page. Without this check, a web camera would be created on an
    // element that is already gone.
    this.#closed.signal.throwIfAborted();
    const translate = (text: string) => this.#texts.ofAny(text);
    return new WebCamera(
      this.place().nativeElement,
      settings,
      this.#globalVars,
      this.#closed.signal,
      translate,
    );
  }

  /** Hides the phone's own bars while the camera is open. */
  #fillScreen(): void {
    const { isPluginShell, system } = this.#native;
    const destroyed = inject(DestroyRef);
    if (isPluginShell) {
      this.#native.hideStatusBar();
      // Tied to the destruction, so that the bar comes back whichever way the customer leaves.
      destroyed.onDestroy(() => {
        this.#native.lockOrientation('portrait');
        this.#native.showStatusBar('#79C000');
      });
    } else if (system === 'android') {
      // Browsers can refuse full screen, for example without a recent tap. The capture then goes
      // on without it.
      document.documentElement.requestFullscreen().catch(noop);
      destroyed.onDestroy(() => void document.exitFullscreen().catch(noop));
    }
  }
}
