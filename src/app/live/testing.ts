import { vi } from 'vitest';
import { openPage } from '../core/page-testing';

/** Opens a page that polls the server. `answer` replies to the pending request, and waits for the next one. */
export async function openPolledPage<Shown>(...opened: Parameters<typeof openPage<Shown>>) {
  const [component, name, params] = opened;
  const { shown, server } = openPage(component, name, params, { LIVE_RT: 1000 });
  await vi.advanceTimersByTimeAsync(20);
  const answer = async (reply: unknown) => {
    server.expectOne(() => true).flush(reply === undefined ? '' : JSON.stringify(reply));
    await vi.advanceTimersByTimeAsync(1100);
  };
  return { shown, answer };
}
