import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { Prompts } from '../core/prompts';
import { Texts } from '../core/texts';
import { UserService } from '../core/user.service';
import { NativePlatform } from '../platform/native-platform';
import { getQRCodeFromUrl } from './document-operations';

/** Explains why the operator needs documents. Each document list has its own instance, since the QR code is personal. */
@Injectable()
export class DocumentExplanation {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);
  readonly #texts = inject(Texts);
  readonly #isNative = inject(NativePlatform).isPluginShell;
  #qrCode?: string;

  /** If the QR code can't be loaded, nothing is shown here: an error message has already appeared. */
  async show(continuesOnPhone: boolean): Promise<void> {
    const { isDesktop, features } = this.#globalVars;
    const phoneTexts = [
      this.#isNative ? 'documentVerificationtxt04' : 'documentVerificationtxt03',
      'tCont',
    ] as const;
    const otherTexts = ['documentVerificationtxt01', continuesOnPhone ? 'tContDesktop' : 'OK'] as const;
    const [text, ok] = continuesOnPhone && !isDesktop ? phoneTexts : otherTexts;
    let phoneInstructions = '';
    if (continuesOnPhone && isDesktop && features.showDocumentVerificationQrCode) {
      this.#qrCode ??= await this.#loadQrCode();
      if (!this.#qrCode) return;
      const qrCodeImage = `<img src="data:image/png;base64,${this.#qrCode}" alt="">`;
      phoneInstructions = `<p>${this.#texts.of('scanToContinue')}</p>${qrCodeImage}`;
    }
    await this.#prompts.confirm({
      header: 'documentVerificationtxt02',
      messageText: `<p>${this.#texts.of(text)}</p>${phoneInstructions}`,
      ok,
      backdropDismiss: true,
    });
  }

  async #loadQrCode(): Promise<string | undefined> {
    const reply = await firstValueFrom(this.#users.send(getQRCodeFromUrl())).catch(() => undefined);
    return reply?.Qrdata;
  }
}
