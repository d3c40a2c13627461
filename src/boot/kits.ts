/** Loads an outside kit, if it has an address; ends when it has run or failed. */
export function loadKit(address: string | undefined): Promise<void> {
  return new Promise((resolve) => {
    if (!address) return resolve();
    const script = document.createElement('script');
    script.src = address;
    script.onload = script.onerror = () => resolve();
    document.head.append(script);
  });
}
