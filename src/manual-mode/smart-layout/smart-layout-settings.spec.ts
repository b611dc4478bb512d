import type { ManualModeNode, PhotoData } from '@/canvas/document/manual-mode-node';
import { at, newDocument, photoNode, textNode } from '../testing/documents';
import { book } from '../testing/hand-made-products';
import { canLayOutConvertedSide, initializeSmartLayoutPageSettings } from './smart-layout-settings';

const photoAt = (x: number, more: Partial<PhotoData> = {}) => {
  const node = photoNode(`photo-${x}`, 'lake', { position: at(x, 100) });
  return { ...node, custom: { ...node.custom, ...more } };
};

it.each<[string, ManualModeNode[], string[]]>([
  ['photos only', [photoAt(100), photoAt(300)], ['Left', 'Right']],
  ['a text on the right', [photoAt(100), textNode('a', 'See', { position: at(300, 9) })], ['Left']],
  [
    'a photo that fills the left',
    [photoAt(100, { wasSinglePageImageInAutomaticMode: true })],
    ['Right'],
  ],
  ['a photo across both', [photoAt(200, { wasDoublePageImageInAutomaticMode: true })], []],
])('a converted spread with %s lays out the sides %s', (_case, content, expected) => {
  const { nodes, app } = newDocument(book, [[], content]);
  const settings = initializeSmartLayoutPageSettings(
    app.pages,
    nodes,
    book,
    canLayOutConvertedSide(nodes),
  );
  const enabled = settings['page-1']?.filter((setting) => setting.enabled);
  expect(enabled?.map((setting) => setting.regionDistinctionType)).toEqual(expected);
  expect(settings['page-0']).toEqual([]);
});
