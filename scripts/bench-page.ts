// Functions that the measurement runs in the page. They are sent there as text, so they must not use anything from
// this file except types.

interface Result {
  NodeId: string;
  Name: string;
  Odd: number;
}

export interface Sport {
  SportHandle: string;
  SportName?: string;
  Events: { NodeId: string; Games: { NodeId: string; Locked?: boolean; Results: Result[] }[] }[];
}

/** The number of elements that one change of the page modified: odds buttons, and elements outside of them. */
interface ChangedElements {
  buttons: number;
  others: number;
}

interface Paint extends ChangedElements {
  changedAt: number;
  paintedAt: number;
}

export function observePaints(): void {
  performance.setResourceTimingBufferSize(100_000);
  const paints: Paint[] = [];
  Object.assign(globalThis, { paints });
  let changed = new Set<Element>();
  let changedAt = 0;
  const { port1, port2 } = new MessageChannel();
  port1.onmessage = () => {
    const buttons = [...changed].filter((element) => element.matches('sb-button')).length;
    paints.push({ changedAt, paintedAt: performance.now(), buttons, others: changed.size - buttons });
    changed = new Set();
  };
  new MutationObserver((all) => {
    // Clocks change independently of the odds.
    const changes = all.filter(
      ({ target }) => !(target.parentElement ?? (target as Element)).closest('local-clock'),
    );
    if (!changes.length) return;
    if (!changed.size) {
      changedAt = performance.now();
      // A message sent during the next frame arrives after that frame has been painted.
      requestAnimationFrame(() => port2.postMessage(''));
    }
    for (const { target } of changes) {
      const element = target instanceof Element ? target : target.parentElement!;
      changed.add(element.closest('sb-button') ?? element);
    }
  }).observe(document.body, { subtree: true, childList: true, attributes: true, characterData: true });
}

/** Returns the changes since the last call, with the time from the end of the reply to the paint. */
export function takePaints(path: string): (ChangedElements & { milliseconds: number })[] {
  const paints = (globalThis as never as { paints: Paint[] }).paints.splice(0);
  const answers = performance
    .getEntriesByType('resource')
    .filter(({ name }) => name.includes(path))
    .map((entry) => (entry as PerformanceResourceTiming).responseEnd);
  return paints.map(({ changedAt, paintedAt, buttons, others }) => ({
    milliseconds: paintedAt - Math.max(...answers.filter((end) => end < changedAt)),
    buttons,
    others,
  }));
}

/** The baseline to compare with: updates the odds with direct changes of the DOM, without the application. */
export async function updateDirectly({ address, times }: { address: string; times: number }): Promise<void> {
  const loadEvents = async () => {
    const answer = await fetch(address);
    return (JSON.parse(await answer.text()) as Sport[])[0].Events;
  };
  const format = (odd: number) => odd.toFixed(2).replace('.', ',').replace(',00', '');
  const nameOf = ({ Name, Odd }: Result) => `${Name} ${format(Odd)}`;

  const mark = document.querySelector('odds-change')!;
  const oddsById = new Map<string, { odd: number; button: Element; text: ChildNode; mark?: Element }>();
  const rows = document.querySelectorAll('highlighted-events sb-event');
  for (const [index, { Games }] of (await loadEvents()).entries()) {
    const results = Games.flatMap(({ Results }) => Results);
    for (const button of rows[index].querySelectorAll('sb-button button')) {
      const name = button.getAttribute('aria-label')!.replace(/ \S+$/, '');
      const result = results.find(({ Name }) => Name === name)!;
      const text = button.querySelector('.odd')!.firstChild!;
      oddsById.set(result.NodeId, { odd: result.Odd, button, text });
    }
  }

  for (let i = 0; i < times; i++) {
    for (const { Games } of await loadEvents()) {
      for (const result of Games.flatMap(({ Results }) => Results)) {
        const entry = oddsById.get(result.NodeId);
        entry?.mark?.remove();
        if (!entry || entry.odd === result.Odd) continue;
        entry.mark = mark.cloneNode() as Element;
        entry.mark.classList.toggle('up', result.Odd > entry.odd);
        entry.text.after(entry.mark);
        entry.text.textContent = format(result.Odd);
        entry.button.setAttribute('aria-label', nameOf(result));
        entry.odd = result.Odd;
      }
    }
    await new Promise((next) => setTimeout(next, 20));
  }
}
