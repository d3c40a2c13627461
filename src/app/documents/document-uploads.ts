import { inject, Service } from '@angular/core';
import { Prompts } from '../core/prompts';
import { UserService } from '../core/user.service';
import { Utils } from '../core/utils';
import type { DocumentSlot } from './document-kinds';
import { AddDocVerification } from './document-operations';
import { base64Of, resizePicture } from './pictures';

const maxSize = { width: 900, height: 900 };

/** Sends photos of documents, once the customer has seen what is sent. */
@Service()
export class DocumentUploads {
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);
  readonly #utils = inject(Utils);

  async confirmAndSend(file: File, slot: DocumentSlot, received: () => void): Promise<void> {
    const address = URL.createObjectURL(file);
    const picture = await resizePicture(address, 'image/jpeg', maxSize).catch(() => undefined);
    URL.revokeObjectURL(address);
    if (!picture) return this.#prompts.inform('Error', 'photoUnreadable');
    const isSent = await this.#prompts.confirm({
      header: 'TolvanCardconfir',
      message: `<img src="${picture}" alt="">`,
      ok: 'tAccept',
      cancel: 'tCancel',
    });
    if (isSent) this.#send(picture, file.name, slot, received);
  }

  #send(picture: string, docName: string, { type, face }: DocumentSlot, received: () => void): void {
    const upload = { type: String(type), face: String(face), doc: base64Of(picture), docName };
    const refused = () => void this.#utils.showError(this.#prompts.text('m_menu_noLater'));
    this.#users.send(AddDocVerification(upload)).subscribe({
      next: async (answer) => {
        if (!answer?.success) return refused();
        await this.#prompts.inform('', 'DocReceivedOK');
        received();
      },
      // Where the application has told it already, that alert stays.
      error: refused,
    });
  }
}
