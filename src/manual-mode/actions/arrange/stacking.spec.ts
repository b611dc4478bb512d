import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import { backgroundNode, photoNode, textNode } from '../../testing/documents';
import { bringBackward, bringForward, bringToBack, bringToFront, type Restack } from './stacking';

type Stack = Readonly<Record<string, number>>;

const evenly: Stack = { a: 0, b: 1, c: 2, d: 3 };

function nodesOf(stack: Stack): ManualModeNode[] {
  return Object.entries(stack).map(([id, zIndex], index) =>
    index % 2 === 0 ? photoNode(id, 'lake', { zIndex }) : textNode(id, id, { zIndex }),
  );
}

const zIndexes = (nodes: readonly ManualModeNode[]): Stack =>
  Object.fromEntries(nodes.map(({ id, common }) => [id, common.zIndex]));

it.each<[string, Restack, string, Stack, Stack]>([
  ['one node forward', bringForward, 'a', evenly, { b: 0, a: 1, c: 2, d: 3 }],
  ['several forward as a block', bringForward, 'ca', evenly, { b: 0, d: 1, a: 2, c: 3 }],
  ['the top node forward', bringForward, 'd', evenly, evenly],
  ['forward with gaps', bringForward, 'a', { a: 5, b: 7, c: 20 }, { b: 0, a: 1, c: 2 }],
  ['one node backward', bringBackward, 'd', evenly, { a: 0, b: 1, d: 2, c: 3 }],
  ['the lowest node backward', bringBackward, 'a', evenly, evenly],
  ['one node to the front', bringToFront, 'b', evenly, { b: 4 }],
  ['several to the front', bringToFront, 'cb', evenly, { b: 4, c: 5 }],
  ['one node to the back', bringToBack, 'c', evenly, { c: -1 }],
  ['several to the back', bringToBack, 'db', evenly, { b: -2, d: -1 }],
  ['a node of another page', bringForward, 'x', { a: 5, b: 7 }, {}],
])('brings %s', (_what, restack, ids, before, after) => {
  expect(zIndexes(restack(nodesOf(before), [...ids]))).toEqual(after);
});

it('leaves backgrounds below all others', () => {
  const white = backgroundNode('white', '#ffffff');
  const background = { ...white, common: { ...white.common, zIndex: Number.MIN_SAFE_INTEGER } };
  const children = [background, ...nodesOf(evenly)];
  expect(zIndexes(bringToBack(children, ['c']))).toEqual({ c: -1 });
  expect(zIndexes(bringBackward(children, ['a']))).toEqual(evenly);
});
