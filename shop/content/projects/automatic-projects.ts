import type { ProjectModel } from '../../projects/project-model.ts';
import type { Rect } from '../geometry/model.ts';
import { layoutSlot, type LayoutSlot } from '../geometry/predefined-layout.ts';
import { allEdges, centerBox, inset } from '../geometry/rect.ts';
import type { CustomerPhoto } from './customer-photos.ts';
import { idOf } from './ids.ts';
import { inRow, photoIn } from './placed-photos.ts';

interface Look {
  readonly font: string;
  readonly fontColor: string;
  readonly frameColor: string;
  readonly backgroundColor: string;
  /** Around the photos of a page and between them. */
  readonly margin: number;
}

export interface Design {
  /** Of the project in the customer's list; no two projects share one. */
  readonly name: string;
  /** On the cover. */
  readonly title: string;
  readonly look: Look;
  /** The year in which the photos were taken. */
  readonly year: number;
}

type Stored = Pick<ProjectModel, 'name' | 'type' | 'productKey' | 'designerMode' | 'resources'>;

/** The shop gives the id and the time when it stores the project. */
export const storedProject = (model: Stored & Readonly<Record<string, unknown>>): ProjectModel => ({
  id: '',
  contentVersion: 0,
  modelVersion: 23,
  selectedAddOns: [],
  warnings: [],
  fileVersions: {},
  customColors: [],
  productDataVersion: 0,
  ...model,
});

export const layoutSettings = ({ title, look }: Design) => ({
  title,
  innerWhitespace: look.margin,
  outerWhitespace: look.margin,
  minImagesPerPage: 1,
  maxImagesPerPage: 3,
  fontName: look.font,
  textColor: look.fontColor,
  borderStyle: { type: 'NONE', width: 0, color: look.frameColor },
  pageStyle: { backgroundColor: look.backgroundColor },
  isCustomStyle: false,
  isCustomColorCombination: false,
});

export function photosIn(
  area: Rect,
  photos: readonly CustomerPhoto[],
  { name, look, year }: Design,
): readonly LayoutSlot[] {
  const frames = inRow(photos, area, look.margin);
  return photos.map((photo, index) =>
    photoIn(idOf(`${name} ${photo}`), photo, year, frames[index] ?? area),
  );
}

interface TextPlace {
  readonly rotation?: number;
  readonly identifier?: string;
  readonly isRaised?: boolean;
}

export function textIn(
  place: string,
  area: Rect,
  { name, title, look }: Design,
  { rotation = 0, identifier, isRaised = false }: TextPlace = {},
): LayoutSlot {
  const resource = {
    id: idOf(`${name} ${place} text`),
    type: 'simpleTextProjectResource',
    mimeType: 'image/png',
    text: title,
    fontName: look.font,
    textColor: look.fontColor,
    rotation,
  };
  return layoutSlot(resource, centerBox(area), {
    id: idOf(`${name} ${place}`),
    addOns: isRaised ? [{ type: 'RaisedPrintAddOn' }] : [],
    ...(identifier && { layoutObjectIdentifier: identifier }),
  });
}

const titleShare = 0.1;
const belowTitle = 10;

/** The title in a band, and the photo as large as the rest allows. */
export function frontCover(
  area: Rect,
  photo: CustomerPhoto,
  design: Design,
  { margin, isRaised = false }: { readonly margin: number; readonly isRaised?: boolean },
): readonly LayoutSlot[] {
  const textHeight = titleShare * area.height;
  const band = textHeight + belowTitle;
  const rest = inset({ ...area, height: area.height - band }, allEdges(margin));
  const [frame = rest] = inRow([photo], rest, 0);
  const title = inset(
    { ...area, y: frame.y, height: textHeight },
    { ...allEdges(0), left: margin, right: margin },
  );
  return [
    photoIn(idOf(`${design.name} cover`), photo, design.year, { ...frame, y: frame.y + band }),
    textIn('title', title, design, { isRaised }),
  ];
}
