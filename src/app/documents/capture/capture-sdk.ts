import { firstValueFrom, from, timeout } from 'rxjs';
import { addScript } from '../../platform/external-files';

type Widget = (options: object) => void;

/** The capture kit's global names, and those of the vision runtime beneath it. */
interface CaptureSdk {
  makeVDDocumentWidget: () => Widget;
  makeVDAliveWidget: () => Widget;
  /** What the runtime reads when its script runs. */
  Module?: object;
  cv?: unknown;
}

export const sdk = globalThis as unknown as CaptureSdk;

const folder = 'assets/js/veridas';
const scripts = ['cv', 'VDDocument', 'VDAlive'];
/** By which the runtime knows a face. */
const faceModel = 'haarcascade_frontalface_alt2.xml';

/** In milliseconds, from when its scripts are there. */
const startTimeoutMs = 20_000;

let loaded: Promise<void> | undefined;

/** Ends when the widgets can be used. The kit stays for later visits; after a failure it is loaded anew. */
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
  // A runtime that lacks one of its files never reports itself.
  await firstValueFrom(from(started).pipe(timeout(startTimeoutMs)));
  // Some runtimes are still on their way by then.
  sdk.cv = await sdk.cv;
}
