// Reads a list that another site hands out as a script, where that site doesn't let the application read it. The script
// runs here, in a frame without rights, and all that leaves it is a text. Elsewhere than in such a frame nothing runs.
export {};

if (origin === 'null') {
  const tell = (list: unknown) => parent.postMessage(list, '*');
  Object.assign(globalThis, { JSONP_CALLBACK: (list: unknown) => tell(String(list)) });
  const script = document.createElement('script');
  script.src = decodeURIComponent(location.hash.slice(1));
  script.onerror = () => tell(null);
  document.head.append(script);
}
