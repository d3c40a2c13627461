/*
 * Takes new customers through the sign-up forms up to the cashier or the home page: the form in
 * two steps, the Colombian one in three, and the forms that a frame hosts. Tests enter values by
 * label through fillIn and chooseDate, then read the recorded requests back from the operator
 * fixture to see what was really sent. The licence, features and scripted failures live in that
 * fixture, so a test sets them before the page load or click that depends on them. Several tests
 * also check the browser history, since back navigation moves between steps, closes a dialog or
 * leaves the form.
 */
import type { Page } from '@playwright/test';
import { expect, isPhone, openSession, test, waitForFrame } from './fixtures.ts';

/**
 * Fills the fields in the order of the object's keys, which matters where one field decides the
 * options of another: Departamento has to stand before Municipio. Labels must match exactly,
 * because a loose match on "Contraseña" would also find "Repite la contraseña".
 */
async function fillIn(page: Page, fields: Record<string, string>): Promise<void> {
  for (const [label, value] of Object.entries(fields)) {
    const field = page.getByLabel(label, { exact: true });
    // Asks the element itself, so callers can mix lists and text fields in one object. fill would
    // fail on a select element.
    if (await field.evaluate((element) => element.matches('select'))) await field.selectOption(value);
    else await field.fill(value);
  }
}

/** Chooses a date by the legend of its group, since the labels of day, month and year are the same in all groups. */
async function chooseDate(page: Page, legend: string, [day, month, year]: readonly string[]): Promise<void> {
  const date = page.getByRole('group', { name: legend });
  await date.getByLabel('Día').selectOption(day);
  await date.getByLabel('Mes').selectOption(month);
  await date.getByLabel('Año').selectOption(year);
}

/** The customer's name in the cookie that identifies the customer to the casino's servers. */
async function customerCookie(page: Page): Promise<string | undefined> {
  // Reads the cookies from the browser context and not from document.cookie, so an HttpOnly cookie
  // is found too. The result is undefined when there is no such cookie.
  const cookies = await page.context().cookies();
  return cookies.find(({ name }) => name === 'userTolvan')?.value;
}

/**
 * The keys are the labels of the form, so the object can go straight to fillIn. Some values are
 * untidy: the space after the name, the dots and small letter of the document and the prefix of
 * the phone number must be gone from the request.
 */
const personal = {
  Nombre: 'Nora ',
  'Primer apellido': 'Valdés',
  Día: '05',
  Mes: '03',
  Año: '1990',
  'DNI o NIE': '12.345.678-z',
  Dirección: 'Calle del Sol 3',
  'Código postal': '28004',
  'Teléfono móvil': '+34 612 345 678',
  'Correo electrónico': 'nora@correo.example',
};
const account = { Usuario: 'noravaldes', Contraseña: 'Girasol2027', 'Repite la contraseña': 'Girasol2027' };

