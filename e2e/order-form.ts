import type { Page } from '@playwright/test';
import { expect } from './fixtures.ts';

interface OrderForm {
  readonly LineItems: readonly { readonly Id: number; readonly Amount: number }[];
}

/** The bet slip as the operator holds it. */
export async function orderForm(page: Page): Promise<OrderForm> {
  return (await page.request.get('/tvexonline/NoSessionTimeout/getOrder')).json();
}

/** Follows a link that puts the winners of so many matches into the slip. */
export async function pickWinners(page: Page, count: number): Promise<void> {
  const answer = await page.request.get('/tvexonline/NoSessionTimeout/GetHighlightsEvents?gametypes=1');
  const [sport] = (await answer.json()) as { Events: { Games: { Results: { NodeId: string }[] }[] }[] }[];
  const ids = sport.Events.slice(0, count).map(({ Games }) => Games[0].Results[0].NodeId);
  await page.goto(`/#/HomePage?addbet=${ids.join('-')}`);
  await expect.poll(async () => (await orderForm(page)).LineItems.length).toBe(count);
}
