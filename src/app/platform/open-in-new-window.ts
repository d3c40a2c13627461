/** Opens a site in a window of its own, from which this one can't be reached. Browsers may refuse it. */
export function openInNewWindow(address: string | undefined, features?: string): Window | null {
  const opened = window.open(address, '_blank', features);
  if (opened) opened.opener = null;
  return opened;
}
