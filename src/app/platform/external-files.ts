// No framework import: the plain scripts of the hosting page use this too.

/** Runs a script from outside, if it has an address. */
export function addScript(address: string | undefined): Promise<void> {
  const script = document.createElement('script');
  script.src = address ?? '';
  return address ? added(script) : Promise.reject(new Error('This script has no address'));
}

export function addStyleSheet(address: string): Promise<void> {
  return added(Object.assign(document.createElement('link'), { rel: 'stylesheet', href: address }));
}

function added(element: HTMLElement): Promise<void> {
  return new Promise((resolve, reject) => {
    element.onload = () => resolve();
    element.onerror = () => reject(new Error('This file could not be loaded'));
    document.head.append(element);
  });
}
