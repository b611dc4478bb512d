import { TestBed } from '@angular/core/testing';
import { isUserEditableAreaNode } from '@/canvas/document/node-kinds';
import { MOVE_PAGE } from '@/products/features/feature-names';
import type { DndOverEvent } from '@/ui/drag-drop/dnd-event';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModePageQuery } from '../document/page-query';
import { newDocument } from '../testing/documents';
import { book } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { withoutShop } from '../testing/without-shop';
import { PageMoves } from './page-moves';

const REGIONS = ['page-first', 'page', 'page', 'page-last'];

/** Four pages, called after their places, of which the two in the middle can be moved. */
function openBook(): PageMoves {
  const [, page] = book.contentAreas;
  const { nodes, app, ...rest } = newDocument({ ...book, contentAreas: Array(4).fill(page) });
  const inRegions = [...nodes].map(([id, node]) => {
    if (!isUserEditableAreaNode(node)) return [id, node] as const;
    const region = REGIONS[Number(id.split('-')[1])] ?? '';
    const designRegion = { ...node.custom.designRegion, id: region };
    return [id, { ...node, custom: { ...node.custom, designRegion } }] as const;
  });
  const metadata = { ...app.metadata, enabledFeatures: [MOVE_PAGE] };
  openDocument({ ...rest, nodes: new Map(inRegions), app: { ...app, metadata } }, [
    PageMoves,
    ...withoutShop,
  ]);
  return TestBed.inject(PageMoves);
}

async function order(): Promise<string> {
  await TestBed.inject(UserActionRunner).acquireIdlePromise();
  const { pages } = TestBed.inject(ManualModePageQuery);
  return pages()
    .map((id) => id.replace('page-', ''))
    .join('');
}

function dragOver(moves: PageMoves, source: string, target: string) {
  const event = {
    getData: () => ({ type: 'pageDndData', data: `page-${source}` }),
    setDropEffect: vi.fn(),
    preventDefault: vi.fn(),
  };
  moves.dragged.set(`page-${source}`);
  moves.over(event as unknown as DndOverEvent, `page-${target}`);
  moves.drop();
  return event.preventDefault.mock.calls.length > 0;
}

it.each([
  ['2', '0', true, '0213'],
  ['1', '2', true, '0213'],
  ['1', '3', false, '0123'],
  ['1', '1', false, '0123'],
])('page %s dropped on page %s is accepted: %s', async (source, target, isAccepted, after) => {
  const moves = openBook();
  expect(dragOver(moves, source, target)).toBe(isAccepted);
  expect(await order()).toBe(after);
});

it.each<[string, -1 | 1, string]>([
  ['page-2', -1, '0213'],
  ['page-1', 1, '0213'],
  ['page-1', -1, '0123'],
  ['page-2', 1, '0123'],
  ['page-0', 1, '0123'],
])('the keys move %s by %i only where it may lie', async (page, step, after) => {
  openBook().moveByKey(new Event('keydown'), page, step);
  expect(await order()).toBe(after);
});
