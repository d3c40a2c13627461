import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { Prompts } from '../core/prompts';
import { Texts } from '../core/texts';
import { UserService } from '../core/user.service';
import { NativePlatform } from '../platform/native-platform';
import { getQRCodeFromUrl } from './document-operations';

/** Tells why the operator needs documents. Each list of documents has its own, with the code made for its customer. */
@Injectable()
export class DocumentExplanation {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);
  readonly #texts = inject(Texts);
  readonly #isNative = inject(NativePlatform).isPluginShell;
  #qrCode?: string;

  /** Where the picture of the code is out of reach, the application has told so already. */
  async show(continuesOnPhone: boolean): Promise<void> {
    const { isDesktop, features } = this.#globalVars;
    const onPhone = [
      this.#isNative ? 'documentVerificationtxt04' : 'documentVerificationtxt03',
      'tCont',
    ] as const;
    const elsewhere = ['documentVerificationtxt01', continuesOnPhone ? 'tContDesktop' : 'OK'] as const;
    const [text, ok] = continuesOnPhone && !isDesktop ? onPhone : elsewhere;
    let phoneInstructions = '';
    if (continuesOnPhone && isDesktop && features.showDocumentVerificationQrCode) {
      this.#qrCode ??= await this.#loadCode();
      if (!this.#qrCode) return;
      const picture = `<img src="data:image/png;base64,${this.#qrCode}" alt="">`;
      phoneInstructions = `<p>${this.#texts.of('scanToContinue')}</p>${picture}`;
    }
    await this.#prompts.confirm({
      header: 'documentVerificationtxt02',
      message: `<p>${this.#texts.of(text)}</p>${phoneInstructions}`,
      ok,
      backdropDismiss: true,
    });
  }

  async #loadCode(): Promise<string | undefined> {
    const answer = await firstValueFrom(this.#users.send(getQRCodeFromUrl())).catch(() => undefined);
    return answer?.Qrdata;
  }
}
