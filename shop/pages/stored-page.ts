import type { ContentPage } from '../content-types.ts';
import type { TenantShop } from '../shop.ts';

type StoredPage = Pick<ContentPage, 'title' | 'sections'>;

export function storedPage({ shop, info }: TenantShop, slug: string): StoredPage | undefined {
  const page = shop.database.get<{ title: string; sections: string }>`
    select title, sections from pages where locale = ${info.locale} and slug = ${slug}`;
  return page && { ...page, sections: JSON.parse(page.sections) as ContentPage['sections'] };
}

/** The cart says of shipping what the page about it says. */
export function shippingCosts(tenant: TenantShop): string {
  const sections = storedPage(tenant, 'shipping')?.sections ?? [];
  const costs = sections.filter(({ isInCart }) => isInCart);
  return costs.flatMap(({ paragraphs }) => paragraphs).join(' ');
}
