import { expect, type Locator, type Page } from '@playwright/test';
import { type Country, phone, test } from './started-device.ts';

test.setTimeout(600_000);
test.use({ samplePhotos: true });

type Press = (target: Locator) => Promise<void>;

/** A customer who makes a calendar, sees it, and orders it. */
class CalendarMaker {
  private readonly page: Page;
  private readonly press: Press;

  constructor(page: Page, press: Press) {
    this.page = page;
    this.press = press;
  }

  async choose(...names: readonly (string | RegExp)[]): Promise<void> {
    for (const name of names) await this.press(this.page.getByRole('button', { name }).last());
  }

  /** From the dashboard to the question who shares out the photos. */
  async begin(firstMonth: Date): Promise<void> {
    await this.choose('Kalender', /^Wandkalender/, 'Jetzt gestalten', /^Los geht’s(?!.*[Ff]rei)/);
    await this.choose(String(firstMonth.getFullYear()), /^Erster Monat/);
    const month = firstMonth.toLocaleDateString('de', { month: 'long' });
    await this.press(this.page.getByRole('option', { name: month }));
    await this.choose('Weiter');
    await this.press(this.page.getByRole('checkbox', { name: 'Norwegen' }));
    await this.choose('Alle Fotos verwenden');
  }

  /** One photo for the cover and for each month. */
  async shareOutPhotos(): Promise<void> {
    await this.choose('Selbst', 'Weiter', 'OK');
    const photos = this.page.getByRole('checkbox', { name: /^IMG_/ });
    for (let sheet = 0; sheet < 13; sheet++) {
      await this.press(photos.nth(sheet));
      await expect(photos.nth(sheet)).toBeChecked();
      if (sheet < 12) await this.choose('Nächstes Blatt');
    }
    await this.choose('Fertig');
  }

  async leafThroughPreview(sheets: readonly string[]): Promise<void> {
    await this.choose('Vorschau');
    const preview = this.page.locator('lv-print-preview');
    for (const sheet of sheets) {
      if (sheet !== sheets[0]) await this.choose('Nächste Seite');
      await expect(preview.getByRole('heading')).toHaveText(sheet);
    }
    await expect(preview.getByRole('button', { name: 'Nächste Seite' })).toBeDisabled();
    await this.choose('Zurück');
  }

  async saveAs(name: string): Promise<void> {
    await this.choose(/^Speichern$/);
    await this.page.getByRole('textbox').fill(name);
    await this.press(this.page.getByRole('dialog').getByRole('button', { name: 'Speichern' }));
    await expect(this.page.getByRole('button', { name: /^Speichern$/ })).toBeDisabled();
  }

  /** The cart has the calendar for the price that was shown, and the project is closed. */
  async order(name: string): Promise<void> {
    const price = await this.page.locator('lv-project-price-details-link').innerText();
    await this.choose('In den Warenkorb');
    const signIn = this.page.waitForEvent('popup');
    await this.choose('Anmelden');
    await (await signIn).getByRole('button', { name: 'Als Mara anmelden' }).click();
    const cart = await this.page.waitForEvent('popup', { timeout: 120_000 });
    await expect(cart.getByRole('heading', { name })).toHaveCount(1);
    await expect(cart.getByText(/\d+,\d\d/.exec(price)?.[0] ?? 'no price').last()).toBeVisible();
    await expect(this.page.locator('lv-category-selection-page')).toBeVisible();
    await this.press(cart.getByRole('button', { name: 'Zahlungspflichtig bestellen' }));
    await expect(cart.getByRole('heading', { name: 'Danke, Mara!' })).toBeVisible();
  }
}

/** Begins in the spring, so that the calendar spans two years. */
const nextMarch = new Date(new Date().getFullYear() + 1, 2);

function sheetsFrom(first: Date, country: Country): string[] {
  const { format } = new Intl.DateTimeFormat(country === 'Österreich' ? 'de-AT' : 'de-DE', {
    month: 'long',
    year: 'numeric',
  });
  const months = Array.from({ length: 12 }, (_, index) =>
    format(new Date(first.getFullYear(), first.getMonth() + index)),
  );
  return ['Deckblatt', ...months];
}

const desktop = { viewport: { width: 1440, height: 900 } };

for (const { means, device, press, shareOutPhotos } of [
  {
    means: 'with a mouse',
    device: { ...desktop, country: 'Österreich' as const },
    press: (target: Locator) => target.click(),
    shareOutPhotos: (maker: CalendarMaker) => maker.choose('Automatisch'),
  },
  {
    means: 'on a phone, month by month',
    device: { ...phone, country: 'Deutschland' as const },
    press: (target: Locator) => target.tap(),
    shareOutPhotos: (maker: CalendarMaker) => maker.shareOutPhotos(),
  },
]) {
  test.describe(means, () => {
    test.use(device);

    test('a calendar is made of the photos of a journey, opened again and ordered', async ({
      page,
    }) => {
      const maker = new CalendarMaker(page, press);
      await maker.begin(nextMarch);
      await shareOutPhotos(maker);
      await maker.choose('Alles klar', /Hier ordnest du deine Fotos/);
      await maker.leafThroughPreview(sheetsFrom(nextMarch, device.country));
      await maker.saveAs('Unser Fjordjahr');
      await maker.choose('Menü', 'Meine Projekte', /^Unser Fjordjahr$/);
      await expect(page.getByRole('button', { name: 'Fotos im März ordnen' })).toBeVisible();
      await maker.order('Unser Fjordjahr');
    });
  });
}
