import { partition } from 'es-toolkit';
import type { ContentBundle } from '../../content-types.ts';
import { picture } from '../art/svg.ts';
import { products } from '../catalogue/catalogue.ts';
import type { CalendariumModel, Product } from '../catalogue/model.ts';
import { regionOf } from '../geometry/content-layout.ts';
import type { ContentLayout, Rect } from '../geometry/model.ts';
import { layoutSlot, predefinedLayout, type LayoutSlot } from '../geometry/predefined-layout.ts';
import { allEdges, inset } from '../geometry/rect.ts';
import { bundle, jsonFile, svgFile } from './bundle.ts';
import { drawSlots } from './layout-drawing.ts';
import { arranged, photoSlots, plainText, textSlot, type TextLook } from './slots.ts';
import { composedSpreads } from './spread-designs.ts';

const gap = 5;
/** White around the photos of a page, measured from the untrimmed edge. */
const margin = 18;

/** Small cards would lose too much to the usual margin. */
const withinMargin = (page: Rect): Rect =>
  inset(page, allEdges(Math.min(margin, page.height * 0.1)));

const titleText: TextLook = { ...plainText, size: 56, align: 'center' };

interface PageDesign {
  readonly name: string;
  readonly contentLayoutIds: readonly [string, ...string[]];
  readonly slots: readonly LayoutSlot[];
  /** Both sides of the spread carry the same design, so that either can be used alone. */
  readonly perSide?: boolean;
}

/** Photos over a line of text. */
function withText(prefix: string, area: Rect): readonly LayoutSlot[] {
  const text = { ...area, y: area.y + area.height * 0.82, height: area.height * 0.18 };
  const photos = { ...area, height: area.height * 0.78 };
  return [...photoSlots(prefix, [photos]), textSlot(`${prefix}-text`, text)];
}

type IdsOf = PageDesign['contentLayoutIds'];
const counts = [1, 2, 3, 4] as const;

function pageDesigns(ids: IdsOf, page: Rect, maxCount = 4): readonly PageDesign[] {
  const area = withinMargin(page);
  return [
    ...counts.slice(0, maxCount).map((count) => ({
      name: `${ids[0]}-${count}`,
      contentLayoutIds: ids,
      slots: photoSlots(`${ids[0]}-${count}`, arranged(area, count, gap)),
    })),
    {
      name: `${ids[0]}-text`,
      contentLayoutIds: ids,
      slots: withText(`${ids[0]}-text`, area),
    },
  ];
}

const sideOf = (page: Rect) => ({ page, area: withinMargin(page) });

function spreadDesigns(ids: IdsOf, layout: ContentLayout): readonly PageDesign[] {
  const [left, right] = [regionOf(layout, 'Left'), regionOf(layout, 'Right')];
  if (!left || !right) return [];
  const onBothSides = pageDesigns(ids, left).map((design) => {
    const mirrored = pageDesigns(ids, right).find((other) => other.name === design.name);
    const again = (mirrored?.slots ?? []).map(({ resource, pageResource }) => ({
      resource: { ...resource, id: `${resource.id}-right` },
      pageResource: {
        ...pageResource,
        id: `${resource.id}-right`,
        resourceId: `${resource.id}-right`,
      },
    }));
    return { ...design, slots: [...design.slots, ...again], perSide: true };
  });
  const composed = composedSpreads(ids[0], sideOf(left), sideOf(right));
  return [...onBothSides, ...composed.map((design) => ({ ...design, contentLayoutIds: ids }))];
}

function coverDesigns(layout: ContentLayout): readonly PageDesign[] {
  const front = regionOf(layout, 'Right') ?? layout.bounds;
  const area = inset(front, allEdges(margin + 6));
  const photo = { ...area, height: area.height * 0.74 };
  const title = { ...area, y: area.y + area.height * 0.8, height: area.height * 0.14 };
  const id = `${layout.id}-framed`;
  return [
    {
      name: id,
      contentLayoutIds: [layout.id],
      slots: [...photoSlots(id, [photo]), textSlot(`${id}-title`, title, titleText)],
    },
  ];
}

function bookDesigns({ contentLayouts }: Product): readonly PageDesign[] {
  const find = (id: string) => contentLayouts.find((layout) => layout.id === id);
  const [first, spread, last] = [find('page-first'), find('page'), find('page-last')];
  const covers = contentLayouts.filter((layout) => layout.contentLayoutType === 'COVER');
  const spreadIds: IdsOf = first ? ['page'] : ['page', 'page-last'];
  return [
    ...covers.flatMap(coverDesigns),
    ...(spread ? spreadDesigns(spreadIds, spread) : []),
    ...(first && last ? pageDesigns(['page-first', 'page-last'], first.bounds, 2) : []),
  ];
}

