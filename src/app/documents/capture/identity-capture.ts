/*
 * Leads the customer through two rounds, first the document and then the selfies, with the session
 * id of the first round joining them on the server. Both rounds share one loop that takes photos,
 * sends them and asks for new ones after a fault. Closing the camera ends the run quietly, while
 * closing the page makes it reject at the next check of the signal.
 */
import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { ServerRequest } from '../../core/http/server-request';
import { Prompts } from '../../core/prompts';
import { TrackingService } from '../../core/tracking/tracking.service';
import { UserService } from '../../core/user.service';
import { Utils } from '../../core/utils';
import { sendBackImages, sendFrontImages, sendSelfieImages, startVerification } from '../document-operations';
import { base64Of } from '../pictures';
import type { Camera, CameraFault } from './camera';
import type { CaptureSettings } from './capture-settings';

const notSent = 'Ha habido un error al enviar las imágenes. Inténtalo de nuevo';

/** Takes photos of the customer's identity document and face, and sends them to the server as one validation. */
@Service()
export class IdentityCapture {
  readonly #users = inject(UserService);
  readonly #tracking = inject(TrackingService);
  readonly #prompts = inject(Prompts);
  readonly #utils = inject(Utils);

  /** Resolves when the customer has read the result or closed the camera. Rejects as soon as the page is `closed`. */
  async run(camera: Camera, { prepare }: CaptureSettings, closed: AbortSignal): Promise<void> {
    // Without `prepare`, as in `cashierCapture`, the photo is encoded as it was taken.
    const encode = async (photo: string) => base64Of(prepare ? await prepare(photo) : photo);

    /** Takes and sends photos, and starts again with new photos until the server has accepted them. */
    const captureUntilSent = async <Photos, Result>(
      take: () => Promise<Photos | CameraFault | undefined>,
      send: (photos: Photos) => Promise<Result | undefined>,
    ): Promise<Result | undefined> => {
      // Three ways out: no photos, a result from `send`, or an aborted signal. The signal is
      // checked after each wait, since the page may have closed meanwhile.
      for (;;) {
        const photos = await take();
        closed.throwIfAborted();
        if (!photos) return undefined;
        let fault = notSent;
        if (isFault(photos)) fault = photos.fault;
        else {
          void this.#utils.loader('Enviando imágenes. Espere por favor...');
          // A failed request becomes undefined, just like refused photos, so both lead to another
          // attempt. The spinner is closed before the message opens.
          const result = await send(photos)
            .catch(() => undefined)
            .finally(() => this.#utils.closeLoader());
          closed.throwIfAborted();
          if (result) return result;
        }
        // The answer is ignored: either button leads to new photos.
        await this.#prompts.confirm({ header: 'Error', messageText: fault });
        closed.throwIfAborted();
      }
    };

    const validation = await captureUntilSent(
      () => camera.takeDocument(),
      async ({ front, back }) => {
        // Each attempt starts a new validation. If the back is refused, the next round gets a new
        // session and sends both sides again.
        const reply = await this.#request('GenerateValidation', startVerification());
        const { SessionId } = reply;
        // A refusal is returned as a result, which ends the loop instead of asking for new photos.
        if (!reply.Success || !SessionId) return { SessionId, refusal: reply.ErrMessage || notSent };
        const sides = [
          ['SendFrontImages', sendFrontImages, front, 'sendFrontImagesError'],
          ['SendBackImages', sendBackImages, back, 'sendBackImagesError'],
        ] as const;
        // One after the other: the back is sent only after the front was accepted.
        for (const [step, operation, photo, refused] of sides) {
          const Base64Image = await encode(photo);
          const { Success } = await this.#request(step, operation({ SessionId, Base64Image }));
          if (Success) continue;
          this.#track(refused);
          return undefined;
        }
        return { SessionId, refusal: '' };
      },
    );
    if (!validation) return;
    if (validation.refusal)
      return void (await this.#prompts.confirm({ header: 'Error', messageText: validation.refusal }));
    // Retries here keep the session, so the document needn't be photographed again.
    const result = await captureUntilSent(
      () => camera.takeSelfies(),
      async ({ still, alive }) => {
        try {
          const images = {
            SessionId: validation.SessionId,
            Base64ImageNormalSelfie: await encode(still),
            Base64ImageAliveSelfie: await encode(alive),
          };
          const reply = await this.#request('SendSelfieImages', sendSelfieImages(images));
          if (reply.Success) this.#track('ValidationStatus', reply.ValidationStatus);
          else this.#track('SendSelfieImagesError');
          return reply.Success ? reply : undefined;
        } catch (failure) {
          this.#track('SendSelfieImagesServiceError');
          // Thrown again for the loop, which treats it as not sent. The catch only adds its own
          // tracking event.
          throw failure;
        }
      },
    );
    // There is no result if the customer closed the camera before the selfies were accepted, and
    // then no message either.
    const { ValidationDescription: text } = result ?? {};
    if (text) await this.#prompts.confirm({ header: 'Info', messageText: text });
  }

  /** Sends a request. Rejects when the request fails or completes without a reply. */
  #request<Reply>(step: string, request: ServerRequest<Reply>): Promise<Reply> {
    // Tracked before sending, so that failed requests are counted too.
    this.#track(step);
    return firstValueFrom(this.#users.send(request));
  }

  #track(second: string, description = ''): void {
    this.#tracking.event('Veridas', { second, description });
  }
}

const isFault = (result: object): result is CameraFault => 'fault' in result;