test('a visitor signs up and gets to the cashier', async ({ page, operator }) => {
  await page.goto('/#/RegistroPage?codepromotion=BIENVENIDA&friendsid=AM500101');
  // The codes in the link survive a reload.
  await expect(page.getByLabel('Nombre', { exact: true })).toBeVisible();
  await page.reload();
  const next = page.getByRole('button', { name: 'Siguiente' });
  await expect(next).toBeVisible();
  const reports: Record<string, unknown>[] = [];
  // The exposed function takes the event name and its data, and keeps a copy of the data only. It
  // exists in the page under the name report.
  await page.exposeFunction('report', (_: string, report: object) => reports.push({ ...report }));
  // Has to follow the reload above, because a new page load would drop this global and no report
  // would reach the array.
  await page.evaluate('appInsights = { trackEvent: report }');
  // The server has not confirmed the logout of an earlier customer.
  await page.evaluate(() => localStorage.setItem('owesLogout', 'yes'));
  // Sends the empty step: the first wrong field must show its message within view and take the
  // focus.
  await next.click();
  await expect(page.getByText('Escribe tu nombre.')).toBeInViewport();
  await expect(page.getByLabel('Nombre', { exact: true })).toBeFocused();

  // Same data except for the address, which already belongs to an account. Only the server's
  // answer can show this, so the other fields have to be valid.
  await fillIn(page, { ...personal, 'Correo electrónico': 'lucia@correo.example' });
  await next.click();
  await expect(page.getByText('Ya hay una cuenta con este correo.')).toBeInViewport();
  const taken = { sourceElementDescriptor: 'email', errors: '{"validUnique":true}' };
  // The report may arrive after the message, hence the polling. The errors property is compared as
  // JSON text, and further properties of the report are ignored.
  await expect.poll(() => reports).toContainEqual(expect.objectContaining(taken));
  await fillIn(page, { 'Correo electrónico': personal['Correo electrónico'] });
  await next.click();
  await fillIn(page, { Usuario: account.Usuario });

  // Back navigation opens the step before, which has kept its values.
  await page.goBack();
  // The name was entered as "Nora " and comes back without the space, so the step keeps the tidied
  // value.
  await expect(page.getByLabel('Nombre', { exact: true })).toHaveValue('Nora');
  await next.click();
  await expect(page.getByLabel('Usuario', { exact: true })).toHaveValue(account.Usuario);
  await expect(page.getByRole('textbox', { name: 'Código promocional' })).toHaveValue('BIENVENIDA');
  await expect(page.getByLabel('Código Amigo')).toHaveValue('AM500101');
  await fillIn(page, account);
  await page.getByLabel('He leído y acepto').check();
  // Enter in a field moves the focus, and does not send the form.
  await page.getByLabel('Repite la contraseña', { exact: true }).press('Enter');
  await expect(page.getByRole('textbox', { name: 'Código promocional' })).toBeFocused();
  // Empties the array in place, as the exposed function keeps pushing to this same one. The
  // validation errors provoked above would otherwise fail the check at the end.
  reports.length = 0;
  // The double click must create one account only, which the count of requests below confirms.
  await page.getByRole('button', { name: 'Crear cuenta' }).dblclick();

  // The cashier opens the default method.
  await expect(page.locator('page-cashier')).toContainText('VISA/Mastercard');
  await expect(page.locator('cs-calculator')).toBeVisible();
  const sent = await operator.requests('registersiebel');
  expect(sent).toHaveLength(1);
  const form = sent[0].body as Record<string, unknown>;
  // The body can be recorded as text or as an object, so both are accepted. The document
  // "12.345.678-z" must have become 12345678Z, and "+34 612 345 678" must have become 612345678.
  expect(typeof form === 'string' ? JSON.parse(form) : form).toMatchObject({
    Nombre: 'Nora',
    NIF: '12345678Z',
    NumMovil: '612345678',
    CodigoBono: 'BIENVENIDA',
    VersionTyCAceptada: '2026-09',
  });
  expect(reports.filter(({ eventType }) => eventType === 'ValidationError')).toEqual([]);
  await page.reload();
  await expect(page.locator('page-cashier'), 'the session still exists').toContainText('VISA/Mastercard');
});

test('the choice of a welcome bonus opens the list of deposit methods', async ({ page, operator }) => {
  // The sign-up has opened a session.
  await openSession(page, 'lucia');
  await page.goto('/#/SelectPromotion');
  await page.getByRole('radio').last().check();
  await page.getByRole('button', { name: 'Depositar' }).click();
  await expect(page.locator('page-cashier')).toContainText('VISA/Mastercard');
  await expect(page.locator('page-cashier')).toContainText('Bizum');
  // The calculator belongs to a single chosen method. Its absence shows that the customer still
  // has the whole list to choose from.
  await expect(page.locator('cs-calculator')).toHaveCount(0);
  expect(await operator.requests('ChangeSignupPromo')).toHaveLength(1);
});

