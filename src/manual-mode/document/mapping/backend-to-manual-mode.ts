import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isSpineTextNode } from '@/canvas/document/node-kinds';
import type { DefaultTextSettings } from '@/canvas/rich-text/default-text-settings';
import { ProjectOpenException } from '@/core/errors';
import { createNamedLogger } from '@/core/logger/logger';
import { RecordMap } from '@/core/state/record-map';
import { uniqueByToMap } from '@/core/util/arrays';
import { assertDefined } from '@/core/util/assertions';
import { SPINE_TEXT_ID } from '@/model/project/library';
import type {
  PageBasedProjectModel,
  PageResource,
  StoredPage,
} from '@/model/project/stored-project';
import type { StoredCalendarium } from '@/model/project/stored-resources';
import { contentAreasOfVariant } from '@/products/catalogue/content-areas';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import { type LabelledContentArea, pageLabelsOf } from '@/products/catalogue/page-labels';
import type { ProductData } from '@/products/catalogue/product-data';
import { hasFramePlacement } from '@/products/catalogue/project-resources';
import type { PredefinedLayout } from '@/projects/predefined-layouts/predefined-layout-service';
import { legacyCalendariumsOf } from '@/rendering/calendar-grids/calendariums';
import type { ManualModeData } from '../state';
import { calendariumResourceMapper, calendariumV2NodeMapper } from './calendarium-node-mappers';
import {
  backgroundColorNodeMapper,
  backgroundImageNodeMapper,
  clipartNodeMapper,
} from './design-node-mappers';
import { emptySpineText } from './empty-spine-text';
import { metadataFromBackend } from './metadata-mapping';
import { newPageWithChildren } from './page-node-mappers';
import { photoNodeMapper, placeholderNodeMapper } from './photo-node-mappers';
import type { PlacedPageResource, StoredNode } from './placement-mapping';
import { simpleTextNodeConverter } from './simple-text-node-converter';
import { richTextNodeMapper, spineTextNodeMapper } from './text-node-mappers';

export interface MappingContext {
  readonly textDefaults: DefaultTextSettings;
  /** The first layouts of the product's pages, by their ids. */
  readonly predefinedLayouts: ReadonlyMap<string, PredefinedLayout>;
}

const logger = createNamedLogger('backendToManualMode');

/** Makes the document of a stored project. Its pages are those of the product, in their order. */
export function backendToManualMode(
  project: PageBasedProjectModel,
  product: ProductData,
  context: MappingContext,
): ManualModeData {
  const contents = contentOfPages(project, product);
  const storedNodes = storedNodesOf(project);
  const pages = project.pages.flatMap((page, index) => {
    const content = contents[index];
    return content ? newPage(page, { ...context, product, storedNodes, content }) : [];
  });
  const ids = pages.map(([page]) => page.id);
  const [selectedPage] = ids;
  assertDefined(selectedPage, 'The project model does not contain any pages. Corrupt data.');
  return {
    nodes: RecordMap.from<ManualModeNode>(pages.flat().map((node) => [node.id, node])),
    pluginData: {},
    app: { selectedPage, pages: ids, metadata: metadataFromBackend(project) },
  };
}

interface PageContext extends MappingContext {
  readonly product: ProductData;
  readonly content: LabelledContentArea;
  /** By the ids of their page resources. */
  readonly storedNodes: ReadonlyMap<string, StoredNode>;
}

function contentOfPages(project: PageBasedProjectModel, product: ProductData) {
  const { productKey, productVariantKey: variantKey = productKey, pages } = project;
  if (productKey !== product.key) {
    throw new ProjectOpenException(
      `Project product key: ${productKey} and product key: ${product.key} are different.`,
    );
  }
  const contentAreas = contentAreasOfVariant(product, variantKey);
  if (pages.length > contentAreas.length) {
    throw new Error(
      `Project has more pages then the product: ${variantKey} allows. Current: ${pages.length} Allowed: ${contentAreas.length}`,
    );
  }
  return pageLabelsOf(contentAreas, product);
}

export function storedNodesOf({ pageResources, resources }: PageBasedProjectModel) {
  const resourcesById = uniqueByToMap(resources, ({ id }) => id);
  const nodes = new Map<string, StoredNode>();
  for (const pageResource of pageResources) {
    const resource = resourcesById.get(pageResource.resourceId);
    if (resource && !nodes.has(pageResource.id)) {
      nodes.set(pageResource.id, { resource, pageResource });
    }
  }
  return nodes;
}

/** What lies on a page whose region the product no longer has moves to the one that is there. */
function newPage(page: StoredPage, context: PageContext) {
  const { designRegions } = context.content.contentLayout;
  const designRegion =
    designRegions.find(({ id }) => id === page.designRegionId) ?? designRegions[0];
  if (!designRegion) return [];
  const spine = placeOfSpineText(context);
  const children = page.resources
    .flatMap((id) => context.storedNodes.get(id) ?? [])
    .flatMap((stored, index) => toNode(stored, index, context.product, spine) ?? []);
  if (spine && !children.some(isSpineTextNode)) {
    children.push(emptySpineText(spine, context.textDefaults));
  }
  return [newPageWithChildren({ page, content: context.content, designRegion, children })];
}

function placeOfSpineText({ content, predefinedLayouts }: PageContext) {
  const layout = predefinedLayouts.get(content.contentLayout.defaultPredefinedLayout ?? '');
  return layout?.pageResources.filter(isSpineText).find(hasFramePlacement);
}

function isSpineText({ layoutObjectIdentifier }: PageResource): boolean {
  return layoutObjectIdentifier === SPINE_TEXT_ID;
}

function toNode(
  { pageResource, resource }: StoredNode,
  index: number,
  product: ProductData,
  spine: PlacedPageResource | undefined,
): ManualModeNode | undefined {
  if (!hasFramePlacement(pageResource)) return undefined;
  switch (resource.type) {
    case 'photoProjectResource':
      return photoNodeMapper.toManualMode(pageResource, resource, index);
    case 'placeHolderProjectResource':
      return placeholderNodeMapper.toManualMode(pageResource, index);
    case 'richTextProjectResource':
      return isSpineText(pageResource)
        ? spineTextNodeMapper.toManualMode(pageResource, resource)
        : richTextNodeMapper.toManualMode(pageResource, resource, index);
    case 'simpleTextProjectResource':
      return spine && isSpineText(pageResource)
        ? simpleTextNodeConverter.toSpineText(pageResource, resource, spine)
        : simpleTextNodeConverter.toRichText(pageResource, resource, index);
    case 'clipartProjectResource':
      return clipartNodeMapper.toManualMode(pageResource, resource, index);
    case 'backgroundProjectResource':
      return backgroundImageNodeMapper.toManualMode(pageResource, resource);
    case 'colorPageBackgroundProjectResource':
      return backgroundColorNodeMapper.toManualMode(pageResource, resource);
    case 'calendariumProjectResource': {
      const model = calendariumModelOf(resource, product);
      return model && calendariumResourceMapper.toManualMode(pageResource, resource, model);
    }
    case 'calendariumV2ProjectResource':
      return calendariumV2NodeMapper.toManualMode(pageResource, resource);
    default:
      logger.wtf('Unexpected resource type encountered', resource);
      return undefined;
  }
}

/** No month loses its grid because the product has others by now. */
function calendariumModelOf(
  { calendariumModelId }: StoredCalendarium,
  product: ProductData,
): CalendariumModel | undefined {
  const models = legacyCalendariumsOf(product);
  return models.find(({ id }) => id === calendariumModelId) ?? models[0];
}
