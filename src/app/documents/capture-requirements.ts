/*
 * Decides whether the document camera may open, and calls at most one of the two actions it is
 * given. The checks run from the earlier captures to the profession and then to the camera itself,
 * and the first one that fails ends the run. Only the profession check needs the server, and only
 * in the native shell can the camera check ask for permission.
 */
import { inject, Service } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { GlobalVars } from '../core/global-vars';
import { isSpanish } from '../core/licence';
import { getJobTitle } from '../core/operations/profile';
import { Prompts } from '../core/prompts';
import { Texts } from '../core/texts';
import { UserService } from '../core/user.service';
import { Utils } from '../core/utils';
import { NativePlatform } from '../platform/native-platform';
import { documentState } from './document-kinds';

const finalStates = [
  [documentState.underReview, 'Tienes una verificación pendiente. Por favor espera a una resolución'],
  [documentState.approved, 'Tu documentación ya ha sido aprobada'],
] as const;

/** Checks whether a customer can use the camera for documents, and shows what is missing. */
@Service()
export class CaptureRequirements {
  readonly #globalVars = inject(GlobalVars);
  readonly #users = inject(UserService);
  readonly #prompts = inject(Prompts);
  readonly #utils = inject(Utils);
  readonly #texts = inject(Texts);
  readonly #native = inject(NativePlatform);

  /** Calls one of the actions, or shows why the camera can't be used. `states` are those of the earlier captures. */
  async check(
    states: readonly (number | undefined)[],
    actions: { capture: () => void; profile: () => void },
  ): Promise<void> {
    // The order of `finalStates` decides, not that of `states`: if one capture is approved and
    // another under review, the customer reads that a verification is pending. Undefined entries
    // match nothing.
    const [, message] = finalStates.find(([state]) => states.includes(state)) ?? [];
    if (message) return void this.#utils.alert(this.#texts.of('Attention'), this.#texts.of(message), 'tCont');
    // Undefined stands for a failed request. It fits neither branch below, so neither action is
    // called.
    const lacksProfession = await this.lacksProfession().catch(() => undefined);
    if (lacksProfession) {
      if (await this.#confirmOpeningProfile()) actions.profile();
    } else if (lacksProfession === false && (await this.#hasCamera())) actions.capture();
  }

  /** Spanish customers have to enter their profession. */
  async lacksProfession(): Promise<boolean> {
    // Other licences never cause a request.
    if (!isSpanish(this.#globalVars.licenseType)) return false;
    const reply = await firstValueFrom(this.#users.send(getJobTitle()));
    // The server sends the missing profession as the text 'false', so a check for a falsy value
    // would miss it.
    return reply?.success === true && reply.jobTitle === 'false';
  }

  #confirmOpeningProfile(): Promise<boolean> {
    return this.#prompts.confirm({
      header: 'Attention',
      message: 'V2_profesionRequest',
      ok: 'tCont',
      cancel: 'tCancel',
      backdropDismiss: true,
    });
  }

  async #hasCamera(): Promise<boolean> {
    const { isPluginShell, system, capture, askForCamera } = this.#native;
    if (!isPluginShell) {
      // Either interface is enough. The browser's permission is not requested here.
      if ('mediaDevices' in navigator || 'getUserMedia' in navigator) return true;
      return this.#showObstacle(
        'Tu navegador no permite la captura de documentos, por favor utiliza otro distinto',
      );
    }
    // Each system needs a different function of the shell: iOS its own `capture`, the others
    // `askForCamera`.
    if (system === 'ios' ? !capture : !askForCamera)
      return this.#showObstacle(
        'Esta versión no permite la captura de documentos, por favor actualiza la aplicación',
      );
    if (system === 'ios') return true;
    try {
      // Exists here, because the check above has returned without it. Any rejection counts as a
      // refused permission.
      await askForCamera!();
      return true;
    } catch {
      void this.#utils.showError(
        'Es necesario que aceptes los permisos de acceso a la cámara para poder tomar la fotografía de tu documentación',
      );
      return false;
    }
  }

  /**
   * Returns false so that a caller can show the reason and fail in one statement.
   */
  #showObstacle(reason: string): false {
    void this.#utils.showMsg(reason, this.#texts.of('tFail'));
    return false;
  }
}
