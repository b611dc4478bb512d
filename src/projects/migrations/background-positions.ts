import { omit } from 'es-toolkit';
import { uniqueByToMap } from '@/core/util/arrays';
import { assertDefined } from '@/core/util/assertions';
import type { BackgroundPosition } from '@/model/project/resources';
import type { DesignRegion } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import type { OldPage, OldPagedProject, OldPageResource, OldResource } from './old-project';
import { COLOR_BACKGROUND } from './rebuilt-backgrounds';

interface OldBackground extends OldResource {
  readonly position?: BackgroundPosition;
}

interface PlacedBackground {
  readonly resource: OldBackground;
  readonly pageResource: OldPageResource;
}

const BACKGROUNDS = ['backgroundProjectResource', COLOR_BACKGROUND];

const POSITIONS = new Map<string | undefined, BackgroundPosition>([
  ['color_page_left_background', 'Left'],
  ['color_page_right_background', 'Right'],
]);

/** A page has at most two backgrounds; more than that were never seen. */
export function positionBackgrounds(
  { pages, pageResources, resources }: OldPagedProject,
  { contentLayouts }: Pick<ProductData, 'contentLayouts'>,
): object {
  const pageResourcesById = uniqueByToMap(pageResources, ({ id }) => id);
  const backgrounds = new Map(resources.filter(isBackground).map((each) => [each.id, each]));
  const regions = uniqueByToMap(
    contentLayouts.flatMap(({ designRegions }) => designRegions),
    ({ id }) => id,
  );

  const backgroundsOf = (page: OldPage): readonly PlacedBackground[] => {
    const region = regions.get(page.designRegionId);
    assertDefined(region, 'No design region found');
    const [first, second] = page.resources.flatMap((id) => {
      const pageResource = pageResourcesById.get(id);
      const resource = backgrounds.get(pageResource?.resourceId ?? '');
      return pageResource && resource ? [{ pageResource, resource }] : [];
    });
    if (!first) return [];
    if (!second) return [withPosition(first, backgroundPositionOfRegion(region))];
    return [first, second].map((each) =>
      withPosition(each, backgroundPositionOfIdentifier(each.pageResource.layoutObjectIdentifier)),
    );
  };

  const positioned = pages.flatMap(backgroundsOf);
  return {
    resources: [
      ...resources.filter((resource) => !isBackground(resource)),
      ...positioned.map(({ resource }) => resource),
    ],
    pageResources: [
      ...pageResources.filter(({ resourceId }) => !backgrounds.has(resourceId)),
      ...positioned.map(({ pageResource }) => pageResource),
    ],
  };
}

function withPosition(
  { resource, pageResource }: PlacedBackground,
  position: BackgroundPosition,
): PlacedBackground {
  return {
    // A background made anew two versions before has its position from a layout of today.
    resource: { ...resource, position: resource.position ?? position },
    pageResource: omit(pageResource, ['layoutObjectIdentifier']),
  };
}

function backgroundPositionOfIdentifier(identifier: string | undefined): BackgroundPosition {
  return POSITIONS.get(identifier) ?? 'Full';
}

function backgroundPositionOfRegion({ regionDistinctions = [] }: DesignRegion): BackgroundPosition {
  const has = (position: BackgroundPosition) =>
    regionDistinctions.some((distinction) => distinction.position === position);
  if (has('Full')) return 'Full';
  return has('Left') ? 'Left' : 'Right';
}

function isBackground({ type }: OldResource): boolean {
  return BACKGROUNDS.includes(type);
}
