import { firstValueFrom, from, timeout } from 'rxjs';
import { addScript } from '../../platform/external-files';

type Widget = (options: object) => void;

/** The global variables of the capture SDK and of its computer vision runtime. */
interface CaptureSdk {
  makeVDDocumentWidget: () => Widget;
  makeVDAliveWidget: () => Widget;
  /** Settings that the runtime reads when its script is executed. */
  Module?: object;
  cv?: unknown;
}

export const sdk = globalThis as unknown as CaptureSdk;

const folder = 'assets/js/veridas';
const scripts = ['cv', 'VDDocument', 'VDAlive'];
/** The runtime's model for face detection. */
const faceModel = 'haarcascade_frontalface_alt2.xml';

/** Counted from the moment when the scripts are loaded. */
const startTimeoutMs = 20_000;

let loaded: Promise<void> | undefined;

/** Resolves when the widgets can be used. The SDK is loaded only once, unless loading has failed. */
export function loadCaptureSdk(): Promise<void> {
  loaded ??= load().catch((failure) => {
    loaded = undefined;
    throw failure;
  });
  return loaded;
}

async function load(): Promise<void> {
  const started = new Promise<void>((resolve) => {
    const runtime = {
      FS_createPreloadedFile: undefined as ((...file: unknown[]) => void) | undefined,
      preRun: () =>
        runtime.FS_createPreloadedFile?.('/', faceModel, `${folder}/models/${faceModel}`, true, false),
      onRuntimeInitialized: resolve,
    };
    sdk.Module = runtime;
  });
  await Promise.all(scripts.map((name) => addScript(`${folder}/${name}.js`)));
  // Without one of its files, the runtime never calls `onRuntimeInitialized`.
  await firstValueFrom(from(started).pipe(timeout(startTimeoutMs)));
  // In some versions `cv` is still a promise at this point.
  sdk.cv = await sdk.cv;
}
