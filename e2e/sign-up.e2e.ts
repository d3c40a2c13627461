import type { Page } from '@playwright/test';
import { expect, test } from './fixtures.ts';

async function fillIn(page: Page, fields: Record<string, string>): Promise<void> {
  for (const [label, value] of Object.entries(fields)) {
    const field = page.getByLabel(label, { exact: true });
    if (await field.evaluate((element) => element.matches('select'))) await field.selectOption(value);
    else await field.fill(value);
  }
}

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

test('a visitor becomes a customer and gets to the cashier', async ({ page, operator }) => {
  await page.goto('/#/RegistroPage?codepromotion=BIENVENIDA');
  const next = page.getByRole('button', { name: 'Siguiente' });
  await next.click();
  await expect(page.getByText('Escribe tu nombre.')).toBeInViewport();
  await expect(page.getByLabel('Nombre', { exact: true })).toBeFocused();

  await fillIn(page, { ...personal, 'Correo electrónico': 'lucia@correo.example' });
  await next.click();
  await expect(page.getByText('Ya hay una cuenta con este correo.')).toBeInViewport();
  await fillIn(page, { 'Correo electrónico': personal['Correo electrónico'] });
  await next.click();
  await fillIn(page, { Usuario: account.Usuario });

  // A step back leads to the step before, where everything still stands.
  await page.goBack();
  await expect(page.getByLabel('Nombre', { exact: true })).toHaveValue('Nora');
  await next.click();
  await expect(page.getByLabel('Usuario', { exact: true })).toHaveValue(account.Usuario);
  await expect(page.getByRole('textbox', { name: 'Código promocional' })).toHaveValue('BIENVENIDA');
  await fillIn(page, account);
  await page.getByLabel('He leído y acepto').check();
  await page.getByRole('button', { name: 'Crear cuenta' }).dblclick();

  // The cashier is open at the usual method.
  await expect(page.locator('page-cashier')).toContainText('VISA/Mastercard');
  await expect(page.locator('cs-calculator')).toBeVisible();
  const sent = await operator.requests('registersiebel');
  expect(sent).toHaveLength(1);
  const form = sent[0].body as Record<string, unknown>;
  expect(typeof form === 'string' ? JSON.parse(form) : form).toMatchObject({
    Nombre: 'Nora',
    NIF: '12345678Z',
    NumMovil: '612345678',
    CodigoBono: 'BIENVENIDA',
    VersionTyCAceptada: '2026-09',
  });
});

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
  test(`the hosted form of ${licence} leads to the cashier`, async ({ page, operator }) => {
    await operator.reset({ licence });
    await page.goto(`/#/${route}?codepromotion=HOLA%26MAS${method ? `&dmt=${method}` : ''}`);
    const form = page.frameLocator('iframe[title=Registro]');
    await expect(form.getByLabel('Código promocional')).toHaveValue('HOLA&MAS');
    await form.getByLabel('Nombre').fill('Nora');
    await form.getByLabel('Apellido').fill('Valdés');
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
  });
}
