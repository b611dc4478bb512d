import { provideHttpClient } from '@angular/common/http';
import { TestBed } from '@angular/core/testing';
import type { NodeCommon, TextNode } from '@/canvas/document/manual-mode-node';
import { pageAndAreaOf } from '@/canvas/document/page-nodes';
import { boxAround } from '@/canvas/tools/transform/placement';
import type { CenterRect } from '@/core/geometry/geometry';
import { centerRectToXywhRect } from '@/core/geometry/rectangles';
import { Degree, type MM } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import { FontLoadingService } from '@/resources/fonts/font-loading-service';
import { placedAt } from '../document/node-changes';
import { at, newDocument, newNode, photoNode, textNode } from '../testing/documents';
import { book, poster } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { TextBoxes } from './text-boxes';
import { roomAround, roomsForNewText } from './text-room';

const line = (fontSize: number, align: string) =>
  `<p style="font: ${fontSize}px/1.2 lv-Roboto; text-align: ${align}">Sommer</p>`;

const LOCKED = { movable: true, rotatable: true, scalable: false, deletable: true };

interface How {
  readonly align?: 'left' | 'center' | 'right';
  readonly type?: 'spine-text';
  /** Another thing on the page. */
  readonly photo?: CenterRect<MM>;
}

/** Where the box of a line lies when its letters have grown from 20 to 90 pixels. */
async function grown(common: Partial<NodeCommon>, { align = 'left', type, photo }: How = {}) {
  const data = { content: line(20, align), addons: [] };
  const text: TextNode = type
    ? newNode('text', { ...data, type }, common)
    : newNode('text', { ...data, type: 'rich-text-resource' }, common);
  const photos = photo ? [photoNode('photo', 'lake', { position: photo })] : [];
  openDocument(newDocument(book, [[...photos, text]]), [provideHttpClient()]);
  TestBed.inject(FontLoadingService).registerShippedFamilies();
  const after = await TestBed.inject(TextBoxes).withContent(text, line(90, align));
  const { x, y, width, height } = centerRectToXywhRect(boxAround(after.common));
  return [x, y, x + width, y + height].map(Math.round);
}

const SMALL = at(80, 40, 40, 20);

it.each([
  { what: 'begins where it began', common: { position: SMALL }, place: [60, 30, 177, 68] },
  {
    what: 'keeps the middle of centred lines',
    common: { position: SMALL },
    align: 'center',
    place: [22, 30, 139, 68],
  },
  {
    what: 'ends where it ended',
    common: { position: at(140, 40, 40, 20) },
    align: 'right',
    place: [43, 30, 160, 68],
  },
  {
    what: 'comes over no fold',
    common: { position: at(170, 40, 40, 20) },
    place: [77, 30, 194, 68],
  },
  {
    what: 'stays on its page',
    common: { position: at(80, 180, 40, 20) },
    place: [60, 156, 177, 194],
  },
  {
    what: 'stays below the photo over it',
    common: { position: at(80, 180, 40, 20) },
    photo: at(80, 120, 40, 90),
    place: [60, 168, 177, 194],
  },
  {
    what: 'grows away from the photo below it',
    common: { position: at(80, 40, 40, 20) },
    photo: at(80, 100, 40, 90),
    place: [60, 14, 177, 52],
  },
  {
    what: 'grows away from the photo beside it',
    common: { position: SMALL },
    photo: at(130, 40, 40, 90),
    place: [6, 30, 107, 68],
  },
  {
    what: 'grows over the photo on which it lies',
    common: { position: SMALL },
    photo: at(90, 40, 60, 60),
    place: [60, 30, 177, 68],
  },
  {
    what: 'becomes higher when it is as wide as its page',
    common: { position: at(100.1, 40, 190.1, 20) },
    place: [5, 30, 195, 68],
  },
  {
    what: 'grows along its lines when it is turned',
    common: { position: SMALL, rotation: Degree(90) },
    place: [52, 20, 90, 137],
  },
  {
    what: 'stays as it is where customers may not resize it',
    common: { position: SMALL, modificationFlags: LOCKED },
    place: [60, 30, 100, 50],
  },
  {
    what: 'stays as it is on the spine',
    common: { position: SMALL },
    type: 'spine-text',
    place: [60, 30, 100, 50],
  },
] as const)('a box that grows with its text $what', async ({ common, place, ...how }) => {
  expect(await grown(common, how)).toEqual(place);
});

it('a greeting has the half of a postcard beside the address, and grows only there', () => {
  const shown = pageAndAreaOf(newDocument(poster).nodes, 'page-0');
  assertDefined(shown);
  const { page, userEditableArea } = shown;
  const contentArea = { ...page.custom.contentArea, contentLayout: 'postcard-back' };
  const custom = { ...page.custom, contentArea, foregroundResources: ['lines'] };
  const back = { page: { ...page, custom }, userEditableArea };
  const text = placedAt(textNode('text', ''), SMALL);
  const rooms = [...roomsForNewText(text, back), roomAround(text, back, [])];
  expect(rooms.map(({ topLeft, bottomRight }) => [topLeft.x, bottomRight.x])).toEqual([
    [6, 94],
    [6, 100],
  ]);
});

it('breaks the lines of a text that is written into the place of a layout', async () => {
  const data = { type: 'rich-text-resource', content: '<p></p>', addons: [] } as const;
  const text = newNode('text', data, { position: SMALL });
  openDocument(newDocument(book, [[text]]), [provideHttpClient()]);
  TestBed.inject(FontLoadingService).registerShippedFamilies();
  const content = line(20, 'left').replace('Sommer', 'Drei Tage am Fjord, und die Sonne schien');
  const { position } = (await TestBed.inject(TextBoxes).withContent(text, content)).common;
  expect(position.width).toBe(SMALL.width);
  expect(position.height).toBeGreaterThan(SMALL.height);
});
