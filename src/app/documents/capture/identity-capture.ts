import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import type { ServerRequest } from '../../core/http/server-request';
import { Prompts } from '../../core/prompts';
import { TrackingService } from '../../core/tracking/tracking.service';
import { UserService } from '../../core/user.service';
import { Utils } from '../../core/utils';
import { sendBackImages, sendFrontImages, sendSelfieImages, startVerification } from '../document-operations';
import { contentOf } from '../pictures';
import type { Camera, CameraFault } from './camera';
import type { CaptureSettings } from './capture-settings';

const notSent = 'Ha habido un error al enviar las imágenes. Inténtalo de nuevo';

/** Lets the customer photograph his identity document and himself, and sends it all as one validation. */
@Service()
export class IdentityCapture {
  readonly #users = inject(UserService);
  readonly #tracking = inject(TrackingService);
  readonly #prompts = inject(Prompts);
  readonly #utils = inject(Utils);

  /** Ends when the customer has read what came of it, or has left the camera. A closed page is `left`: nothing follows. */
  async run(camera: Camera, { prepare }: CaptureSettings, left: AbortSignal): Promise<void> {
    const ready = async (picture: string) => contentOf(prepare ? await prepare(picture) : picture);

    /** Sends what the camera has taken; until that has gone well, the customer starts with new pictures. */
    const repeat = async <Pictures, Result>(
      take: () => Promise<Pictures | CameraFault | undefined>,
      send: (pictures: Pictures) => Promise<Result | undefined>,
    ): Promise<Result | undefined> => {
      for (;;) {
        const taken = await take();
        left.throwIfAborted();
        if (!taken) return undefined;
        let fault = notSent;
        if (isFault(taken)) fault = taken.fault;
        else {
          void this.#utils.loader('Enviando imágenes. Espere por favor...');
          const result = await send(taken)
            .catch(() => undefined)
            .finally(() => this.#utils.closeLoader());
          left.throwIfAborted();
          if (result) return result;
        }
        await this.#prompts.confirm({ header: 'Error', message: fault });
        left.throwIfAborted();
      }
    };

    const begun = await repeat(
      () => camera.takeDocument(),
      async ({ front, back }) => {
        const validation = await this.#ask('GenerateValidation', startVerification());
        const { SessionId } = validation;
        if (!validation.Success || !SessionId)
          return { SessionId, refusal: validation.ErrMessage || notSent };
        const sides = [
          ['SendFrontImages', sendFrontImages, front, 'sendFrontImagesError'],
          ['SendBackImages', sendBackImages, back, 'sendBackImagesError'],
        ] as const;
        for (const [step, operation, picture, refused] of sides) {
          const Base64Image = await ready(picture);
          const { Success } = await this.#ask(step, operation({ SessionId, Base64Image }));
          if (Success) continue;
          this.#track(refused);
          return undefined;
        }
        return { SessionId, refusal: '' };
      },
    );
    if (!begun) return;
    if (begun.refusal) return void (await this.#prompts.confirm({ header: 'Error', message: begun.refusal }));
    const verdict = await repeat(
      () => camera.takeSelfies(),
      async ({ still, alive }) => {
        try {
          const images = {
            SessionId: begun.SessionId,
            Base64ImageNormalSelfie: await ready(still),
            Base64ImageAliveSelfie: await ready(alive),
          };
          const answer = await this.#ask('SendSelfieImages', sendSelfieImages(images));
          if (answer.Success) this.#track('ValidationStatus', answer.ValidationStatus);
          else this.#track('SendSelfieImagesError');
          return answer.Success ? answer : undefined;
        } catch (failure) {
          this.#track('SendSelfieImagesServiceError');
          throw failure;
        }
      },
    );
    const { ValidationDescription: text } = verdict ?? {};
    if (text) await this.#prompts.confirm({ header: 'Info', message: text });
  }

  /** An absent answer counts as a failure. */
  #ask<Reply>(step: string, request: ServerRequest<Reply>): Promise<Reply> {
    this.#track(step);
    return firstValueFrom(this.#users.send(request));
  }

  #track(second: string, description = ''): void {
    this.#tracking.event('Veridas', { second, description });
  }
}

const isFault = (taken: object): taken is CameraFault => 'fault' in taken;
