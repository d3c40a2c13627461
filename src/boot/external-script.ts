import { addScript } from '../app/platform/external-files';

/** Loads a script of another site, if its address is set. Resolves when the script has run or failed. */
export function loadExternalScript(address: string | undefined): Promise<void> {
  return addScript(address).catch(() => undefined);
}
