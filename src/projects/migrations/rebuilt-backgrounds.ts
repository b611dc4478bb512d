import { uniqueByToMap } from '@/core/util/arrays';
import { newUuid } from '@/core/values';
import type { BackgroundPosition } from '@/model/project/resources';
import type { PageResource } from '@/model/project/stored-project';
import type { ProductData } from '@/products/catalogue/product-data';
import type { PredefinedLayout } from '../predefined-layouts/predefined-layout-service';
import type { OldPage, OldPagedProject, OldPageResource, OldResource } from './old-project';

export const COLOR_BACKGROUND = 'colorPageBackgroundProjectResource';

interface OldBackground extends OldResource {
  readonly color: string;
  /** Only layouts of today tell it. */
  readonly position?: BackgroundPosition;
}

interface PlacedBackground {
  readonly resource: OldBackground;
  readonly pageResource: PageResource;
}

/** Of the left and the right page of a spread. */
interface SpreadColors {
  readonly left: string;
  readonly right: string;
}

const WHITE = '#ffffff';

export function rebuildColorBackgrounds(
  { pages, pageResources, resources }: OldPagedProject,
  { contentLayouts }: Pick<ProductData, 'contentLayouts'>,
  predefinedLayouts: ReadonlyMap<string, PredefinedLayout>,
): object {
  const backgrounds = new Map(resources.filter(isColorBackground).map((each) => [each.id, each]));
  const placed = uniqueByToMap(pageResources, ({ resourceId }) => resourceId);
  const layoutIds = new Map(contentLayouts.map((each) => [each.id, each.defaultPredefinedLayout]));
  const isOther = (id: string) => !backgrounds.has(id);

  const rebuild = (page: OldPage) => {
    const old = page.resources.flatMap((id) => backgrounds.get(id) ?? []);
    const layout = predefinedLayouts.get(layoutIds.get(page.designRegionId) ?? '');
    const created = layout ? createBackgrounds(layout, spreadColorsOf(old, placed)) : [];
    const ids = created.map(({ resource }) => resource.id);
    const others = page.resources.filter(isOther);
    return { page: { ...page, layoutStyles: [], resources: [...others, ...ids] }, created };
  };

  const rebuilt = pages.map(rebuild);
  const created = rebuilt.flatMap((each) => each.created);
  return {
    pages: rebuilt.map(({ page }) => page),
    resources: [
      ...resources.filter(({ id }) => isOther(id)),
      ...created.map(({ resource }) => resource),
    ],
    pageResources: [
      ...pageResources.filter(({ resourceId }) => isOther(resourceId)),
      ...created.map(({ pageResource }) => pageResource),
    ],
  };
}

/** Without a place for both colours nobody can say which one was where. */
function spreadColorsOf(
  [first, second]: readonly OldBackground[],
  placed: ReadonlyMap<string, OldPageResource>,
): SpreadColors {
  if (!first) return { left: WHITE, right: WHITE };
  if (!second) return { left: first.color, right: first.color };
  const place = placed.get(first.id)?.framePlacement;
  const otherPlace = placed.get(second.id)?.framePlacement;
  if (!place || !otherPlace) return { left: WHITE, right: WHITE };
  return place.centerX > otherPlace.centerX
    ? { left: second.color, right: first.color }
    : { left: first.color, right: second.color };
}

function createBackgrounds(
  { resources, pageResources }: PredefinedLayout,
  { left, right }: SpreadColors,
): PlacedBackground[] {
  const templates = new Map(
    (resources as readonly OldResource[]).filter(isColorBackground).map((each) => [each.id, each]),
  );
  const [first, second, ...others] = pageResources.flatMap((pageResource) => {
    const resource = templates.get(pageResource.resourceId);
    return resource ? [{ resource, pageResource }] : [];
  });
  if (!first || others.length > 0) return [];
  if (!second) return [recolor(first, left)];
  const [place, otherPlace] = [first, second].map((each) => each.pageResource.framePlacement);
  const isFirstLeft = place && otherPlace && place.centerX < otherPlace.centerX;
  const [leftTemplate, rightTemplate] = isFirstLeft ? [first, second] : [second, first];
  return [recolor(rightTemplate, right), recolor(leftTemplate, left)];
}

function recolor({ resource, pageResource }: PlacedBackground, color: string): PlacedBackground {
  const id = newUuid();
  return {
    resource: { ...resource, id, color },
    pageResource: { ...pageResource, id, resourceId: id },
  };
}

function isColorBackground(resource: OldResource): resource is OldBackground {
  return resource.type === COLOR_BACKGROUND;
}
