import { expect, type Locator, type Page } from '@playwright/test';
import type { Tenant } from '../shop/content-types.ts';
import { catalogue, products } from '../shop/content/catalogue/catalogue.ts';
import { priceList } from '../shop/content/catalogue/prices.ts';
import { localised } from '../shop/content/language.ts';
import { contentDate } from '../shop/seeding/content-state.ts';

export type Press = (target: Locator) => Promise<void>;

const withoutSpaces = (text: string): string => text.replace(/\s/gu, '');

function currentPrices(tenant: Tenant, productKey: string) {
  const now = new Date();
  const { products: prices } = priceList(tenant, contentDate(now));
  const own = prices.filter((price) => price.productKey === productKey);
  const variants = prices.filter((price) => price.productKey.startsWith(`${productKey}_`));
  return (own.length > 0 ? own : variants).flatMap((price) => {
    const valid = price.prices.filter(
      ({ validFrom, validTo }) =>
        new Date(validFrom) <= now && (!validTo || new Date(validTo) >= now),
    );
    return valid.slice(-1);
  });
}

/** What a customer must be able to read beside a product, without its blanks. */
function textsBeside(tenant: Tenant, productKey: string): string[] {
  const prices = currentPrices(tenant, productKey);
  const lowest = Math.min(...prices.map(({ price, promotionPrice }) => promotionPrice ?? price));
  const [promotion] = prices.filter(({ promotionPrice }) => promotionPrice !== undefined);
  const texts = [lowest.toFixed(2).replace('.', ',')];
  if (!promotion?.validTo || !promotion.formattedOmnibusPrice) return texts;
  const end = new Date(promotion.validTo);
  const date = `${end.getDate()}.${end.getMonth() + 1}.${end.getFullYear()}`;
  return [...texts, date, withoutSpaces(promotion.formattedOmnibusPrice)];
}

/** A customer in the shop of one country, who compares what is on show with the catalogue. */
export class ProductWalk {
  private readonly page: Page;
  private readonly tenant: Tenant;
  private readonly press: Press;
  readonly seen = new Set<string>();

  constructor(page: Page, tenant: Tenant, press: Press) {
    this.page = page;
    this.tenant = tenant;
    this.press = press;
  }

  get cards(): Locator {
    return this.page.locator('lv-product-category').getByRole('button');
  }

  get attributes(): Locator {
    return this.page.locator('lv-product-selectable-attribute');
  }

  get configuration(): Locator {
    return this.page.locator('lv-product-configuration');
  }

  async open(card: Locator): Promise<void> {
    await this.moveOn(card);
  }

  async back(): Promise<void> {
    await this.moveOn(this.page.getByRole('button', { name: /^(Zurück|Zpět|Späť)$/ }).first());
  }

  private async moveOn(target: Locator): Promise<void> {
    const screen = this.page.locator('lv-product-configuration, lv-category-selection-page');
    const before = await screen.innerText();
    await this.press(target);
    await expect(screen).not.toHaveText(before, { useInnerText: true });
    await expect(this.cards.or(this.configuration).first()).toBeVisible();
  }

  async choose(value: Locator): Promise<void> {
    await this.press(value);
    await expect(value).toHaveAttribute('aria-pressed', 'true');
    await this.checkProduct();
  }

  /** The name, the price with its promotion, and whether it can be had. */
  async checkProduct(): Promise<void> {
    const description = this.page.locator('lv-product-description');
    const headings = (await description.getByRole('heading').allInnerTexts()).join(' ');
    const product = localised(this.tenant, products).find(
      ({ displayInfo: { name, subName } }) =>
        [name, subName].filter(Boolean).join(' ') === headings,
    );
    if (!product) throw new Error(`The catalogue has no ${headings}`);
    const price = description.locator('lv-price-information');
    for (const text of textsBeside(this.tenant, product.key)) {
      await expect.poll(async () => withoutSpaces(await price.innerText())).toContain(text);
    }
    const isOnHold = product.status === 'Inactive';
    await expect(this.page.locator('lv-not-available-flag')).toHaveCount(isOnHold ? 1 : 0);
    this.seen.add(product.key);
  }
}

/** Every product that a category leads to. */
export function productsOnOffer(category = catalogue.rootCategory): string[] {
  const groups = catalogue.productGroups.filter(({ productGroupId }) =>
    category.productGroups.includes(productGroupId),
  );
  return [
    ...groups.flatMap((group) => group.products),
    ...category.subCategories.flatMap((subCategory) => productsOnOffer(subCategory)),
  ];
}
