import type { ProjectModel } from '../../projects/project-model.ts';
import type { Product } from '../catalogue/model.ts';
import type { ContentLayout } from '../geometry/model.ts';
import type { LayoutSlot } from '../geometry/predefined-layout.ts';
import { allEdges, inset, rect } from '../geometry/rect.ts';
import {
  type Design,
  frontCover,
  layoutSettings,
  photosIn,
  storedProject,
  textIn,
} from './automatic-projects.ts';
import { type CustomerPhoto, customerPhotos, sizeOf } from './customer-photos.ts';
import { idOf } from './ids.ts';
import {
  type FilledPage,
  layoutOf,
  pagedContent,
  type PageSide,
  productOf,
  sidesOf,
} from './pages.ts';

interface BookPlan {
  readonly productKey: string;
  readonly cover: CustomerPhoto;
  readonly photos: readonly CustomerPhoto[];
  /** The option with which the title on the cover is printed. */
  readonly raisedPrint?: string;
}

type PagePhotos = readonly CustomerPhoto[];

const regionSetId = 'page-regions';

/** A book as the automatic mode lays it out: one photo on a page, in the order of their times. */
export function automaticBook(design: Design, plan: BookPlan): ProjectModel {
  const product = productOf(plan.productKey);
  const [variant] = product.productVariants;
  const areas = variant?.contentAreas ?? [];
  const layouts = areas.map(({ contentLayout }) => layoutOf(product, contentLayout));
  const photos = photosByPage(plan.photos);
  return storedProject({
    name: design.name,
    type: 'book',
    productKey: product.key,
    productVariantKey: variant?.key,
    designerMode: 'AUTOMATIC',
    selectedAddOns: plan.raisedPrint ? [{ addOnOptionProductKey: plan.raisedPrint }] : [],
    ...pagedContent(layouts.map(pageFiller(product, design, plan, photos))),
    sections: chapters(photos, design),
    layoutSettings: layoutSettings(design),
    frontCoverResourceIds: [idOf(`${design.name} cover`)],
    backCoverResourceIds: [],
    libraryVisibility: 'SHOW_ALL_IMAGES',
    statistics: {},
  });
}

/** Two upright photos share a page. */
function photosByPage(photos: PagePhotos): readonly PagePhotos[] {
  const isTall = (name: CustomerPhoto) => sizeOf(name).height > sizeOf(name).width;
  return photos.reduce<readonly PagePhotos[]>((pages, name) => {
    const [last, ...more] = pages.at(-1) ?? [];
    const isPair = last && more.length === 0 && isTall(last) && isTall(name);
    return isPair ? [...pages.slice(0, -1), [last, name]] : [...pages, [name]];
  }, []);
}

/** Fills page after page, until no photos are left. */
function pageFiller(
  product: Product,
  design: Design,
  { cover, raisedPrint }: BookPlan,
  photos: readonly PagePhotos[],
) {
  const waiting = [...photos];
  const { margin, backgroundColor } = design.look;
  const slotsOn = ({ type, area }: PageSide): readonly LayoutSlot[] => {
    if (type === 'FrontCover') {
      return frontCover(area, cover, design, { margin, isRaised: raisedPrint !== undefined });
    }
    if (type === 'Spine') return spineTitle(area, design);
    if (type === 'BackCover') return [];
    return photosIn(inset(area, allEdges(margin)), waiting.shift() ?? [], design);
  };
  return (layout: ContentLayout): FilledPage => {
    const sides = sidesOf(product, layout, regionSetId);
    const colors = sides.map(() => backgroundColor);
    return { layout, regionSetId, slots: sides.flatMap(slotsOn), colors };
  };
}

const thinnestSpineWithTitle = 2;
const widestTitle = 5;

function spineTitle({ x, y, width, height }: PageSide['area'], design: Design) {
  if (width < thinnestSpineWithTitle) return [];
  const titleWidth = Math.min(width, widestTitle);
  const area = rect(x + (width - titleWidth) / 2, y, titleWidth, height);
  return [textIn('spine', area, design, { rotation: 270, identifier: 'spine_text' })];
}

/** Photos of one month belong together. */
function chapters(pages: readonly PagePhotos[], { name }: Design) {
  const monthOf = (photo: CustomerPhoto) => customerPhotos[photo].taken.slice(0, 2);
  return [...Map.groupBy(pages.flat(), monthOf)].map(([month, photos]) => ({
    images: photos.map((photo) => idOf(`${name} ${photo}`)),
    selected: true,
    startPage: 1 + pages.findIndex(([first]) => first && monthOf(first) === month),
    statistics: {},
  }));
}