/** The month's grid belongs to the design: its photos fill just what that grid leaves free. */
function gridSlot(id: string, model: CalendariumModel): LayoutSlot {
  const { centerX, centerY, width, height } = model.svgPosition;
  const resource = {
    id,
    type: 'calendariumProjectResource',
    mimeType: 'image/png',
    url: '',
    calendariumModelId: model.id,
    specialDaysMaxCharsPerLine: model.specialDaysMaxCharsPerLine,
    calendariumSettings: {
      fontColor: '#22282b',
      backgroundColor: '#ffffff',
      weekendColor: '#c4553a',
      holidayColor: '#c4553a',
      personalDayColor: '#1d5b52',
    },
  };
  return layoutSlot(resource, { centerX, centerY, width, height });
}

function calendarDesigns({ calendariums, layoutRegions }: Product): readonly PageDesign[] {
  return calendariums.flatMap((model) => {
    const region = layoutRegions.find(
      ({ id }) => id === `photos-${model.innerPageLayoutRegionSetId}`,
    );
    if (!region) return [];
    const area = inset({ x: 0, y: 0, width: region.width, height: region.height }, region.bleed);
    return ([1, 3] as const).map((count): PageDesign => {
      const name = `month-${model.id}-${count}`;
      const photos = photoSlots(name, arranged(area, count, gap));
      return {
        name,
        contentLayoutIds: ['calendar-page'],
        slots: [...photos, gridSlot(`${name}-grid`, model)],
      };
    });
  });
}

/** The right half belongs to the address. */
function messageDesigns({ id, bounds }: ContentLayout): readonly PageDesign[] {
  const area = withinMargin({ ...bounds, width: bounds.width / 2 });
  const [message, photo] = [`${id}-message`, `${id}-photo`];
  return [
    { name: message, contentLayoutIds: [id], slots: [textSlot(`${message}-text`, area)] },
    { name: photo, contentLayoutIds: [id], slots: photoOverMessage(photo, area) },
  ];
}

function photoOverMessage(prefix: string, area: Rect): readonly LayoutSlot[] {
  const half = (area.height - gap) / 2;
  return [
    ...photoSlots(prefix, [{ ...area, height: half }]),
    textSlot(`${prefix}-text`, { ...area, y: area.y + half + gap, height: half }),
  ];
}

function singlePageDesigns({ contentLayouts }: Product): readonly PageDesign[] {
  const [addressed, [first, ...others]] = partition(
    contentLayouts,
    (layout) => layout.foregroundPageElements.length > 0,
  );
  if (!first) return [];
  const ids: IdsOf = [first.id, ...others.map((layout) => layout.id)];
  return [...pageDesigns(ids, first.bounds), ...addressed.flatMap(messageDesigns)];
}

function designsOf(product: Product): readonly PageDesign[] {
  if (product.type === 'book') return bookDesigns(product);
  if (product.type === 'calendar') return calendarDesigns(product);
  return singlePageDesigns(product);
}

function layoutBundle(product: Product, design: PageDesign, index: number): ContentBundle {
  const id = `layout-${product.key}-${design.name}`;
  const page = product.contentLayouts.find(({ id: layoutId }) =>
    design.contentLayoutIds.includes(layoutId),
  );
  const { width, height } = page?.bounds ?? { width: 1, height: 1 };
  const preview = picture(
    width,
    height,
    `<rect width="${width}" height="${height}" fill="#fff"/>${drawSlots(design.slots)}`,
  );
  const layout = {
    ...predefinedLayout(id, product.key, design.contentLayoutIds, design.slots),
    singlePageLayout: design.perSide ?? false,
  };
  return bundle({
    type: 'Layout',
    id,
    order: index,
    mandatory: true,
    productKeyGlobs: [product.key],
    files: [
      svgFile(`${id}-preview`, 'LayoutPreviewImage', preview),
      jsonFile(`${id}-design`, 'LayoutJSON', layout),
    ],
  });
}

export function layoutBundles(): readonly ContentBundle[] {
  return products
    .filter(
      (product) => product.status === 'Active' && product.allowedFeatures.includes('PAGE_LAYOUT'),
    )
    .flatMap((product) =>
      designsOf(product).map((design, index) => layoutBundle(product, design, index)),
    );
}
