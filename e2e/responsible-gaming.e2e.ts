/*
 * Drives the limits page, its questionnaire and the self-exclusion form in a browser, and checks
 * both what the customer sees and what reaches the server. The `operator` fixture sets the state
 * of the server before or during a test, scripts replies, and lists the requests that arrived. A
 * script has to be set before the key press or click that sends its request. Limits patched while
 * a page is open stand for a change made elsewhere, which the page can't know until it asks again.
 */
import type { Page } from '@playwright/test';
import { expect, openSession, test, waitUntilClickable } from './fixtures.ts';
import { closeWelcome, logIn } from './log-in.ts';

/**
 * A string given as `hasText` matches as a part of the text and ignores letter case, so a fragment
 * of the message is enough.
 */
const alert = (page: Page, text: string | RegExp) => page.getByRole('alertdialog').filter({ hasText: text });
/**
 * The click waits until a dialog with this text appears, so closing a dialog also asserts its
 * message. It fails if the dialog has more than one button; questions with several answers go
 * through `alert` and name the button.
 */
const close = (page: Page, text: string | RegExp) => alert(page, text).getByRole('button').click();

test('a customer changes one limit, and a refused change is shown as an error', async ({
  page,
  operator,
}) => {
  await openSession(page, 'lucia');
  // Without new limits, a link to the questionnaire opens the page with the limits.
  await page.goto('/#/limitsFormulPage');
  const day = page.getByLabel('Cada día');
  await expect(day).toHaveValue('600');
  // Zero is refused with a message beside the form, and no dialog has to be closed before the next
  // amount is entered.
  await day.fill('0');
  await day.press('Enter');
  await expect(page.getByText('mayor que 0')).toBeVisible();
  await day.fill('50');
  await day.press('Enter');
  await close(page, 'lucia, tus límites nuevos ya valen.');
  await expect(page.getByText('Ahora: 50€')).toBeVisible();

  // With this reply the change to 80 counts as refused. The page has to keep 50, the last accepted
  // amount, both in the text and in the field, where 80 was typed.
  await operator.script({ path: 'ChangeLimits', json: { StorageResponseCode: 3 } });
  await day.fill('80');
  await day.press('Enter');
  // The flag `s` lets `.*` run across a line break between the word and the message.
  await close(page, /Error.*no hemos podido cambiar tus límites/s);
  await expect(page.getByText('Ahora: 50€')).toBeVisible();
  await expect(day).toHaveValue('50');

  // After a lost reply the page loads the current limits.
  await operator.script({ path: 'ChangeLimits', lost: true, keepEffect: true });
  await waitUntilClickable(page);
  await day.fill('80');
  await day.press('Enter');
  await close(page, 'no sabemos si tus límites han cambiado');
  // `keepEffect` lets the server carry out the change although its reply is lost. The 80 seen here
  // therefore shows the state of the server, which was 50 before.
  await expect(day).toHaveValue('80');
  await expect(page.getByText('Ahora: 80€')).toBeVisible();
});

