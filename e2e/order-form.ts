import type { Page } from '@playwright/test';
import { expect } from './fixtures.ts';

interface OrderForm {
  readonly LineItems: readonly { readonly Id: number; readonly Amount: number }[];
}

/** Loads the bet slip as it is stored on the server. */
export async function loadOrderForm(page: Page): Promise<OrderForm> {
  return (await page.request.get('/tvexonline/NoSessionTimeout/getOrder')).json();
}

/** Opens a link that adds the winners of `count` matches to the bet slip. */
export async function pickWinners(page: Page, count: number): Promise<void> {
  const response = await page.request.get('/tvexonline/NoSessionTimeout/GetHighlightsEvents?gametypes=1');
  const [sport] = (await response.json()) as { Events: { Games: { Results: { NodeId: string }[] }[] }[] }[];
  const ids = sport.Events.slice(0, count).map(({ Games }) => Games[0].Results[0].NodeId);
  await page.goto(`/#/HomePage?addbet=${ids.join('-')}`);
  await expect.poll(async () => (await loadOrderForm(page)).LineItems.length).toBe(count);
}
