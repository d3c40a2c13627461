/** Opens a site in a new window, without access to this one. Returns null when the browser blocks the window. */
export function openInNewWindow(address: string | undefined, features?: string): Window | null {
  const opened = window.open(address, '_blank', features);
  if (opened) opened.opener = null;
  return opened;
}
