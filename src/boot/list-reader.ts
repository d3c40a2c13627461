// Loads a JSONP list of another site that does not allow the application to fetch the list (CORS). That site's script
// runs here, in a sandboxed frame without access to the application. The frame sends the list to the application as a
// text. The origin of a sandboxed frame is "null"; with any other origin, nothing is loaded. A window that a sandboxed
// frame has opened has this origin, too, and would show the foreign site under the address of this one.
export {};

if (origin === 'null' && parent !== self) {
  const send = (list: unknown) => parent.postMessage(list, '*');
  Object.assign(globalThis, { JSONP_CALLBACK: (list: unknown) => send(String(list)) });
  const script = document.createElement('script');
  script.src = decodeURIComponent(location.hash.slice(1));
  script.onerror = () => send(null);
  document.head.append(script);
}
