import { PRIMARY_OUTLET, type UrlTree } from '@angular/router';
import { RouteNames } from '@/core/routes';
import type { ProductCategory } from '@/products/catalogue/catalogue-model';
import { CLOUD_PROJECT_KIND, LOCAL_PROJECT_KIND } from '@/projects/contracts/saved-projects-list';

export interface DashboardNavLink {
  /** A translation key, or the name of a category, which is shown as it is. */
  readonly title: string;
  readonly route: readonly string[];
  readonly fragment?: string;
  readonly isProductHierarchyRoute: boolean;
  readonly sublinks?: readonly DashboardNavLink[];
}

export const CATEGORY_ROUTE: readonly string[] = [RouteNames.Dashboard, RouteNames.Category];

const PROJECTS_ROUTE: readonly string[] = [RouteNames.Dashboard, RouteNames.SavedProjects];

/** A page in a browser keeps no projects of its own. */
export function projectLinks(isWeb: boolean): DashboardNavLink {
  const link = { route: PROJECTS_ROUTE, isProductHierarchyRoute: false };
  const local = { ...link, title: 'LOCAL.LOCAL', fragment: LOCAL_PROJECT_KIND };
  const cloud = { ...link, title: 'CLOUD.CLOUD', fragment: CLOUD_PROJECT_KIND };
  return { ...link, title: 'PROJECTS.TITLE', sublinks: isWeb ? [cloud] : [local, cloud] };
}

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

/**
 * The most particular link that leads to the address or to a place above it. The address of a
 * product goes on like that of its category.
 */
export function findActiveLink(
  links: readonly DashboardNavLink[],
  { root, fragment }: UrlTree,
): DashboardNavLink | undefined {
  const segments = (root.children[PRIMARY_OUTLET]?.segments ?? []).map(({ path }) =>
    path === RouteNames.ProductConfiguration ? RouteNames.Category : path,
  );
  const flat = links.flatMap((link) => [link, ...(link.sublinks ?? [])]);
  return flat.findLast(
    (link) =>
      link.route.every((name, depth) => segments[depth] === name) &&
      (link.fragment === undefined || link.fragment === fragment),
  );
}
