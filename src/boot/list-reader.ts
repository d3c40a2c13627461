// Reads a JSONP list of another site whose CORS headers do not let the application fetch it. The script of that site
// runs here, in a sandboxed frame, which passes on nothing but a text. Outside of a sandboxed frame (origin "null")
// nothing runs.
export {};

if (origin === 'null') {
  const send = (list: unknown) => parent.postMessage(list, '*');
  Object.assign(globalThis, { JSONP_CALLBACK: (list: unknown) => send(String(list)) });
  const script = document.createElement('script');
  script.src = decodeURIComponent(location.hash.slice(1));
  script.onerror = () => send(null);
  document.head.append(script);
}
