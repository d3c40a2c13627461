import { sleep } from './idle';

/** Opens a site in a new window, without access to this one. Returns null when the browser blocks the window. */
export function openInNewWindow(address: string | undefined, features?: string): Window | null {
  const opened = window.open(address, '_blank', features);
  if (opened) opened.opener = null;
  return opened;
}

/**
 * Call this right before `window.open` if a request has been sent since the click. Safari then allows new windows only in
 * a timer callback, for about a second after the click.
 */
export const restoreUserActivation = () => sleep(0);
