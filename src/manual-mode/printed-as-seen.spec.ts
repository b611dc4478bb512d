import type { ManualModeNode, NodeCommon, PhotoData } from '@/canvas/document/manual-mode-node';
import { get2dContext } from '@/core/dom/canvas';
import { scaleSize } from '@/core/geometry/geometry';
import { Degree } from '@/core/geometry/units';
import { BorderType } from '@/model/image-placement';
import type { ImageFilter } from '@/model/project/image-filter';
import type { ProductData } from '@/products/catalogue/product-data';
import {
  at,
  backgroundNode,
  gridNode,
  newDocument,
  newNode,
  photoNode,
  textNode,
  UNMOVED,
} from './testing/documents';
import { calendar, PAGE_SIZE, poster } from './testing/hand-made-products';
import { openWithPictures, orderDocument } from './testing/ordered-document';
import { printedPage } from './testing/printed-page';
import { seenPage } from './testing/seen-page';

const PAGE = { width: PAGE_SIZE, height: PAGE_SIZE };
const PIXELS_PER_MM = 4;

/** Turned by so many degrees. */
const turned = (angle: number, ...place: Parameters<typeof at>): Partial<NodeCommon> => ({
  rotation: Degree(angle),
  position: at(...place),
});
const everywhere = turned(0, 100, 100, 200, 200);

const photo = (id: string, common: Partial<NodeCommon>, look: Partial<PhotoData>) => {
  const node = photoNode(id, 'lake', common);
  return { ...node, custom: { ...node.custom, ...look } };
};
const cut = (imageTransform: Partial<typeof UNMOVED>, ...filters: readonly ImageFilter[]) => ({
  projectPageResource: {
    ...photoNode('', 'lake').custom.projectPageResource,
    imageTransform: { ...UNMOVED, ...imageTransform },
    imageStyle: { filters },
  },
});
const simpleBorder = { type: BorderType.SIMPLE, width: 4, color: '#ffffff' } as const;
const leafBorder = {
  type: BorderType.COMPLEX,
  width: 0,
  color: '',
  borderBundleId: 'leaf',
} as const;
const redder: ImageFilter = {
  type: 'ColorMatrix',
  matrix: [
    [0.5, 0, 0.5, 0.2],
    [0, 1, 0, 0.1],
    [0, 0, 0.6, 0],
  ],
};

/** Its first letters reach out of the box above and on the left. */
const script = (id: string, text: string, common: Partial<NodeCommon>) => {
  const style = 'font-family: lv-GreatVibes; font-size: 70px; line-height: 1; color: #204060';
  return textNode(id, `<span style="${style}">${text}</span>`, common);
};

const background = backgroundNode('colour', '#ddeeff');
const paper = {
  type: 'background-image-resource',
  bundleId: 'paper',
  position: 'Full',
  opacity: 0.6,
  transformation: { ...UNMOVED, scaleX: 1.5, scaleY: 1.5, offsetX: 20, offsetY: -10 },
} as const;
const flag = { type: 'clipart-resource', bundleId: 'flag', customColors: ['#ff8800'] } as const;

const designedMonth = {
  type: 'calendarium-v2',
  calendariumBundleId: 'month',
  userSpecifiedSettings: [],
} as const;
const drawnMonths = calendar.calendariums.map((model, index) => {
  const place = turned(-15 + 90 * index, 50 + 100 * index, 140, 80, 40);
  return newNode(model.id, gridNode(model.id, model).custom, place);
});

type Design = readonly [name: string, product: ProductData, nodes: readonly ManualModeNode[]];

/** What lies further back comes first. */
const pages: readonly Design[] = [
  [
    'photos, borders, cliparts and backgrounds',
    poster,
    [
      { ...background, common: { ...background.common, ...everywhere } },
      newNode('paper', paper, everywhere),
      photo('plain', turned(25, 60, 60, 80, 50), { borderStyle: simpleBorder, opacity: 0.7 }),
      photo('leaf', turned(-40, 150, 60, 70, 50), { borderStyle: leafBorder }),
      photo(
        'cut',
        turned(100, 60, 150, 60, 80),
        cut({ rotation: 20, scaleX: -2, scaleY: 2, offsetX: 10, offsetY: 5 }, redder),
      ),
      newNode('flag', flag, turned(200, 140, 150, 60, 40)),
    ],
  ],
  [
    'texts whose letters reach out of their boxes',
    poster,
    [
      script('upright', 'juhu', turned(0, 50, 50, 70, 30)),
      script('turned', 'Josefine', turned(30, 150, 50, 80, 30)),
      script('upside down', 'jung', turned(200, 50, 150, 80, 30)),
      script('cut off below', 'Früh im Jahr', turned(90, 150, 140, 60, 30)),
    ],
  ],
  [
    'months at an angle, and what lies on them',
    calendar,
    [
      photo('behind', everywhere, { position: 'Full' }),
      newNode('designed', designedMonth, turned(30, 100, 60, 80, 40)),
      ...drawnMonths,
      photo('on the month', turned(0, 100, 60, 30, 20), {}),
      newNode('flag', flag, turned(0, 108, 64, 20, 14)),
    ],
  ],
];

it.each(pages)('%s are printed as they are seen', async (_, product, nodes) => {
  const { app, ...document } = newDocument(product, [nodes]);
  const calendarium = { startDate: '2027-01-01', holidays: [], personalDays: [] };
  const metadata = { ...app.metadata, featureData: { calendarium } };
  openWithPictures({ ...document, app: { ...app, metadata } });
  const seen = await seenPage(0, scaleSize(PAGE, PIXELS_PER_MM));
  const printed = await printedPage(await orderDocument(product), 0, PAGE, PIXELS_PER_MM);
  expect(differingPlaces(seen, printed)).toEqual([]);
});

/** Two pictures of the same letters are smoothed in different ways, which nobody sees from afar. */
const CELL = 2;
const TOLERANCE = 30;

/** In millimetres from the left and from the top. */
function differingPlaces(seen: CanvasImageSource, printed: CanvasImageSource): readonly string[] {
  const cells = PAGE_SIZE / CELL;
  const after = colorsOfCells(printed);
  const places = Array.from(colorsOfCells(seen), (value, index) => {
    const cell = Math.floor(index / 4);
    const isSame = Math.abs(value - (after[index] ?? 0)) <= TOLERANCE;
    return isSame ? [] : `${(cell % cells) * CELL}, ${Math.floor(cell / cells) * CELL}`;
  });
  return [...new Set(places.flat())];
}

function colorsOfCells(picture: CanvasImageSource): Uint8ClampedArray {
  const { width, height } = scaleSize(PAGE, 1 / CELL);
  const canvas = Object.assign(document.createElement('canvas'), { width, height });
  const context = get2dContext(canvas);
  context.imageSmoothingQuality = 'high';
  context.drawImage(picture, 0, 0, width, height);
  return context.getImageData(0, 0, width, height).data;
}
