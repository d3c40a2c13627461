import { addScript } from '../app/platform/external-files';

/** Loads an outside kit, if it has an address; ends when it has run or failed. */
export function loadKit(address: string | undefined): Promise<void> {
  return addScript(address).catch(() => undefined);
}
