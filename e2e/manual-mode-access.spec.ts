import { expectNoFaults } from './accessibility-faults.ts';
import { beginBookByHand, beginBookByHandOnPhone } from './new-project.ts';
import { phone, tap, test } from './started-device.ts';

test.setTimeout(180_000);

test('everybody can design by hand on a large screen', async ({ page }) => {
  const press = (name: string | RegExp) => page.getByRole('button', { name }).first().click();
  await beginBookByHand(page);
  await expectNoFaults(page, 'Fotos');
  for (const panel of ['Rahmen', 'Hintergrund', 'Sticker', 'Layouts', 'Vorlage', 'Produkt']) {
    await press(panel);
    await expectNoFaults(page, panel);
  }
  await press(/^Text$/);
  await expectNoFaults(page, 'Text bearbeiten');
  await page.keyboard.press('Escape');
  await press('Vorschau');
  await expectNoFaults(page, 'Vorschau');
  await page.keyboard.press('Escape');
  await press('Format ändern');
  await expectNoFaults(page, 'Format ändern');
});

test.describe('on a phone', () => {
  test.use(phone);

  test('everybody can design by hand on a small screen', async ({ page }) => {
    const press = (name: string | RegExp) => tap(page.getByRole('button', { name }).first());
    await beginBookByHandOnPhone(page);
    await expectNoFaults(page, 'Seiten');
    await press('Umschlag');
    for (const tab of ['Fotos', 'Text', 'Rahmen', 'Hintergrund', 'Layouts', 'Sticker']) {
      await tap(page.getByRole('navigation').getByRole('button', { name: tab }));
      await expectNoFaults(page, tab);
    }
  });
});
