import type { ProductCategory } from '@/products/catalogue/catalogue-model';
import { RouteNames } from '@/core/routes';

export interface DashboardNavLink {
  /** A translation key, or the name of a category, which is shown as it is. */
  readonly title: string;
  readonly route: readonly string[];
  readonly fragment?: string;
  readonly isProductHierarchyRoute: boolean;
  readonly sublinks?: readonly DashboardNavLink[];
}

export const CATEGORY_ROUTE: readonly string[] = [RouteNames.Dashboard, RouteNames.Category];

export function productLinks({ subCategories }: ProductCategory): DashboardNavLink {
  return {
    title: 'PRODUCTS.TITLE',
    route: CATEGORY_ROUTE,
    isProductHierarchyRoute: true,
    sublinks: subCategories.map(({ displayInfo: { name } }) => ({
      title: name,
      route: [...CATEGORY_ROUTE, name],
      isProductHierarchyRoute: true,
    })),
  };
}

/** The most particular link that the address contains. */
export function findActiveLink(
  links: readonly DashboardNavLink[],
  url: string,
): DashboardNavLink | undefined {
  const address = decodeURIComponent(url);
  const flat = links.flatMap((link) => [link, ...(link.sublinks ?? [])]);
  return flat.findLast(({ route, fragment }) => {
    const path = route.join('/');
    return address.includes(fragment ? `${path}#${fragment}` : path);
  });
}
