import { LicenseType } from '../../core/licence';
import { resizePicture } from '../pictures';

/** What differs between the screens on which customers photograph their document and themselves. */
export interface CaptureSettings {
  /** The capture kit's name for the identity document of a licence. */
  readonly documentOf: (licence: LicenseType) => string;
  /** Milliseconds until the customer may take the photograph himself, and until the camera gives up. */
  readonly manualCaptureEnableDelay: number;
  readonly documentTimeout: number;
  readonly selfieTimeout: number;
  readonly fitYourFace: string;
  /** Whether the native shells photograph with screens of their own, where they have them. */
  readonly usesShellCamera: boolean;
  /** What is done to each picture before it is sent. */
  readonly prepare?: (picture: string) => Promise<string>;
}

const documents: Partial<Record<LicenseType, string>> = {
  [LicenseType.Mexico]: 'MX2',
  [LicenseType.Colombia]: 'CO',
  [LicenseType.Panama]: 'PA',
};

export const cashierCapture: CaptureSettings = {
  documentOf: (licence) => documents[licence] ?? 'ES2',
  manualCaptureEnableDelay: 4000,
  documentTimeout: 120_000,
  selfieTimeout: 200_000,
  fitYourFace: 'Centre su cara en el óvalo',
  usesShellCamera: true,
};

export const ownPageCapture: CaptureSettings = {
  documentOf: () => 'ES',
  manualCaptureEnableDelay: 8000,
  documentTimeout: 60_000,
  selfieTimeout: 30_000,
  fitYourFace: 'Encuadre la cara',
  usesShellCamera: false,
  prepare: (picture) => resizePicture(picture, 'image/png', { width: 600, height: 900 }),
};
