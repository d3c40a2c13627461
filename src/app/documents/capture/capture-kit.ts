import { addScript } from '../../platform/outside-files';

type Widget = (options: object) => void;

/** The capture kit's global names, and those of the vision runtime beneath it. */
interface Kit {
  makeVDDocumentWidget: () => Widget;
  makeVDAliveWidget: () => Widget;
  /** What the runtime reads when its script runs. */
  Module?: object;
  cv?: unknown;
}

export const kit = globalThis as unknown as Kit;

const folder = 'assets/js/veridas';
const scripts = ['cv', 'VDDocument', 'VDAlive'];
/** By which the runtime knows a face. */
const faces = 'haarcascade_frontalface_alt2.xml';

/** Ends when the widgets can be used. Each visit starts with fresh scripts, since the runtime starts only once. */
export async function loadCaptureKit(): Promise<void> {
  const started = new Promise<void>((resolve) => {
    const runtime = {
      FS_createPreloadedFile: undefined as ((...file: unknown[]) => void) | undefined,
      preRun: () => runtime.FS_createPreloadedFile?.('/', faces, `${folder}/models/${faces}`, true, false),
      onRuntimeInitialized: resolve,
    };
    kit.Module = runtime;
  });
  const visit = Math.floor(Math.random() * 1_000_000);
  await Promise.all([started, ...scripts.map((name) => addScript(`${folder}/${name}.js?rnd=${visit}`))]);
  // Some runtimes are still on their way by then.
  kit.cv = await kit.cv;
}
