import type { ManualModeNode, NodeCommon, NodeData } from '@/canvas/document/manual-mode-node';
import { pageNodeById } from '@/canvas/document/page-nodes';
import type { CenterRect } from '@/core/geometry/geometry';
import { Degree, MM } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import { DEFAULT_CALENDAR_COLORS } from '@/model/calendar-tables';
import { noBorder } from '@/model/image-placement';
import { type CalendariumModel, PAGE_REGIONS } from '@/products/catalogue/page-geometry';
import type { ProductData } from '@/products/catalogue/product-data';
import { calendariumDataOf } from '../document/mapping/calendarium-node-mappers';
import { ABOVE_ALL, IDENTITY_TRANSFORM, UNCHANGEABLE } from '../document/mapping/placement-mapping';
import { defaultManualModeMetadata } from '../document/metadata';
import type { ManualModeData } from '../document/state';
import { book, poster } from './hand-made-products';

export const at = (centerX: number, centerY: number, width = 60, height = 40): CenterRect<MM> => ({
  centerX: MM(centerX),
  centerY: MM(centerY),
  width: MM(width),
  height: MM(height),
});

export const UNMOVED = IDENTITY_TRANSFORM;

export function newNode<Data extends NodeData>(
  id: string,
  custom: Data,
  common: Partial<NodeCommon> = {},
): ManualModeNode<Data> {
  const modificationFlags = { movable: true, rotatable: true, scalable: true, deletable: true };
  return {
    id,
    common: {
      position: at(100, 100),
      rotation: Degree(0),
      modificationFlags,
      zIndex: 0,
      selectable: true,
      ...common,
    },
    custom,
  };
}

/** An empty frame where no photo is given. */
export function photoNode(id: string, resourceId?: string, common?: Partial<NodeCommon>) {
  return newNode(
    id,
    {
      type: 'photo-resource',
      borderStyle: noBorder,
      projectPageResource: {
        resourceId,
        isSelected: true,
        imageStyle: { filters: [] },
        imageTransform: UNMOVED,
        addOns: [],
      },
      opacity: 1,
      wasSinglePageImageInAutomaticMode: false,
      wasDoublePageImageInAutomaticMode: false,
    },
    common,
  );
}

export function textNode(
  id: string,
  text: string,
  common?: Partial<NodeCommon>,
  addons: readonly string[] = [],
) {
  return newNode(id, { type: 'rich-text-resource', content: `<p>${text}</p>`, addons }, common);
}

/** One of the grids of the calendar. */
export function gridNode(id: string, model: CalendariumModel) {
  const { rotation, ...position } = model.svgPosition;
  return newNode(
    id,
    {
      type: 'calendarium-resource',
      calendariumSettings: DEFAULT_CALENDAR_COLORS,
      calendariumData: calendariumDataOf(model),
    },
    {
      position,
      rotation: Degree(rotation),
      modificationFlags: UNCHANGEABLE,
      zIndex: ABOVE_ALL,
      selectable: false,
    },
  );
}

export function backgroundNode(id: string, color: string) {
  return newNode(id, { type: 'background-color-resource', color, position: 'Full', opacity: 1 });
}

/** The pages of a product, called "page-0" and so on, with what lies on each. */
export function newDocument(
  product: ProductData,
  contents: readonly (readonly ManualModeNode[])[] = [],
): ManualModeData {
  const pages = product.contentAreas.map((_, index) => `page-${index}`);
  const nodes = pages.flatMap((id, index) => newPage(id, product, index, contents[index] ?? []));
  return {
    nodes: new Map(nodes.map((node) => [node.id, node])),
    pluginData: {},
    app: {
      selectedPage: 'page-0',
      pages,
      metadata: { ...defaultManualModeMetadata, id: 'project', productKey: product.key },
    },
  };
}

function newPage(
  id: string,
  { contentAreas, contentLayouts }: ProductData,
  index: number,
  content: readonly ManualModeNode[],
): ManualModeNode[] {
  const contentArea = contentAreas[index];
  const layout = contentLayouts.find((each) => each.id === contentArea?.contentLayout);
  const designRegion = layout?.designRegions[0];
  assertDefined(contentArea);
  assertDefined(designRegion);
  const { width, height } = designRegion.region;
  const common = {
    position: at(width / 2, height / 2, width, height),
    modificationFlags: { movable: false, rotatable: false, scalable: false, deletable: false },
    selectable: false,
  };
  const area = newNode(
    `${id}-area`,
    { type: 'user-editable-area', designRegion, resources: content.map((node) => node.id) },
    common,
  );
  const page = newNode(
    id,
    {
      type: 'page',
      contentArea,
      fallbackPageLabels: {},
      backgroundResources: [],
      foregroundResources: [],
      userEditableArea: area.id,
      layoutRegionSetId: PAGE_REGIONS,
    },
    common,
  );
  return [page, area, ...content];
}

/** The document of a project that offers only these. */
export function withFeatures(
  document: ManualModeData,
  ...enabledFeatures: readonly string[]
): ManualModeData {
  const metadata = { ...document.app.metadata, enabledFeatures };
  return { ...document, app: { ...document.app, metadata } };
}

/** Its page has the lines of a postcard for the address. */
export function withAddress({ nodes, ...data }: ManualModeData, pageId: string): ManualModeData {
  const page = pageNodeById(nodes, pageId);
  assertDefined(page);
  const contentArea = { ...page.custom.contentArea, contentLayout: 'postcard-back' };
  const custom = { ...page.custom, contentArea, foregroundResources: ['lines'] };
  return { ...data, nodes: new Map([...nodes, [pageId, { ...page, custom }]]) };
}

/** A title on the cover, a spread with a photo on each page, and one with an empty frame. */
export const bookDocument = newDocument(book, [
  [backgroundNode('cover-colour', '#204060'), textNode('title', 'Sommer am See')],
  [
    photoNode('left-photo', 'lake', { position: at(100, 100) }),
    photoNode('right-photo', 'boat', { position: at(300, 100) }),
  ],
  [photoNode('frame', undefined, { position: at(100, 100) })],
]);

/** A photo with a text below it on white. */
export const posterDocument = newDocument(poster, [
  [
    backgroundNode('white', '#ffffff'),
    photoNode('photo', 'lake', { position: at(100, 80, 120, 90) }),
    textNode('text', 'Zuhause', { position: at(100, 160, 120, 20) }),
  ],
]);
