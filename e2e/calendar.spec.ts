import { expect, type Locator, type Page } from '@playwright/test';
import { escapeRegExp } from 'es-toolkit';
import type { Tenant } from '../shop/content-types.ts';
import { textFor } from '../shop/content/language.ts';
import { allTexts } from '../shop/content/texts/all.ts';
import { texts as pageTexts } from '../shop/pages/texts.ts';
import { infoOf } from '../shop/tenants.ts';
import { type Country, phone, tap, test } from './started-device.ts';

test.setTimeout(600_000);
test.use({ samplePhotos: true });

type Press = (target: Locator) => Promise<void>;

/** A customer who makes a calendar, sees it, and orders it. Texts are given as Germans read them. */
class CalendarMaker {
  private readonly page: Page;
  private readonly press: Press;
  private readonly tenant: Tenant;

  constructor(page: Page, press: Press, tenant: Tenant) {
    this.page = page;
    this.press = press;
    this.tenant = tenant;
  }

  /** One German text may be several in another language. */
  said(german: string, month = ''): string {
    const texts = Object.values(allTexts).filter(({ de }) => de === german);
    if (texts.length === 0) throw new Error(`No screen says ${german}`);
    const said = texts.map((text) => textFor(this.tenant, text).replace('{month}', month));
    return `(${said.map((text) => escapeRegExp(text).replace(/\s/g, '\\s')).join('|')})`;
  }

  button(german: string): Locator {
    return this.page.getByRole('button', { name: new RegExp(this.said(german), 'i') });
  }

  async choose(...texts: readonly string[]): Promise<void> {
    for (const german of texts) await this.press(this.button(german).last());
  }

  /** From the dashboard to the question who shares out the photos. */
  async begin(firstMonth: Date): Promise<void> {
    await this.choose('Kalender');
    await this.press(this.page.locator('lv-product-category').getByRole('button').first());
    await this.choose('Jetzt gestalten');
    await this.press(this.button('Los geht’s').first());
    const year = String(firstMonth.getFullYear());
    await this.press(this.page.getByRole('button', { name: year }).last());
    await this.choose('Erster Monat');
    await this.press(this.page.getByRole('option', { name: this.monthOf(firstMonth) }));
    await this.choose('Weiter');
    await this.press(this.page.getByRole('checkbox', { name: /Norwegen|Norsko|Nórsko/ }));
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

  async leafThroughPreview(firstMonth: Date): Promise<void> {
    await this.choose('Vorschau');
    const preview = this.page.locator('lv-print-preview');
    const heading = preview.getByRole('heading');
    await expect(heading).toHaveText(new RegExp(`^${this.said('Deckblatt')}$`));
    for (let month = 0; month < 12; month++) {
      await this.choose('Nächste Seite');
      const date = new Date(firstMonth.getFullYear(), firstMonth.getMonth() + month);
      const sheet = this.monthOf(date, { year: 'numeric' });
      await expect(heading).toHaveText(sheet.charAt(0).toUpperCase() + sheet.slice(1));
    }
    const next = new RegExp(this.said('Nächste Seite'));
    await expect(preview.getByRole('button', { name: next })).toBeDisabled();
    const back = new RegExp(`^${this.said('Zurück')}$`);
    await this.press(this.page.getByRole('button', { name: back }).last());
  }

  async saveAs(name: string): Promise<void> {
    const save = new RegExp(`^${this.said('Speichern')}$`);
    await this.press(this.page.getByRole('button', { name: save }).last());
    await this.page.getByRole('textbox').fill(name);
    await this.press(this.page.getByRole('dialog').getByRole('button', { name: save }));
    await expect(this.page.getByRole('button', { name: save })).toBeDisabled();
  }

  async openAgain(name: string, firstMonth: Date): Promise<void> {
    await this.choose('Menü', 'Meine Projekte');
    await this.press(this.page.getByRole('button', { name, exact: true }).last());
    const photos = this.said('Fotos im {month} ordnen', this.monthOf(firstMonth));
    await expect(this.page.getByRole('button', { name: new RegExp(photos, 'i') })).toBeVisible();
  }

  /** The cart has the calendar for the price that was shown, and the project is closed. */
  async order(name: string): Promise<void> {
    const shop = pageTexts[infoOf(this.tenant).language];
    const price = await this.page.locator('lv-project-price-details-link').innerText();
    await this.choose('In den Warenkorb');
    const signIn = this.page.waitForEvent('popup');
    await this.choose('Anmelden');
    await (await signIn).getByRole('button', { name: shop.sampleSignIn('Mara') }).click();
    const cart = await this.page.waitForEvent('popup', { timeout: 120_000 });
    await expect(cart.getByRole('heading', { name })).toHaveCount(1);
    await expect(cart.getByText(/\d+,\d\d/.exec(price)?.[0] ?? 'no price').last()).toBeVisible();
    await expect(this.page.locator('lv-category-selection-page')).toBeVisible();
    await this.press(cart.getByRole('button', { name: shop.order }));
    await expect(cart.getByRole('heading', { name: shop.thanks('Mara') })).toBeVisible();
  }

  private monthOf(date: Date, year: Intl.DateTimeFormatOptions = {}): string {
    const { languageTag } = infoOf(this.tenant);
    return date.toLocaleDateString(languageTag, { month: 'long', ...year });
  }
}

/** Begins in the spring, so that the calendar spans two years. */
const nextMarch = new Date(new Date().getFullYear() + 1, 2);

const withMouse = {
  means: 'with a mouse',
  device: { viewport: { width: 1440, height: 900 } },
  press: (target: Locator) => target.click(),
  shareOutPhotos: (maker: CalendarMaker) => maker.choose('Automatisch'),
  helpToRead: ['Alles klar', 'Alles klar', 'Alles klar'],
};
const onPhone = {
  means: 'on a phone, month by month',
  device: phone,
  press: tap,
  shareOutPhotos: (maker: CalendarMaker) => maker.shareOutPhotos(),
  helpToRead: ['Alles klar', 'Alles klar'],
};

const customers: readonly (typeof withMouse & { country: Country; tenant: Tenant })[] = [
  { ...withMouse, country: 'Österreich', tenant: 'AT' },
  { ...onPhone, country: 'Deutschland', tenant: 'DE' },
  { ...withMouse, country: 'Česká republika', tenant: 'CZ' },
  { ...onPhone, country: 'Slovensko', tenant: 'SK' },
];

for (const customer of customers) {
  const { means, device, country, tenant, press, shareOutPhotos, helpToRead } = customer;
  test.describe(`${country}, ${means}`, () => {
    test.use({ ...device, country });

    test('a calendar is made of the photos of a journey, opened again and ordered', async ({
      page,
    }) => {
      const maker = new CalendarMaker(page, press, tenant);
      await maker.begin(nextMarch);
      await shareOutPhotos(maker);
      await maker.choose(...helpToRead);
      await maker.leafThroughPreview(nextMarch);
      await maker.saveAs('Unser Fjordjahr');
      await maker.openAgain('Unser Fjordjahr', nextMarch);
      await maker.order('Unser Fjordjahr');
    });
  });
}
