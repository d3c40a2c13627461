// Stands for the script of any tracking service: takes over the calls that wait, and notes them and all later ones.
{
  const service = document.currentScript.src.split('?')[1];
  const tell = (...call) => void navigator.sendBeacon(`/trackers/${service}`, JSON.stringify(call));
  /** A list whose entries are told, now and later. */
  const listen = (list = []) => {
    const take = (entry) => tell(...(typeof entry === 'string' ? [entry] : entry));
    list.forEach(take);
    list.push = (...entries) => entries.forEach(take);
    return list;
  };

  const scripts = {
    googleAnalytics() {
      const waiting = globalThis.ga.q ?? [];
      globalThis.ga = tell;
      for (const call of waiting) tell(...call);
    },
    googleAds: () => listen(dataLayer),
    facebook() {
      fbq.callMethod = tell;
      for (const call of fbq.queue.splice(0)) tell(...call);
    },
    twitter() {
      globalThis.twttr = { conversion: { trackPid: tell, trackPidBase: tell } };
    },
    adform() {
      const named =
        (name) =>
        (...call) =>
          tell(name, ...call);
      globalThis.adf = { track: named('track'), container: named('container') };
    },
    dynamicYield() {
      globalThis.DYO = { dyhash: { sha256: (text) => `hash of ${text.length} letters` } };
      DY.API = tell;
    },
    bingAds() {
      globalThis.UET = function ({ ti, q }) {
        tell('start', ti);
        return listen(q);
      };
    },
    sift() {
      globalThis._sift = listen(globalThis._sift);
    },
    telemetry() {
      const client = globalThis.appInsights;
      const { queue } = client;
      for (const [name, value] of Object.entries(client)) {
        if (typeof value === 'function') client[name] = (...call) => tell(name, ...call);
      }
      client.context = { user: { id: 'visitor' } };
      for (const call of queue.splice(0)) call();
    },
  };
  scripts[service]();
}
