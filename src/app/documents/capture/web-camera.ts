import type { GlobalVars } from '../../core/global-vars';
import { bootConfiguration } from '../../core/globals';
import type { Camera, CameraFault, Selfies, Sides } from './camera';
import { sdk } from './capture-sdk';
import type { CaptureSettings } from './capture-settings';

type Handlers = Record<string, (detail: unknown) => void>;

const nothingDetected = { fault: 'No se ha detectado ninguna imagen. Inténtalo de nuevo' };

const commonOptions = { displayErrors: true, infoAlertShow: true, reviewImage: true };

const texts = {
  webrtcUnsupportedText:
    'Navegador no compatible con el sistema de identificación. Por favor inténtelo con otro navegador',
  repeatText: 'Quiero repetir',
  continueText: 'Continuar',
};

const documentTexts = {
  infoAlertTwoSidedDocument: 'Se fotografiará el anverso y reverso',
  obverseNotFoundText: 'Encaje la parte DELANTERA',
  reverseNotFoundText: 'Encaje la parte TRASERA',
  manualCaptureText: 'Haga CLICK AQUÍ para capturar',
  manualCaptureTextMobile: 'Toque la imagen para capturar.',
};

const selfieTexts = {
  infoAlertPhotoSelfie: 'Selfie automático: centre su cara en el óvalo.',
  smileRequestSmile: 'Y ahora... Sonría',
  smileRequestSerious: 'Y ahora... Serio',
  setLandscapeDeviceMessage: 'Por favor, ponga el dispositivo horizontal.',
  setPortraitDeviceMessage: 'Por favor, ponga el dispositivo vertical.',
};

/** The colours of the SDK, with the design token for each. */
const colours = {
  sdkBackgroundColorInactive: '--frame',
  borderColorCenteringAidInactive: '--frame',
  borderColorCenteringAidDefault: '--on-frame',
  borderColorCenteringAidDetecting: '--brand',
  borderColorCenteringAidDetectingSuccess: '--on-frame',
  outerGlowCenteringAidDefault: '--frame',
  outerGlowCenteringAidDetecting: '--frame',
  detectionMessageBackgroundColor: '--frame',
  detectionMessageTextColor: '--on-frame',
  confirmationDialogBackgroundColor: '--frame',
  confirmationDialogTextColor: '--on-frame',
  confirmationDialogButtonTextColor: '--on-brand',
  confirmationDialogLinkTextColor: '--brand',
  confirmationDialogButtonBackgroundColor: '--brand',
};

function palette(): object {
  const style = getComputedStyle(document.documentElement);
  return Object.fromEntries(
    Object.entries(colours).map(([name, token]) => [name, style.getPropertyValue(token).trim()]),
  );
}

/** The camera widgets of the capture SDK. Each one replaces the previous one in the given element. */
export class WebCamera implements Camera {
  readonly #place: HTMLElement;
  readonly #settings: CaptureSettings;
  readonly #globalVars: GlobalVars;
  readonly #translate: (text: string) => string;

  constructor(
    place: HTMLElement,
    settings: CaptureSettings,
    globalVars: GlobalVars,
    left: AbortSignal,
    translate: (text: string) => string,
  ) {
    this.#translate = translate;
    this.#place = place;
    this.#settings = settings;
    this.#globalVars = globalVars;
    left.addEventListener('abort', () => this.#clear());
  }

  takeDocument(): Promise<Sides | CameraFault> {
    const { documentOf, documentTimeout, manualCaptureEnableDelay } = this.#settings;
    const options = {
      ...this.#translateAll(documentTexts),
      documents: [documentOf(this.#globalVars.licenseType)],
      detectionTimeout: documentTimeout,
      manualCaptureEnableDelay,
    };
    let front = '';
    return this.#show(sdk.makeVDDocumentWidget(), options, (end) => ({
      VDDocument_obverseDetection: (photo) => (front = photo as string),
      VDDocument_reverseDetection: (photo) =>
        end(
          front && photo
            ? { front, back: photo as string }
            : { fault: 'No hemos detectado ninguna imagen. Por favor inténtalo de nuevo' },
        ),
      VDDocument_detectionTimeout: () => end(nothingDetected),
    }));
  }

  takeSelfies(): Promise<Selfies | CameraFault> {
    const { fitYourFace, selfieTimeout: detectionTimeout } = this.#settings;
    const pathModels = bootConfiguration().URLBASE_VERIDAS_MODELS;
    const options = { ...this.#translateAll({ ...selfieTexts, fitYourFace }), detectionTimeout, pathModels };
    return this.#show(sdk.makeVDAliveWidget(), options, (end) => ({
      VDAlive_faceDetection: (photos) => {
        const { image: still, image_alive: alive } = photos as Record<string, string>;
        end({ still, alive });
      },
      VDAlive_detectionTimeout: () => end(nothingDetected),
    }));
  }

  /** Shows a widget and removes the previous one. The event listeners are removed with the first result. */
  #show<Result>(
    widget: (options: object) => void,
    options: object,
    handlers: (end: (result: Result) => void) => Handlers,
  ): Promise<Result> {
    this.#clear();
    const listeners = new AbortController();
    return new Promise((resolve) => {
      const end = (result: Result) => {
        listeners.abort();
        resolve(result);
      };
      for (const [name, handle] of Object.entries(handlers(end))) {
        const listener = (event: Event) => handle((event as CustomEvent).detail);
        this.#place.addEventListener(name, listener, { signal: listeners.signal });
      }
      widget({
        targetSelector: `#${this.#place.id}`,
        ...commonOptions,
        ...this.#translateAll(texts),
        ...palette(),
        ...options,
      });
    });
  }

  #translateAll(all: Readonly<Record<string, string>>): object {
    return Object.fromEntries(Object.entries(all).map(([name, text]) => [name, this.#translate(text)]));
  }

  /** Removes the widget and stops the camera, which the widget itself would leave on. */
  #clear(): void {
    for (const { srcObject } of this.#place.querySelectorAll('video'))
      if (srcObject instanceof MediaStream) srcObject.getTracks().forEach((track) => track.stop());
    this.#place.replaceChildren();
  }
}