test('back navigation skips the choice of a welcome bonus', async ({ page, operator }) => {
  await operator.patch({ features: { Prom10x30Enabled: 'true' } });
  // Creates the history entry to which the back navigation at the end has to return.
  await page.goto('/#/LanguagePage');
  await expect(page.getByRole('radio', { name: 'Español' })).toBeVisible();
  await page.goto('/#/RegistroPage');
  await fillIn(page, personal);
  await page.getByRole('button', { name: 'Siguiente' }).click();
  await fillIn(page, account);
  await page.getByLabel('He leído y acepto').check();
  // The automatic login of native shells must not open the account of an earlier customer again.
  await page.evaluate(() => localStorage.setItem('passNative', 'x'));
  await page.getByRole('button', { name: 'Crear cuenta' }).click();
  await page.getByRole('button', { name: 'Aceptar', exact: true }).click();
  await expect(page.locator('home-page')).toBeVisible();
  // Polls because the home page can be visible before the cookie is set.
  await expect.poll(() => customerCookie(page)).toBe(account.Usuario);
  expect(await page.evaluate(() => localStorage.getItem('passNative'))).toBeNull();
  // One step back from the home page must pass over the bonus choice and both steps of the form.
  await page.goBack();
  await expect(page).toHaveURL(/#\/LanguagePage$/);
});

test('the Colombian sign-up keeps all values between its steps and after a failure', async ({
  page,
  operator,
}) => {
  await operator.reset({ licence: 'colombia' });
  await page.goto('/#/RegistroCOPage');
  const next = page.getByRole('button', { name: 'Siguiente' });
  const field = (label: string) => page.getByLabel(label, { exact: true });

  await fillIn(page, {
    Nombre: 'Nora',
    'Primer apellido': 'Valdés',
    'Número de documento': '1.020.304.051',
    'Lugar de expedición': 'Armenia',
  });
  await chooseDate(page, 'Fecha de nacimiento', ['05', '03', '1990']);
  await chooseDate(page, 'Fecha de expedición', ['01', '06', '2010']);
  await next.click();
  // Every other required field of this step has a value, so the missing town of birth is the one
  // that gets the focus.
  await expect(field('Lugar de nacimiento')).toBeFocused();
  await field('Lugar de nacimiento').click();
  await page.getByRole('textbox', { name: 'Busca tu municipio' }).fill('salen');
  await page.getByRole('button', { name: 'Salento' }).click();
  await expect(field('Lugar de nacimiento')).toHaveValue('Salento');
  // Closing the search keeps the selected town.
  await field('Lugar de nacimiento').click();
  await expect(page.getByRole('textbox', { name: 'Busca tu municipio' })).toBeFocused();
  // With the search open, going back only closes it. The form stays on the same step with its
  // values.
  await page.goBack();
  await expect(page.locator('ion-modal')).toHaveCount(0);
  await expect(field('Lugar de nacimiento')).toHaveValue('Salento');
  await next.click();

  // The errors of the step before do not show here.
  await expect(field('Departamento')).toBeVisible();
  await expect(page.locator('[aria-invalid=true]')).toHaveCount(0);
  // A complete choice is made first, so that the change of department below has a town and a
  // postal code to clear.
  await fillIn(page, { Departamento: 'Antioquia', Municipio: 'Medellín', 'Código postal': '050001' });
  // Another department has other towns.
  await fillIn(page, { Departamento: 'Quindío' });
  await expect(field('Municipio')).toHaveValue('');
  // Postal codes that do not fit the town stay in the document with the hidden attribute, so only
  // the options without it are counted.
  await expect(field('Código postal').locator('option:not([hidden])')).toHaveCount(0);
  await next.click();
  await expect(page.getByText('Elige tu código postal.')).toBeVisible();
  await fillIn(page, {
    Municipio: 'Armenia',
    'Código postal': '630001',
    Dirección: 'Carrera 14 # 10-20',
    // Numbers that are copied from a phone's contacts contain invisible direction marks.
    Celular: '\u202a+57 301 234 5678\u202c',
    'Correo electrónico': 'nora@correo.example',
    Ocupación: 'Guía de montaña',
    'Límite diario': '500.000 pesos',
  });
  await next.click();
  // The dialog shows the number as it will be sent, without the country prefix, spaces and
  // direction marks.
  await expect(page.getByRole('alertdialog')).toContainText('(3012345678)');
  await page.getByRole('button', { name: 'Sí, seguir' }).click();

  await fillIn(page, { Usuario: 'noravaldes', Contraseña: 'girasol27', 'Repite la contraseña': 'girasol27' });
  await page.goBack();
  await expect(field('Municipio')).toHaveValue('Armenia');
  await expect(field('Código postal')).toHaveValue('630001');
  await next.click();
  // The question about the phone number comes again each time the customer leaves this step, even
  // with an unchanged number.
  await page.getByRole('button', { name: 'Sí, seguir' }).click();
  await page.getByLabel('He leído y acepto').check();

  // Fails one request only. The second click on the same button, with no field filled in again,
  // must succeed.
  await operator.script({ path: 'colombia/RegisterUser', status: 500 });
  await page.getByRole('button', { name: 'Crear cuenta' }).click();
  await page.getByRole('alertdialog').getByRole('button', { name: 'OK' }).click();
  await expect(field('Contraseña')).toHaveValue('girasol27');
  await page.getByRole('button', { name: 'Crear cuenta' }).click();
  await page.getByRole('button', { name: 'Depositar' }).click();
  await expect(page.locator('page-cashier')).toContainText('VISA / Mastercard');
  await expect(page.locator('cs-calculator')).toBeVisible();
  // The sign-up is reported to the advertising network once.
  const starts = await operator.requests('trackers/bingAds');
  expect(starts.map((request) => request.body).filter((body) => String(body).includes('start'))).toHaveLength(
    1,
  );

  // Skips the first request, which was the failed one, and takes the body of the second.
  const [, { body }] = await operator.requests('RegisterUser');
  // Compares the whole body, so a field that the form adds or drops must be changed here too. Day
  // 05, month 03 and year 1990 become 1990-03-05, and "500.000 pesos" becomes 500000. Values the
  // test never enters, such as weekLimit, come from the form itself.
  expect(typeof body === 'string' ? JSON.parse(body) : body).toEqual({
    genero: 'Hombre',
    documentType: 'ciudadania',
    documentId: '1020304051',
    name: 'Nora',
    lastName: 'Valdés',
    lastName2: '',
    birthDate: '1990-03-05',
    placeBirth: 'Salento',
    documentDate: '2010-06-01',
    documentPlace: 'Armenia',
    expirationDate: '',
    countryBirth: 'COLOMBIA',
    nationality: 'Colombiano',
    department: 'Quindío',
    municipality: 'Armenia',
    adress: 'Carrera 14 # 10-20',
    postalCode: '630001',
    email: 'nora@correo.example',
    cellPhone: '3012345678',
    landLinePhone: '',
    customerId: '',
    login: 'noravaldes',
    interdiction: false,
    dayLimit: '500000',
    weekLimit: '140000000',
    monthLimit: '600000000',
    documentValidation: false,
    password: 'girasol27',
    voucher: '',
    preferredPayment: '754310004',
    cardnumber: '',
    pin: '',
    job: 'Guía de montaña',
    smsAccept: true,
    emailAccept: true,
    device: isPhone(page) ? 'Tactil' : 'PC',
    origen: 'Web',
  });
});

test('the form is filled in for a customer of the Colombian shops', async ({ page, operator }) => {
  await operator.reset({ licence: 'colombia' });
  // A code that cannot be checked now is checked when the form is sent.
  await operator.script({ path: 'Account/VerifyCode', status: 500, times: 9 });
  await page.goto('/#/RegistroCOPage?tlvcode=1001');
  const next = page.getByRole('button', { name: 'Siguiente' });
  const field = (label: string) => page.getByLabel(label, { exact: true });

  await expect(field('Nombre')).toHaveValue('Valentina');
  await expect(field('Lugar de nacimiento')).toHaveValue('Palmira');
  await expect(page.getByRole('group', { name: 'Fecha de nacimiento' }).getByLabel('Día')).toHaveValue('05');
  await next.click();
  await expect(field('Departamento')).toHaveValue('Valle del Cauca');
  // Enters just the values that the code in the link did not bring along.
  await fillIn(page, { Municipio: 'Cali', 'Código postal': '760002', Ocupación: 'Panadera' });
  await next.click();
  // The second click must not affect the next step.
  await page.getByRole('button', { name: 'Sí, seguir' }).dblclick();

  await expect(field('Usuario')).toHaveValue('valentina');
  // The PIN is still empty here, but a field must not be marked as wrong before the customer has
  // tried to send the form.
  await expect(page.locator('[aria-invalid=true]')).toHaveCount(0);
  await expect(field('Número de tarjeta')).toHaveValue('9513000000700105');
  await expect(field('Número de tarjeta')).not.toBeEditable();
  await page.getByLabel('He leído y acepto').check();
  const send = page.getByRole('button', { name: 'Crear cuenta' });
  await send.click();
  await expect(page.getByText('Escribe el PIN.')).toBeVisible();
  // A PIN that is present but wrong passes the check for an empty field, and is refused in a
  // dialog instead of beside the field.
  await fillIn(page, { 'PIN de tu tarjeta': '4321' });
  await send.click();
  await expect(page.getByRole('alertdialog')).toContainText('El PIN no es el de tu tarjeta.');
  await page.getByRole('button', { name: 'OK' }).click();
  await fillIn(page, { 'PIN de tu tarjeta': '1234' });
  // The server creates the account, but its reply is lost.
  await operator.script({ path: 'colombia/RegisterUser', lost: true, keepEffect: true });
  await send.click();
  await page.getByRole('button', { name: 'No, gracias' }).click();

  await expect(page.locator('home-page').first()).toBeVisible();
  // Takes the last request, since an earlier attempt may have been recorded as well.
  const sent = (await operator.requests('RegisterUser')).at(-1)!.body;
  // The password and the voucher are not typed anywhere in this test, so they must come from the
  // data behind the code in the link.
  expect(typeof sent === 'string' ? JSON.parse(sent) : sent).toMatchObject({
    cardnumber: '9513000000700105',
    pin: '1234',
    password: 'cafetal90',
    voucher: 'BIENVENIDA',
  });
});

test('a customer who is logged in cannot open the sign-up', async ({ page }) => {
  await openSession(page, 'lucia');
  await page.goto('/#/RegistroPage?codepromotion=BIENVENIDA');
  await expect(page.locator('home-page')).toBeVisible();
  // Changes only the hash, so the running application handles the move without a page load. The
  // goto above covers arrival by a link.
  await page.evaluate(() => location.assign('#/RegistroPage'));
  await expect(page).toHaveURL(/#\/HomePage$/);
  await expect(page.locator('registro-page')).toHaveCount(0);
});

// Only the Colombian entry names a deposit method. For the others method is undefined, which
// leaves dmt out of the address and ends the test early.
for (const { licence, route, document, phone, method } of [
  { licence: 'mexico', route: 'RegistroMXPage', document: 'VANO900305MDFLRR08', phone: '5512345678' },
  { licence: 'panama', route: 'RegistroPAPage', document: '8-123-4567', phone: '61234567' },
  {
    licence: 'colombia',
    route: 'RegistroCONewPage',
    document: '1023456789',
    phone: '3012345678',
    method: 'Baloto',
  },
]) {
  test(`the hosted sign-up form of ${licence} opens the cashier`, async ({ page, operator }) => {
    await operator.reset({ licence });
    // %26 is an encoded ampersand, so the code must reach the form as HOLA&MAS. If it were decoded
    // too early, the code would be cut to HOLA.
    await page.goto(`/#/${route}?codepromotion=HOLA%26MAS${method ? `&dmt=${method}` : ''}`);
    const form = await waitForFrame(page, 'iframe[title=Registro]');
    await expect(form.getByLabel('Código promocional')).toHaveValue('HOLA&MAS');
    await expect(page.getByRole('button', { name: 'Tolvan' }), 'a button that leaves the form').toBeVisible();
    await form.getByLabel('Nombre').fill('Nora');
    await form.getByLabel('Apellido').fill('Valdés');
    // The label of the document differs by country, and the pattern finds either one.
    await form.getByLabel(/CURP|Cédula/).fill(document);
    await form.getByLabel('Celular').fill(phone);
    await form.getByLabel('Correo').fill('nora@correo.example');
    await form.getByLabel('Usuario').fill('noravaldes');
    await form.getByLabel('Contraseña').fill('Girasol2027');
    await form.getByRole('checkbox').check();
    await form.getByRole('button', { name: 'Crear cuenta' }).click();
    await form.getByRole('button', { name: 'Depositar' }).click();
    await expect(page.locator('page-cashier')).toBeVisible();
    await expect(page.locator('hosted-sign-up')).toHaveCount(0);
    if (!method) return;
    await expect(page.getByRole('heading', { level: 1, name: method })).toBeVisible();
    // Back navigation leads to the list of methods, to the home page and out of the application, but not to the form.
    await page.goBack();
    await expect(page.getByRole('button', { name: method })).toBeVisible();
    await page.goBack();
    await expect(page.locator('page-cashier')).toHaveCount(0);
    await page.goBack();
    // The blank page is where the browser started, so reaching it proves that no entry of the form
    // is left in the history.
    await expect(page).toHaveURL('about:blank');
    await page.goto('/');
  });
}

test('the hosted form gets the data of a pre-registration, but not that of an earlier visitor', async ({
  page,
  operator,
}) => {
  await operator.reset({ licence: 'mexico' });
  // The order matters: the first round stores the data of a pre-registration, and the second,
  // without an id, must find it removed.
  for (const [query, stored] of [
    ['?id=1001', expect.stringContaining('clara@correo.example')],
    ['', null],
  ]) {
    // Leaves the application first, because a goto that changes only the part after the # would
    // not load the page again.
    await page.goto('about:blank');
    await page.goto(`/#/RegistroMXPage${query}`);
    // Looks twice, once after the first load and once after a reload, because the stored data must
    // neither vanish nor return.
    for (let visits = 0; visits < 2; visits++) {
      await expect(page.frameLocator('iframe[title=Registro]').getByLabel('Usuario')).toBeVisible();
      expect(await page.evaluate(() => localStorage.getItem('Preregistro'))).toEqual(stored);
      await page.reload();
    }
  }
});

test('a customer who leaves the hosted form after it has created the account is logged in', async ({
  page,
  operator,
}) => {
  await operator.reset({ licence: 'panama' });
  // Puts the home page into the history before the form, so that going back leads there.
  await page.goto('/');
  await expect(page.locator('home-page')).toBeVisible();
  await page.goto('/#/RegistroPAPage');
  await expect(page.frameLocator('iframe[title=Registro]').getByLabel('Usuario')).toBeVisible();
  // The automatic login of native shells must not open the account of an earlier customer again.
  await page.evaluate(() => localStorage.setItem('passNative', 'x'));
  // The form opens the session before its last step.
  await openSession(page, 'lucia');
  await page.goBack();
  // Waits for the amount in the customer's session, ignoring hidden elements with the same text.
  // The cookie and the storage are read once after it, without polling.
  await expect(page.getByText('250$').filter({ visible: true }).first()).toBeVisible();
  expect(await customerCookie(page)).toBe('lucia');
  expect(await page.evaluate(() => localStorage.getItem('passNative'))).toBeNull();
});
