// No framework import: the plain scripts of the hosting page use this too.

/**
 * Loads and runs an external script. Rejects if the address is missing or the script can't be loaded. `id` is the id of
 * the script element.
 */
export function addScript(address: string | undefined, id?: string): Promise<void> {
  const script = document.createElement('script');
  script.src = address ?? '';
  if (id) script.id = id;
  return address ? appendToHead(script) : Promise.reject(new Error('This script has no address'));
}

export function addStyleSheet(address: string): Promise<void> {
  return appendToHead(Object.assign(document.createElement('link'), { rel: 'stylesheet', href: address }));
}

function appendToHead(element: HTMLElement): Promise<void> {
  return new Promise((resolve, reject) => {
    element.onload = () => resolve();
    element.onerror = () => reject(new Error('This file could not be loaded'));
    document.head.append(element);
  });
}
