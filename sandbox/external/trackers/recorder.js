// Simulates the scripts of all tracking services: sends the calls that are queued, and all later ones, to the server.
{
  // The query of the script's own address names the service: `?facebook` runs `facebook` below.
  // `currentScript` is set only while the script first runs, so it can't be read later in a
  // callback.
  const service = document.currentScript.src.split('?')[1];
  const send = (...call) => void navigator.sendBeacon(`/trackers/${service}`, JSON.stringify(call));
  /** Sends all entries of a list, also those that are added later. */
  const sendAll = (list = []) => {
    // A string is wrapped in a list, as spreading it would send its single letters.
    const sendEntry = (entry) => send(...(typeof entry === 'string' ? [entry] : entry));
    list.forEach(sendEntry);
    // From now on `push` sends entries instead of storing them, so the list doesn't grow.
    list.push = (...entries) => entries.forEach(sendEntry);
    return list;
  };

  const scripts = {
    googleAnalytics() {
      const queue = globalThis.ga.q ?? [];
      globalThis.ga = send;
      for (const call of queue) send(...call);
    },
    googleAds: () => sendAll(dataLayer),
    facebook() {
      fbq.callMethod = send;
      // `splice(0)` empties the queue while handing over its calls, so none is sent twice.
      for (const call of fbq.queue.splice(0)) send(...call);
    },
    twitter() {
      globalThis.twttr = { conversion: { trackPid: send, trackPidBase: send } };
    },
    adform() {
      const named =
        (name) =>
        (...call) =>
          send(name, ...call);
      globalThis.adf = { track: named('track'), container: named('container') };
    },
    dynamicYield() {
      globalThis.DYO = { dyhash: { sha256: (text) => `hash of ${text.length} letters` } };
      DY.API = send;
    },
    bingAds() {
      // A plain function, because arrow functions can't be called with `new`. The returned list
      // then takes the place of the new object.
      globalThis.UET = function ({ ti, q }) {
        send('start', ti);
        return sendAll(q);
      };
    },
    sift() {
      globalThis._sift = sendAll(globalThis._sift);
    },
    telemetry() {
      const client = globalThis.appInsights;
      const { queue } = client;
      // The methods are replaced before the queue runs: its entries are functions, and the client
      // methods they call must already be the sending ones.
      for (const [name, value] of Object.entries(client)) {
        if (typeof value === 'function') client[name] = (...call) => send(name, ...call);
      }
      client.context = { user: { id: 'visitor' } };
      for (const call of queue.splice(0)) call();
    },
  };
  scripts[service]();
}
