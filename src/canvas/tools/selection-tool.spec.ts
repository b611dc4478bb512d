import { signal } from '@angular/core';
import { sampleColor, samplePage } from '../testing/sample-page';
import { ShownScene } from '../testing/shown-scene';
import { type NodeClick, type SelectionChange, selectionTool } from './selection-tool';

const LEFT = [20, 40] as const;
const LOCKED = [60, 40] as const;
const BESIDE_SMALL = [45, 20] as const;
const BETWEEN_SMALL = [45, 24] as const;
const BESIDE_ON_LEFT = [30, 62] as const;
const NEAR_SMALL = [38, 20] as const;
const EMPTY = [5, 5] as const;

const page = samplePage(
  sampleColor('left', [0, 0, 30, 60], 'red'),
  sampleColor('locked', [40, 0, 30, 60], 'blue', { selectable: false }),
  sampleColor('small', [32, 0, 6, 6], 'green', { zIndex: 1 }),
  sampleColor('farther', [32, 24, 6, 6], 'green', { zIndex: 1 }),
  sampleColor('on left', [10, 50, 6, 6], 'green', { zIndex: 1 }),
);

const only = (...selectedNodes: string[]): SelectionChange => ({ type: 'set', selectedNodes });
const toggled: SelectionChange = { type: 'toggle', nodeId: 'left' };

describe('selectionTool', () => {
  it.each([
    { what: 'selects a node', at: LEFT, changes: [only('left')] },
    {
      what: 'adds or removes one with shift',
      at: LEFT,
      how: { shiftKey: true },
      changes: [toggled],
    },
    { what: 'and with control', at: LEFT, how: { ctrlKey: true }, changes: [toggled] },
    {
      what: 'lets the node of a context menu lead the selection that it belongs to',
      at: LEFT,
      how: { button: 2 },
      selected: ['a', 'left', 'b'],
      changes: [only('left', 'a', 'b')],
    },
    {
      what: 'selects another for the menu',
      at: LEFT,
      how: { button: 2 },
      selected: ['a', 'b'],
      changes: [only('left')],
    },
    {
      what: 'selects a small node also from beside it',
      at: BESIDE_SMALL,
      changes: [only('small')],
    },
    { what: 'and of two the nearer one', at: BETWEEN_SMALL, changes: [only('small')] },
    {
      what: 'and one that lies on another',
      at: BESIDE_ON_LEFT,
      changes: [only('on left')],
    },
    { what: 'but not where its neighbour is', at: NEAR_SMALL, changes: [only('left')] },
    { what: 'selects nothing beside all nodes', at: EMPTY, selected: ['left'], changes: [only()] },
    {
      what: 'leaves the selection when the node has none',
      at: LOCKED,
      selected: ['left'],
      changes: [],
    },
    {
      what: 'selects nothing on paper',
      at: LOCKED,
      selected: ['left'],
      paper: 'locked',
      changes: [only()],
    },
    {
      what: 'leaves the selection that was to grow there',
      at: EMPTY,
      how: { shiftKey: true },
      selected: ['left'],
      changes: [],
    },
    { what: 'leaves it while it may not change', at: LEFT, isAllowed: false, changes: [] },
  ])('$what', async ({ at, how, selected = [], isAllowed = true, paper, changes }) => {
    const seen: SelectionChange[] = [];
    const clicks: NodeClick[] = [];
    const tool = selectionTool({
      kinds: ['background-color-resource'],
      selectedNodeIds: signal(selected),
      isSelectionChangeAllowed: signal(isAllowed),
      isPaper: ({ id }) => id === paper,
      onSelectionChange: (change) => seen.push(change),
      onNodeClick: (click) => clicks.push(click),
    });
    const shown = new ShownScene(page, { tools: [tool] });
    await shown.click(at, how);
    if (how?.button === 2) shown.send('contextmenu', at, how);
    expect(seen).toEqual(changes);
    expect(clicks.map((click) => click.selectionChangeBlocked)).toEqual(
      at === EMPTY || paper ? [] : [changes.length === 0],
    );
  });
});
