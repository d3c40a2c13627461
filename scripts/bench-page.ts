// What the measurement runs in the page itself. Each function stands alone: it travels there as a text.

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

/** What one change of the page touched: odds buttons, and elements outside of them. */
interface Touched {
  buttons: number;
  others: number;
}

interface Paint extends Touched {
  made: number;
  seen: number;
}

export function watchPaints(): void {
  performance.setResourceTimingBufferSize(100_000);
  const paints: Paint[] = [];
  Object.assign(globalThis, { paints });
  let touched = new Set<Element>();
  let made = 0;
  const { port1, port2 } = new MessageChannel();
  port1.onmessage = () => {
    const buttons = [...touched].filter((element) => element.matches('sb-button')).length;
    paints.push({ made, seen: performance.now(), buttons, others: touched.size - buttons });
    touched = new Set();
  };
  new MutationObserver((all) => {
    // A clock goes by itself.
    const changes = all.filter(
      ({ target }) => !(target.parentElement ?? (target as Element)).closest('local-clock'),
    );
    if (!changes.length) return;
    if (!touched.size) {
      made = performance.now();
      // A message that leaves with the next frame arrives after it.
      requestAnimationFrame(() => port2.postMessage(''));
    }
    for (const { target } of changes) {
      const element = target instanceof Element ? target : target.parentElement!;
      touched.add(element.closest('sb-button') ?? element);
    }
  }).observe(document.body, { subtree: true, childList: true, attributes: true, characterData: true });
}

/** How long each change took from the end of the answer that brought it, and what it touched. */
export function takePaints(path: string): (Touched & { milliseconds: number })[] {
  const paints = (globalThis as never as { paints: Paint[] }).paints.splice(0);
  const answers = performance
    .getEntriesByType('resource')
    .filter(({ name }) => name.includes(path))
    .map((entry) => (entry as PerformanceResourceTiming).responseEnd);
  return paints.map(({ made, seen, buttons, others }) => ({
    milliseconds: seen - Math.max(...answers.filter((end) => end < made)),
    buttons,
    others,
  }));
}

/** Keeps the odds up to date without the application, as somebody would who only had this page to write. */
export async function updateByHand({ address, times }: { address: string; times: number }): Promise<void> {
  const ask = async () => {
    const answer = await fetch(address);
    return (JSON.parse(await answer.text()) as Sport[])[0].Events;
  };
  const format = (odd: number) => odd.toFixed(2).replace('.', ',').replace(',00', '');
  const nameOf = ({ Name, Odd }: Result) => `${Name} ${format(Odd)}`;

  const mark = document.querySelector('odds-change')!;
  const places = new Map<string, { odd: number; button: Element; text: ChildNode; mark?: Element }>();
  const rows = document.querySelectorAll('highlighted-events sb-event');
  for (const [index, { Games }] of (await ask()).entries()) {
    const results = Games.flatMap(({ Results }) => Results);
    for (const button of rows[index].querySelectorAll('sb-button button')) {
      const name = button.getAttribute('aria-label')!.replace(/ \S+$/, '');
      const result = results.find(({ Name }) => Name === name)!;
      const text = button.querySelector('.odd')!.firstChild!;
      places.set(result.NodeId, { odd: result.Odd, button, text });
    }
  }

  for (let i = 0; i < times; i++) {
    for (const { Games } of await ask()) {
      for (const result of Games.flatMap(({ Results }) => Results)) {
        const place = places.get(result.NodeId);
        place?.mark?.remove();
        if (!place || place.odd === result.Odd) continue;
        place.mark = mark.cloneNode() as Element;
        place.mark.classList.toggle('up', result.Odd > place.odd);
        place.text.after(place.mark);
        place.text.textContent = format(result.Odd);
        place.button.setAttribute('aria-label', nameOf(result));
        place.odd = result.Odd;
      }
    }
    await new Promise((next) => setTimeout(next, 20));
  }
}