// `yes` is the number of the question that is answered with "Sí". The questions count from 1, so 0
// matches none of them and the raise to 1.200€ is granted, while 7 fails the test and leaves 600€.
for (const { yes, outcome, limit } of [
  { yes: 0, outcome: 'lucia, hemos subido tus límites.', limit: '1.200€' },
  { yes: 7, outcome: 'no podemos subir tus límites', limit: '600€' },
]) {
  test(`the questionnaire with ${yes ? 'one answer "yes"' : 'all answers "no"'} results in a limit of ${limit}`, async ({
    page,
    operator,
  }) => {
    await openSession(page, 'lucia');
    await page.goto('/#/LimitsPage');
    const day = page.getByLabel('Cada día');
    await expect(day).toHaveValue('600');
    const notice = page.getByText('tienes que hacer antes un test');
    await expect(notice).toBeVisible();
    // The amount is typed with a Spanish thousands separator; the request checked below carries it
    // as 1200.
    await day.fill('1.200');
    await day.press('Enter');
    const dialog = page.locator('limits-formul-page');
    // Without `exact` the name "No" would also match a button that merely contains these letters.
    const click = (name: string) => dialog.getByRole('button', { name, exact: true }).click();
    await click('Continuar');
    // Screen readers announce changes only in an element that they know already.
    const announcement = await dialog.locator('[aria-live]').elementHandle({ timeout: 5000 });
    await click('Comenzar test');
    // Another tab lowers a limit during the test.
    await operator.patch({ customer: { username: 'lucia', limits: { week: 1400 } } });
    // The handle stays bound to the element found before the test began. If the dialog replaced
    // that element instead of changing its text, the question would not turn up here.
    await expect.poll(() => announcement!.textContent()).toContain('1. ¿Piensas en el juego');
    // Back navigation returns to the question before.
    await click('Sí');
    // The first question is now open again and the loop answers it anew. The "Sí" given before
    // must not survive: the count of answers at the end expects none, or just that of question 7.
    await page.goBack();
    for (let number = 1; number <= 10; number += 1) {
      // Waiting for the number keeps a quick click from answering the former question twice.
      await expect(dialog).toContainText(`Pregunta ${number} de 10`);
      await click(number === yes ? 'Sí' : 'No');
    }
    await close(page, outcome);
    await expect(page.getByText(`Ahora: ${limit}`)).toBeVisible();
    // A customer who has failed the test can't take it again for now.
    await expect(notice).toHaveCount(yes ? 0 : 1);

    // Other limits can still be lowered: the refused amount is no longer in its field.
    await page.getByLabel('Cada semana').fill('1.000');
    await page.getByLabel('Cada semana').press('Enter');
    await close(page, 'tus límites nuevos ya valen');
    await expect(page.getByText('Ahora: 1.000€')).toBeVisible();
    await expect(page.getByText(`Ahora: ${limit}`)).toBeVisible();

    // The answers can't be sent a second time.
    await page.goForward();
    // The forward entry of the history belongs to the finished questionnaire, but the limits page
    // stays and no dialog opens.
    await expect(page).toHaveURL(/#\/LimitsPage$/);
    await expect(page.getByText(`Ahora: ${limit}`)).toBeVisible();
    await expect(dialog).toHaveCount(0);

    const [{ query }] = await operator.requests('AppendLimitsSurvey');
    // The survey text is taken out so that the other parameters can be compared exactly: `toEqual`
    // would fail on an additional one.
    const { surveyContent, ...rest } = query;
    expect(rest).toEqual({
      isApproved: String(!yes),
      newAmountDay: '1200',
      newAmountWeek: '1400',
      newAmountMonth: '3000',
    });
    // Splitting gives one part more than there are line breaks, so 21 parts mean 20 breaks, two
    // for each of the ten questions.
    const lines = surveyContent.split('\r\n');
    expect(lines).toHaveLength(21);
    expect(lines[0]).toBe('¿Piensas en el juego a menudo, tambien cuando haces otras cosas?');
    // The button says "Sí", but the answer is sent without the accent.
    expect(lines.filter((line) => line === 'Si')).toHaveLength(yes ? 1 : 0);
  });
}

test('a page that was opened before the limits were lowered elsewhere does not raise them again', async ({
  page,
  operator,
}) => {
  const setLimits = (limits: object) => operator.patch({ customer: { username: 'lucia', limits } });
  // This has to precede opening the page, which then starts with 1000 as its limit for the day.
  await setLimits({ day: 1000 });
  await openSession(page, 'lucia');
  await page.goto('/#/LimitsPage');
  const [day, week] = [page.getByLabel('Cada día'), page.getByLabel('Cada semana')];
  await expect(day).toHaveValue('1000');
  // The page still shows 1000. The request for the new week limit also contains the day, and
  // repeating 1000 there would raise it from 50 again.
  await setLimits({ day: 50 });
  await week.fill('1.000');
  await week.press('Enter');
  await close(page, 'tus límites nuevos ya valen');
  await expect(day).toHaveValue('50');
  // An array in `toMatchObject` must have the same length, so this also proves that a single
  // request was sent.
  expect(await operator.requests('ChangeLimits')).toMatchObject([
    { query: { newAmountDay: '50', newAmountWeek: '1000', newAmountMonth: '3000' } },
  ]);

  // An amount above the usual limit needs the test, even if it was allowed when the page was opened.
  await day.fill('900');
  await day.press('Enter');
  // The 900 lies below the 1000 that the page was opened with but above the present 50, and so
  // leads to the questionnaire. Cancelling puts 50 back into the field.
  await page.locator('limits-formul-page').getByRole('button', { name: 'Cancelar' }).click();
  await expect(day).toHaveValue('50');
});

test('a raise that waits for its confirmation is not requested again with the next change', async ({
  page,
  operator,
}) => {
  await operator.reset({ licence: 'colombia' });
  await openSession(page, 'lucia');
  await page.goto('/#/LimitsPage');
  const [day, week] = [page.getByLabel('Cada día'), page.getByLabel('Cada semana')];
  // The field is empty until the limits have loaded; an amount typed earlier could be overwritten
  // by them.
  await expect(day).not.toHaveValue('');
  await day.fill('1200000');
  await day.press('Enter');
  await page.getByRole('alertdialog').getByRole('button').click();
  // The raise to 1200000 is still waiting at this point. The next request must name the limit in
  // force, 50000, since repeating 1200000 would ask for the raise a second time.
  await operator.patch({ customer: { username: 'lucia', limits: { day: 50000 } } });
  await week.fill('900000');
  await week.press('Enter');
  // No dialog is awaited after the second change, so the test polls until its request has arrived
  // before reading it.
  await expect.poll(() => operator.requests('ChangeLimits')).toHaveLength(2);
  const [, { query }] = await operator.requests('ChangeLimits');
  expect(query).toMatchObject({ newAmountDay: '50000', newAmountWeek: '900000' });
});

/**
 * Expects the form to be open and leaves right after the final confirmation, so the caller handles
 * the outcome. The year is picked by its position in the list, which is why the question is
 * matched with four digits. March has a 31st in every year, so the date is valid whichever year
 * that is.
 */
async function submitExclusion(page: Page): Promise<void> {
  await page.getByLabel('Día').selectOption('31');
  await page.getByLabel('Mes').selectOption('Marzo');
  await page.getByLabel('Año').selectOption({ index: 3 });
  await page.getByRole('button', { name: 'Enviar' }).click();
  await expect(alert(page, /^¿Quieres excluirte hasta el 31\/03\/\d{4}\?/)).toBeVisible();
  await page.getByRole('button', { name: 'Sí, excluirme' }).click();
}

test('a self-exclusion opens the home page, and can be sent again when its reply is lost', async ({
  page,
  operator,
}) => {
  await page.goto('/');
  // An earlier login after an ended self-exclusion has left this entry.
  await page.evaluate(() => localStorage.setItem('exclusion_ended', 'lucia'));
  await page.getByRole('button', { name: 'Entrar' }).first().click();
  await logIn(page, 'lucia');
  await closeWelcome(page);
  await page.goto('/#/SelfExclusion');
  await page.getByLabel('Día').selectOption('31');
  // February has no 31st in any year, so the form must refuse the date whatever the third choice
  // is.
  await page.getByLabel('Mes').selectOption('Febrero');
  await page.getByLabel('Año').selectOption({ index: 3 });
  await page.getByRole('button', { name: 'Enviar' }).click();
  await expect(page.getByText('Elige una fecha correcta.')).toBeVisible();

  // Unlike the lost reply for the limits, this one is set without `keepEffect`.
  await operator.script({ path: 'CreateSelfExclusion', lost: true });
  await submitExclusion(page);
  await alert(page, 'no sabemos si').getByRole('button', { name: 'Enviar otra vez' }).click();
  await expect(alert(page, 'Tu autoexclusión ha empezado')).toBeVisible();
  // The home page has to be open behind the message already, before the customer closes it.
  await expect(page.locator('home-page')).toBeVisible();
  await close(page, 'Tu autoexclusión ha empezado');
  // The entry in the local storage names this customer, yet neither the first request nor its
  // repetition may count as a renewal.
  expect(await operator.requests('CreateSelfExclusion')).toMatchObject([
    { query: { renew: 'false' } },
    { query: { renew: 'false' } },
  ]);
  // The server has ended the session.
  await expect(page.getByRole('button', { name: 'Entrar' }).first()).toBeVisible();
});

test('an ended self-exclusion can be extended, and its form can be left', async ({ page, operator }) => {
  await operator.reset({ licence: 'colombia' });
  await page.goto('/');
  const confirmation = alert(page, '¿Desea prorrogarlo?');
  await page.getByRole('button', { name: 'Entrar' }).first().click();
  await logIn(page, 'irene');
  await expect(confirmation).toBeVisible();
  // A logout has to take the open question with it; the next login asks it again.
  await page.evaluate('rootComponentRef.component.doLogout()');
  await expect(confirmation).toHaveCount(0);
  await expect(page.locator('home-page')).toBeVisible();
  await page.getByRole('button', { name: 'Entrar' }).first().click();
  await logIn(page, 'irene');
  await confirmation.getByRole('button', { name: 'Sí' }).click();
  await expect(page.locator('selfexclusion-page')).toBeVisible();
  await page.goBack();
  await expect(page.locator('home-page')).toBeVisible();
  // The question was answered before the reload, so the restarted application must not ask it once
  // more.
  await page.reload();
  await expect(page.locator('home-page')).toBeVisible();
  await expect(page.getByRole('alertdialog')).toHaveCount(0);

  await operator.script({ path: 'CreateSelfExclusion', json: { success: false } });
  // The scripted refusal serves the first pass, and the second gets the normal reply. Both end on
  // the home page.
  for (const message of ['No hemos podido activar', 'Tu autoexclusión ha empezado']) {
    await page.goto('/#/SelfExclusion');
    await submitExclusion(page);
    await close(page, message);
    await expect(page.locator('home-page')).toBeVisible();
  }
  const sent = await operator.requests('CreateSelfExclusion');
  // The wish to extend outlasts back navigation and the reload, but goes with the first request
  // alone, even though that was refused.
  expect(sent.map(({ query }) => query.renew)).toEqual(['true', 'false']);
});

test('a customer who leaves the form for a longer self-exclusion is fully logged in, and can return to it', async ({
  page,
  operator,
}) => {
  await operator.reset({ licence: 'colombia' });
  await operator.patch({ customer: { username: 'lucia', selfExclusionEnded: true } });
  await page.goto('/#/PersonalInfoPage');
  await logIn(page, 'lucia');
  await alert(page, '¿Desea prorrogarlo?').getByRole('button', { name: 'Sí' }).click();
  await expect(page.locator('selfexclusion-page')).toBeVisible();
  // Leaving by an address instead of answering the form must still complete the login, which the
  // customer's menu shows below.
  await page.goto('/#/CheckTicketPage');
  await expect(page.locator('selfexclusion-page')).toHaveCount(0);
  await page.getByLabel('Mi cuenta').click();
  const menu = page.locator('user-menu');
  await menu.getByText('Tarjeta Tolvan').click();
  await expect(menu.getByRole('button', { name: 'Mi tarjeta' })).toBeVisible();
  await expect(page, 'the page that was requested before the login').toHaveURL(/#\/CheckTicketPage$/);

  // The server returns the user name in varying letter case.
  await operator.script({
    path: 'refreshbalance',
    json: { success: true, username: 'LUCIA', balance: 5000 },
  });
  await menu.getByRole('button', { name: 'lucia' }).click();
  // Names given to `getByRole` ignore letter case, so both spellings find the button. The balance
  // of 5000 proves that the scripted reply has arrived.
  await expect(menu.getByRole('button', { name: 'LUCIA' })).toContainText('$5.000');
  await menu.getByRole('button', { name: 'Cerrar', exact: true }).click();
  await page.goto('/#/SelfExclusion');
  await submitExclusion(page);
  await close(page, 'Tu autoexclusión ha empezado');
  // The form was left once and the user name has changed to capitals since, but the request must
  // still count as a renewal for the same customer.
  expect(await operator.requests('CreateSelfExclusion')).toMatchObject([{ query: { renew: 'true' } }]);
  expect(await operator.requests('/home/index'), 'logins').toHaveLength(1);
});
