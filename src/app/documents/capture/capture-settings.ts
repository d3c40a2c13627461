import { LicenseType } from '../../core/licence';
import { resizePicture } from '../pictures';

/** The differences between the screens that use the camera. */
export interface CaptureSettings {
  /** The capture SDK's name for the identity document of a licence. */
  readonly documentOf: (licence: LicenseType) => string;
  /** Milliseconds until the customer can take the photo manually. */
  readonly manualCaptureEnableDelay: number;
  /** Milliseconds, like `selfieTimeout`. */
  readonly documentTimeout: number;
  readonly selfieTimeout: number;
  readonly fitYourFace: string;
  /** Whether the native shell's own camera screens are used, if there are any. */
  readonly usesShellCamera: boolean;
  /** Processes each photo before it is sent. */
  readonly prepare?: (photo: string) => Promise<string>;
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
  prepare: (photo) => resizePicture(photo, 'image/png', { width: 600, height: 900 }),
};
