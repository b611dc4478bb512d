import type { XywhRect } from '@/core/geometry/geometry';
import { Degree, MM } from '@/core/geometry/units';
import { uniqueByToMap } from '@/core/util/arrays';
import { assertDefined } from '@/core/util/assertions';
import type { BackgroundPosition } from '@/model/project/resources';
import type { PageBasedProjectModel, StoredPage } from '@/model/project/stored-project';
import type { DesignRegion } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import { backgroundColorNodeMapper } from '../../document/mapping/design-node-mappers';
import type { StoredNode } from '../../document/mapping/placement-mapping';
import { backgroundNodeForRegion } from '../../document/page-backgrounds/fit-page-backgrounds';
import { whiteBackgroundCustom } from '../../document/page-backgrounds/page-backgrounds';

/** Converted projects have always had up to one more than customers can add. */
const MOST_CUSTOM_COLORS = 21;

/** The colours of pages become backgrounds that lie on them. */
export function withColoredBackgrounds(
  project: PageBasedProjectModel,
  { contentLayouts }: Pick<ProductData, 'contentLayouts'>,
): PageBasedProjectModel {
  const regions = uniqueByToMap(
    contentLayouts.flatMap(({ designRegions }) => designRegions),
    ({ id }) => id,
  );
  const backgrounds = project.pages.map((page) => {
    const region = regions.get(page.designRegionId);
    assertDefined(region, 'No design region found');
    return backgroundsOf(page, region);
  });
  const added = backgrounds.flat();
  return {
    ...project,
    resources: [...project.resources, ...added.map(({ resource }) => resource)],
    pageResources: [...project.pageResources, ...added.map(({ pageResource }) => pageResource)],
    pages: project.pages.map((page, index) => {
      const ids = (backgrounds[index] ?? []).map(({ pageResource }) => pageResource.id);
      return { ...page, layoutStyles: [], resources: [...page.resources, ...ids] };
    }),
  };
}

/** The colours of pages that customers could not choose again otherwise. */
export function customColorsOf(
  { resources }: PageBasedProjectModel,
  predefined: readonly string[],
): readonly string[] {
  const known = new Set(predefined.map((color) => color.toLowerCase()));
  const colors = resources.flatMap((resource) =>
    resource.type === 'colorPageBackgroundProjectResource' ? [resource.color.toLowerCase()] : [],
  );
  return [...new Set(colors)].filter((color) => !known.has(color)).slice(0, MOST_CUSTOM_COLORS);
}

function backgroundsOf({ layoutStyles }: StoredPage, region: DesignRegion): StoredNode[] {
  const [first = WHITE, second = first] = layoutStyles.map((style) => style.backgroundColor);
  const [left, right] = [partOf(region, 'Left'), partOf(region, 'Right')];
  if (left && right && first !== second) {
    return [newBackground(first, 'Left', left), newBackground(second, 'Right', right)];
  }
  const { width, height } = region.region;
  const whole = partOf(region, 'Full') ?? { x: MM(0), y: MM(0), width, height };
  if (left && !right) return [newBackground(first, 'Left', left)];
  if (right && !left) return [newBackground(first, 'Right', right)];
  return [newBackground(first, 'Full', whole)];
}

const { color: WHITE } = whiteBackgroundCustom('Full');

function partOf({ regionDistinctions = [] }: DesignRegion, position: BackgroundPosition) {
  return regionDistinctions.find((part) => part.position === position)?.region;
}

function newBackground(
  color: string,
  position: BackgroundPosition,
  region: XywhRect<MM>,
): StoredNode {
  const background = { ...whiteBackgroundCustom(position), color };
  const context = { pageRotation: Degree(0), sizes: new Map() };
  const { id, common } = backgroundNodeForRegion(background, region, context);
  return backgroundColorNodeMapper.toBackend({ id, common, custom: background });
}
