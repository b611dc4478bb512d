import { range } from 'es-toolkit';
import { areaChildren, pageAndAreaOf } from '@/canvas/document/page-nodes';
import { assertDefined } from '@/core/util/assertions';
import { placedAt } from '../../document/node-changes';
import { at, gridNode, newDocument, newNode, photoNode, textNode } from '../../testing/documents';
import { book } from '../../testing/hand-made-products';
import { clearPlaceFor, placeNear } from './clear-place';

const text = textNode('new', 'Hallo', { position: at(80, 40, 100, 20) });
const photo = (...place: Parameters<typeof at>) =>
  photoNode('', 'lake', { position: at(...place) });
const sticker = newNode(
  '',
  { type: 'clipart-resource', bundleId: 'star', customColors: [] },
  { position: at(80, 40) },
);
const grid = gridNode('', {
  id: 'month',
  svgTemplateId: '',
  nameTranslationKey: '',
  specialDaysMaxCharsPerLine: 0,
  innerPageLayoutRegionSetId: '',
  svgPosition: { ...at(80, 40), rotation: 0 },
});

it.each([
  { what: 'stays where no photo is', others: [photo(80, 80)], place: [80, 40] },
  { what: 'comes below another text', others: [textNode('', 'a', text.common)], place: [80, 63] },
  { what: 'goes out of the way of a photo', others: [photo(80, 40)], place: [80, 73] },
  { what: 'goes out of the way of a sticker', others: [sticker], place: [80, 73] },
  { what: 'goes out of the way of a month', others: [grid], place: [80, 73] },
  { what: 'is not cut off at the edge', at: at(50, 8, 100, 20), others: [], place: [56, 16] },
  {
    what: 'lies on the other half as on a full one, not against the fold',
    others: [photo(100, 100, 200, 200)],
    place: [280, 40],
  },
  {
    what: 'lies on a photo where there is no room beside it, but never on its edge',
    at: at(80, 25, 100, 20),
    others: [photo(100, 110, 200, 180), photo(300, 100, 200, 200)],
    place: [80, 33],
  },
  {
    what: 'lies half on a photo rather than on a text',
    onCover: true,
    at: at(300, 20, 180, 40),
    others: [textNode('', 'a', { position: at(300, 18, 180, 24) }), photo(300, 115, 80, 170)],
    place: [300, 53],
  },
  {
    what: 'lies on a photo that is a little too narrow, rather than on its upper edge',
    onCover: true,
    at: at(300, 25, 184, 20),
    others: [photo(300, 110, 176, 180)],
    place: [300, 33],
  },
  {
    what: 'finds the room that hundreds of photos leave',
    others: range(400)
      .map((index) => photo(5 + 10 * (index % 40), 5 + 20 * Math.floor(index / 40), 10, 20))
      .filter(({ common: { position } }) => position.centerX < 250 || position.centerY < 100),
    place: [303, 108],
  },
  {
    what: 'stays on the front of a cover',
    onCover: true,
    others: [photo(100, 100, 200, 200), photo(300, 90, 200, 180)],
    place: [256, 40],
  },
])(
  'a new text $what',
  ({ others, place, at: position = text.common.position, onCover = false }) => {
    const content = others.map((node, index) => ({ ...node, id: `${index}` }));
    const { nodes } = newDocument(book, onCover ? [content] : [[], content]);
    const shown = pageAndAreaOf(nodes, onCover ? 'page-0' : 'page-1');
    assertDefined(shown);
    const { x, y } = clearPlaceFor(
      placedAt(text, position),
      shown,
      areaChildren(nodes, shown.userEditableArea.id),
    );
    expect([x, y].map(Math.round)).toEqual(place);
  },
);

it.each([
  { what: 'stays on a photo', wanted: at(100, 60, 100, 20), place: [100, 60] },
  { what: 'goes wholly off it', wanted: at(80, 135, 100, 20), place: [80, 143] },
  { what: 'is not cut off', wanted: at(190, 190, 100, 20), place: [190, 184] },
])('a text that is added at a point $what', ({ wanted, place }) => {
  const { nodes } = newDocument(book, [[], [photo(100, 65, 200, 130)]]);
  const shown = pageAndAreaOf(nodes, 'page-1');
  assertDefined(shown);
  const others = areaChildren(nodes, shown.userEditableArea.id);
  const { x, y } = placeNear(placedAt(text, wanted), shown, others);
  expect([x, y].map(Math.round)).toEqual(place);
});
