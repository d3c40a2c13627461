/*
 * Redraws the chosen photo within the size limits, asks the customer to confirm that very picture
 * and then posts it with the slot and the file name. The confirmation is awaited but the upload
 * isn't: confirmAndSend resolves before the server has answered. Success therefore reaches the
 * caller only through onSent.
 */
import { inject, Service } from '@angular/core';
import { Prompts } from '../core/prompts';
import { UserService } from '../core/user.service';
import { Utils } from '../core/utils';
import type { DocumentSlot } from './document-kinds';
import { AddDocVerification } from './document-operations';
import { base64Of, resizePicture } from './pictures';

/** In pixels. */
const maxSize = { width: 900, height: 900 };

/** Uploads photos of documents after the customer has confirmed a preview. */
@Service()
export class DocumentUploads {
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);
  readonly #utils = inject(Utils);

  async confirmAndSend(file: File, slot: DocumentSlot, onSent: () => void): Promise<void> {
    const address = URL.createObjectURL(file);
    const image = await resizePicture(address, 'image/jpeg', maxSize).catch(() => undefined);
    // Released only after the redraw, which reads from this address; the data URL that comes back
    // doesn't depend on it.
    URL.revokeObjectURL(address);
    if (!image) return this.#prompts.inform('Error', 'photoUnreadable');
    const isConfirmed = await this.#prompts.confirm({
      header: 'TolvanCardconfir',
      messageText: `<img src="${image}" alt="">`,
      ok: 'tAccept',
      cancel: 'tCancel',
    });
    if (isConfirmed) this.#send(image, file.name, slot, onSent);
  }

  #send(image: string, docName: string, { type, face }: DocumentSlot, onSent: () => void): void {
    // Just the part after the first comma is sent: "data:image/jpeg;base64,AAA" becomes "AAA".
    const upload = { type: String(type), face: String(face), doc: base64Of(image), docName };
    const refused = () => void this.#utils.showError(this.#prompts.text('m_menu_noLater'));
    this.#users.send(AddDocVerification(upload)).subscribe({
      next: async (reply) => {
        if (!reply?.success) return refused();
        await this.#prompts.inform('', 'DocReceivedOK');
        // Reached only once inform has resolved, and not after a refusal.
        onSent();
      },
      // `showError` shows nothing while the alert for a failed request is open.
      error: refused,
    });
  }
}
