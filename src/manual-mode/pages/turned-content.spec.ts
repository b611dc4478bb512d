import { TestBed } from '@angular/core/testing';
import { range, sortBy } from 'es-toolkit';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { isPhotoNode } from '@/canvas/document/node-kinds';
import { pageAndAreaOf } from '@/canvas/document/page-nodes';
import { boxAround, cornersAround, overlap } from '@/canvas/tools/transform/placement';
import { centerRectToCornerRect, rectContains } from '@/core/geometry/rectangles';
import { Degree } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import { placedAt } from '../document/node-changes';
import { at, newDocument, photoNode, textNode } from '../testing/documents';
import { poster } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { TurnedContent } from './turned-content';

const PAGE = at(150, 100, 300, 200);

/** On a wide page that becomes an upright one. */
async function turned(contents: readonly ManualModeNode[]): Promise<readonly ManualModeNode[]> {
  const document = newDocument(poster, [contents]);
  openDocument(document);
  const shown = pageAndAreaOf(document.nodes, 'page-0');
  assertDefined(shown);
  const area = placedAt(shown.userEditableArea, PAGE);
  return TestBed.inject(TurnedContent).onPage(contents, area, Degree(-90));
}

const isOffPage = ({ common }: ManualModeNode): boolean =>
  !rectContains(centerRectToCornerRect(PAGE), cornersAround(common));

function isOverNext(node: ManualModeNode, index: number, all: readonly ManualModeNode[]): boolean {
  return all.slice(index + 1).some(({ common }) => overlap(node.common, common));
}

/** Where its middle is on the upright page, as customers see it. */
function seenAt({ common: { position } }: ManualModeNode): number[] {
  return [200 - position.centerY, position.centerX].map(Math.round);
}

it.each([
  {
    what: 'photos in rows get new rows, in the same order',
    places: range(6).map((index) => at(55 + 95 * (index % 3), index < 3 ? 55 : 145, 80, 54)),
    scale: 1,
    order: ['0', '1', '2', '3', '4', '5'],
  },
  {
    what: 'a large photo keeps the small ones beside it',
    places: [at(80, 100, 120, 180), at(215, 53, 130, 86), at(215, 147, 130, 86)],
    scale: 0.69,
    order: ['1', '0', '2'],
  },
  {
    what: 'a few photos in a corner stay as large as they are',
    places: [at(40, 30, 60, 40), at(40, 75, 60, 40)],
    scale: 1,
    order: ['0', '1'],
  },
])('on a turned page, $what', async ({ places, scale, order }) => {
  const photos = places.map((position, index) => photoNode(`${index}`, 'lake', { position }));
  const nodes = await turned(photos);
  const sizeOf = ({ common }: ManualModeNode) => [common.position.width, common.position.height];
  const inOrder = sortBy(photos, ['id']).map((photo) => sizeOf(photo).map((side) => side * scale));
  expect(sortBy(nodes, ['id']).map(sizeOf)).toEqual(
    inOrder.map((sides) => sides.map((side) => expect.closeTo(side, 0))),
  );
  expect(new Set(nodes.map(({ common }) => common.rotation))).toEqual(new Set([-90]));
  const rows = sortBy(nodes, [(node) => seenAt(node)[1], (node) => seenAt(node)[0]]);
  expect(rows.map(({ id }) => id)).toEqual(order);
  expect(nodes.filter(isOffPage)).toEqual([]);
  expect(nodes.filter(isOverNext)).toEqual([]);
});

it('a headline stays above the photos of a turned page', async () => {
  const photos = [75, 225].map((x) =>
    photoNode(`${x}`, 'lake', { position: at(x, 120, 130, 140) }),
  );
  const headline = textNode('headline', 'Sommer', { position: at(150, 25, 120, 20) });
  const nodes = await turned([...photos, headline]);
  const [title] = sortBy(nodes, [(node) => seenAt(node)[1]]);
  expect(title?.id).toBe('headline');
  expect(nodes.filter(isOverNext)).toEqual([]);
});

it('texts beside a large photo come above it, where they leave it its size', async () => {
  const photo = photoNode('photo', 'lake', { position: at(205, 100, 170, 180) });
  const title = textNode('title', 'Sommer', { position: at(55, 70, 90, 30) });
  const subtitle = textNode('subtitle', 'am See', { position: at(55, 110, 90, 20) });
  const nodes = await turned([photo, title, subtitle]);
  const inOrder = sortBy(nodes, [(node) => seenAt(node)[1]]);
  expect(inOrder.map(({ id }) => id)).toEqual(['title', 'subtitle', 'photo']);
  expect(inOrder[2]?.common.position.width).toBeGreaterThan(150);
  expect([nodes.filter(isOffPage), nodes.filter(isOverNext)]).toEqual([[], []]);
});

it.each([
  { what: 'stay as large as they are', height: 90, width: 130 },
  { what: 'become smaller', height: 150, width: 90 },
])('captions stay below their photos, which $what', async ({ height, width }) => {
  const contents = [80, 220].flatMap((x) => [
    photoNode(`photo ${x}`, 'lake', { position: at(x, 10 + height / 2, 130, height) }),
    textNode(`caption ${x}`, 'Am See', { position: at(x, 22 + height, 120, 15) }),
  ]);
  const nodes = await turned(contents);
  expect([nodes.filter(isOffPage), nodes.filter(isOverNext)]).toEqual([[], []]);
  for (const x of [80, 220]) {
    const [photo, caption] = ['photo', 'caption'].map((kind) =>
      nodes.find(({ id }) => id === `${kind} ${x}`),
    );
    assertDefined(photo);
    assertDefined(caption);
    expect(photo.common.position.width).toBeGreaterThan(width - 1);
    expect(seenAt(caption)[0]).toBe(seenAt(photo)[0]);
    const way = caption.common.position.centerX - photo.common.position.centerX;
    expect(way).toBeLessThan(
      (photo.common.position.height + caption.common.position.height) / 2 + 8,
    );
    expect(way).toBeGreaterThan(0);
  }
});

it('photos of a row get new rows, too, where only one of them has a caption', async () => {
  const photos = [80, 220].map((x) => photoNode(`${x}`, 'lake', { position: at(x, 90, 130, 150) }));
  const nodes = await turned([
    ...photos,
    textNode('text', 'Am See', { position: at(80, 174, 120, 12) }),
  ]);
  const widths = nodes.filter(isPhotoNode).map(({ common }) => common.position.width);
  expect(Math.min(...widths)).toBeGreaterThan(100);
  expect([nodes.filter(isOffPage), nodes.filter(isOverNext)]).toEqual([[], []]);
});

it('the places of a layout without photos go on filling a turned page', async () => {
  const frames = [at(75, 100, 130, 180), at(225, 100, 130, 180)];
  const nodes = await turned(
    frames.map((position, index) => photoNode(`${index}`, undefined, { position })),
  );
  expect(nodes.map(({ common }) => boxAround(common))).toEqual(frames);
});
