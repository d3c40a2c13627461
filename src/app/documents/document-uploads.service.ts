/*
 * Shrinks the chosen photo to a JPEG data URL, shows it in a confirmation and uploads it when the
 * customer accepts. The method offer ends once the confirmation is open: the upload starts later
 * from the accept callback, which still holds the picture, the slot and the caller's callback. A
 * photo that can't be redrawn ends in an error message, before anything is sent.
 */
import { inject, Service } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AddDocVerification } from '../frame/operations/documents';
import { UserService } from '../frame/user.service';
import { Utils } from '../frame/utils.service';
import type { DocumentSlot } from './document-kinds';
import { contentOf, redrawn } from './pictures';

const limits = { width: 900, height: 900 };

/** Sends photos of documents, once the customer has seen what is sent. */
@Service()
export class DocumentUploads {
  readonly #userService = inject(UserService);
  readonly #utils = inject(Utils);
  readonly #texts = inject(TranslateService);

  async offer(file: File, slot: DocumentSlot, received: () => void): Promise<void> {
    const address = URL.createObjectURL(file);
    // The catch turns a failure into undefined, so the address is released on the next line in
    // either case.
    const picture = await redrawn(address, 'image/jpeg', limits).catch(() => undefined);
    URL.revokeObjectURL(address);
    if (!picture) return void this.#utils.showError(this.#text('photoUnreadable'));
    const [title, cancel, accept] = ['TolvanCardconfir', 'tCancel', 'tAccept'].map(this.#text);
    const send = () => this.#send(picture, file.name, slot, received);
    void this.#utils.confirm(title, `<img src="${picture}" alt="">`, cancel, undefined, accept, send);
  }

  #send(picture: string, docName: string, { type, face }: DocumentSlot, received: () => void): void {
    const upload = { type: String(type), face: String(face), doc: contentOf(picture), docName };
    const refused = () => void this.#utils.showError(this.#text('m_menu_noLater'));
    this.#userService.send(AddDocVerification(upload)).subscribe({
      next: (answer) =>
        answer?.success ? void this.#utils.showMsg(this.#text('DocReceivedOK'), received, '') : refused(),
      // Where the application has told it already, that alert stays.
      error: refused,
    });
  }

  /**
   * An arrow function, so that map can take it without losing this; the index that map adds is
   * ignored.
   */
  readonly #text = (key: string) => this.#texts.instant(key) as string;
}
