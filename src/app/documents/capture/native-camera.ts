import { LicenseType } from '../../core/licence';
import type { CaptureCallbacks, CaptureSdk, CaptureReport } from '../../platform/native-platform';
import type { Camera, Selfies, Sides } from './camera';

const spanish = ['DNI20', 'DNI30', 'NIE2010', 'NIE2011'];

/** The identity documents that the shell's camera recognizes. */
const models: Partial<Record<LicenseType, readonly string[]>> = {
  [LicenseType.Nacional]: spanish,
  [LicenseType.Madrid]: spanish,
  [LicenseType.PaisVasco]: spanish,
  [LicenseType.Mexico]: ['IFE2008', 'IFE2013', 'IFEE'],
  [LicenseType.Colombia]: ['CO_IDCard_2000'],
  [LicenseType.Panama]: ['Passport'],
};

const documentOptions = {
  closeButton: 'YES',
  infoAlert: 'YES',
  obverseFlash: 'YES',
  reverseFlash: 'NO',
  onlyObverse: 'NO',
  showDocument: 'YES',
  tutorial: 'NO',
} as const;

const selfieOptions = {
  closeButton: 'YES',
  livePhoto: 'YES',
  livePhotoImage: 'YES',
  showSelfie: 'YES',
  tutorial: 'NO',
  smartSelfie: 'YES',
} as const;

/** The camera screens of the native shell. Closing them early leaves the photos incomplete, which gives undefined. */
export class NativeCamera implements Camera {
  readonly #sdk: CaptureSdk;
  readonly #licence: LicenseType;

  constructor(sdk: CaptureSdk, licence: LicenseType) {
    this.#sdk = sdk;
    this.#licence = licence;
  }

  async takeDocument(): Promise<Sides | undefined> {
    const photos = await this.#capture((...callbacks) =>
      this.#sdk.captureDocument(documentOptions, models[this.#licence] ?? [], ...callbacks),
    );
    const [front, back] = ['VD_OBVERSE', 'VD_REVERSE'].map((side) =>
      photos.findLast(({ captureType }) => captureType?.startsWith(side)),
    );
    return front && back && { front: front.image!, back: back.image! };
  }

  async takeSelfies(): Promise<Selfies | undefined> {
    const photos = await this.#capture((...callbacks) =>
      this.#sdk.captureSelfie(selfieOptions, ...callbacks),
    );
    const [still, alive] = ['REGULAR', 'LIVE'].map((kind) =>
      photos.findLast(({ captureType }) => captureType === kind),
    );
    return still && alive && { still: still.image!, alive: alive.image! };
  }

  #capture(start: (...callbacks: CaptureCallbacks) => void): Promise<CaptureReport[]> {
    const photos: CaptureReport[] = [];
    return new Promise((resolve, reject) =>
      start((report) => {
        if (report.type !== 'status') return;
        if (report.image) photos.push(report);
        if (report.code === 'PROCESS_FINISHED') resolve(photos);
      }, reject),
    );
  }
}
