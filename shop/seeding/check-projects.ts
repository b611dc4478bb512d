/*
 * Checks the sample projects against the content they are shipped with. Each project is tested
 * against the project model, then its photos and bundles are looked up, its places are followed to
 * its resources, and its pages are matched with the layouts of its product. The page check is left
 * out when the tenant does not have the product. Each fault names the tenant and the project.
 */
import * as v from 'valibot';
import type { ShopContent } from '../content-types.ts';
import { projectModel, type ProjectModel } from '../projects/project-model.ts';
import { productDataId } from '../resources/catalogue.ts';
import { resourcesOf } from './check-resources.ts';

interface Area {
  readonly contentLayout: string;
}

/**
 * Only the fields that the page check reads. The content areas are in page order, and each one
 * names its layout by id.
 */
interface PagedProduct {
  readonly contentAreas: readonly Area[];
  readonly productVariants: readonly {
    readonly key: string;
    readonly contentAreas?: readonly Area[];
  }[];
  readonly contentLayouts: readonly {
    readonly id: string;
    readonly designRegions: readonly {
      readonly layoutRegionSets: readonly { readonly layoutId: string }[];
    }[];
  }[];
}

/** What would keep a sample project from being opened. Its product may have left the shop. */
export function projectFaults(content: ShopContent): readonly string[] {
  const photos = new Set(content.samplePhotos.map(({ id }) => id));
  const bundles = new Set(content.bundles.map(({ id }) => id));
  return content.sampleProjects.flatMap(({ tenant, model }) => {
    const product = resourcesOf(content, tenant).get(productDataId(tenant, model.productKey));
    return [
      ...(v.is(projectModel, model) ? [] : ['is no project']),
      ...resourceFaults(model, photos, bundles),
      ...placeFaults(model),
      ...(product ? pageFaults(model, product.content as PagedProduct) : []),
    ].map((fault) => `${tenant}: the project "${model.name}" ${fault}`);
  });
}

/** The shop must have every photo: there is no device that could send it. */
function resourceFaults(
  { resources }: ProjectModel,
  photos: ReadonlySet<string>,
  bundles: ReadonlySet<string>,
): readonly string[] {
  // Gives one fault however many photos are missing, while unknown bundles are named one by one.
  const lacksPhoto = resources.some(
    ({ id, type }) => type === 'photoProjectResource' && !photos.has(id),
  );
  // Resources without a bundle drop out here. The ids are compared as text below, because the set
  // holds those of the content's bundles.
  const usedBundles = resources.flatMap(({ bundleId }) => bundleId ?? []);
  return [
    ...(lacksPhoto ? ['shows photos that the shop lacks'] : []),
    ...usedBundles
      .filter((id) => !bundles.has(String(id)))
      .map((id) => `uses the unknown bundle ${id}`),
  ];
}

/**
 * Follows the chain from page to place to resource: a page lists ids of places, and a place names
 * its resource by resourceId. Missing lists count as empty and pass, so a project without pages
 * has no fault here.
 */
function placeFaults({ resources, pageResources, pages, photos }: ProjectModel): readonly string[] {
  const places = [...(pageResources ?? []), ...(photos ?? []).map(({ resource }) => resource)];
  const resourceIds = new Set(resources.map(({ id }) => id));
  const placeIds = new Set(places.map(({ id }) => id));
  const onPages = (pages ?? []).flatMap((page) => page.resources ?? []);
  return [
    ...(places.every(({ resourceId }) => resourceIds.has(resourceId)) ? [] : ['places nothing']),
    ...(onPages.every((id) => placeIds.has(id)) ? [] : ['has a page with an unknown place']),
  ];
}

function pageFaults(model: ProjectModel, product: PagedProduct): readonly string[] {
  const { productVariantKey, pages } = model;
  const variant = product.productVariants.find(({ key }) => key === productVariantKey);
  // Without the variant it is unclear which areas apply, so the pages are not compared. A project
  // that names no variant goes on with the areas of the product.
  if (productVariantKey && !variant) return [`is of the unknown variant ${productVariantKey}`];
  const areas = variant?.contentAreas ?? product.contentAreas;
  return (pages ?? []).flatMap((page, index) => {
    // Page and area belong together by position. With two areas, a third page finds no layout, has
    // no region sets and is reported as page 3.
    const layout = product.contentLayouts.find(({ id }) => id === areas[index]?.contentLayout);
    const sets = layout?.designRegions.flatMap((region) => region.layoutRegionSets) ?? [];
    // The page names its region by the id of the layout, and its region set must be one that this
    // layout offers.
    const fits =
      layout?.id === page['designRegionId'] &&
      sets.some(({ layoutId }) => layoutId === page['layoutRegionSetId']);
    return fits ? [] : [`has a page ${index + 1} that its product has not`];
  });
}
