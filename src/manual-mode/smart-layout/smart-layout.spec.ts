import { TestBed } from '@angular/core/testing';
import type { ManualModeNode, NodeMap, PhotoNode } from '@/canvas/document/manual-mode-node';
import { isFramePhotoNode } from '@/canvas/document/node-kinds';
import { nodesOfPageSide, pageAndAreaOf, type PageOrHalf } from '@/canvas/document/page-nodes';
import { AnalyticsEventSource } from '@/core/analytics-events';
import type { XywhRect } from '@/core/geometry/geometry';
import {
  centerRectToCornerRect,
  centerRectToXywhRect,
  insetRect,
  rectIntersection,
  xywhRectToCornerRect,
} from '@/core/geometry/rectangles';
import { Degree, MM } from '@/core/geometry/units';
import { SpaceBetweenImages } from '@/model/design-settings';
import type { CalendariumModel } from '@/products/catalogue/page-geometry';
import { SMART_LAYOUTING } from '@/products/features/feature-names';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { ToastService } from '@/ui/toast/toast-service';
import type { UserAction } from '../actions/user-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeHistory } from '../document/history';
import type { SmartLayoutSetting } from '../document/metadata';
import { ManualModePagePersistor } from '../document/page-persistor';
import { ManualModeQuery } from '../document/query';
import { ManualModePersistor } from '../document/store';
import {
  at,
  gridNode,
  newDocument,
  newNode,
  photoNode,
  textNode,
  withFeatures,
} from '../testing/documents';
import { book, calendar, PAGE_SIZE, rect } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { ManualModePageChangeActions } from '../view/page-change';
import { ManualModeSmartLayoutQuery } from './manual-mode-smart-layout-query';
import type { PageHalf } from './page-sides';
import { newSmartLayoutSetting } from './smart-layout-settings';
import {
  ChangeSmartLayoutOnAllPagesAction,
  ChangeSmartLayoutStateAction,
  SmartLayoutAction,
  SmartLayoutShuffleAction,
} from './smart-layout-user-actions';

const event = { source: AnalyticsEventSource.TOP_MENU };
const displayMessage = vi.fn();
/** Sides become whole pixels of a tenth of a millimetre. */
const ROUNDING = 0.2;

const nodes = () => TestBed.inject(ManualModeQuery).nodes();
const run = <Args>(action: new () => UserAction<Args>, ...args: Args[]) =>
  TestBed.inject(UserActionRunner).run(TestBed.inject(action), event, ...(args as [Args]));
const positionOf = (id: string) => nodes().get(id)?.common.position;

/** Opens the second page, whose sides are all laid out. */
async function openPage(
  content: readonly ManualModeNode[],
  { isPhone = false, product = book } = {},
) {
  openDocument(withFeatures(newDocument(product, [[], content]), SMART_LAYOUTING), [
    { provide: IsDisplayService, useValue: { isPhone } },
    { provide: ToastService, useValue: { displayMessage } },
  ]);
  TestBed.inject(ManualModePageChangeActions).goToNextPage();
  await run(ChangeSmartLayoutOnAllPagesAction, true);
}

const photosAt = (centerX: number, count: number) =>
  Array.from({ length: count }, (_, index) =>
    photoNode(`${centerX}-${index}`, 'lake', { position: at(centerX, 100) }),
  );

function enabledSides(): string[] {
  const settings = TestBed.inject(ManualModeSmartLayoutQuery).smartLayoutState()['page-1'] ?? [];
  return settings.filter(({ enabled }) => enabled).map((each) => each.regionDistinctionType);
}

function move(id: string, x: number): void {
  const node = nodes().get(id) as PhotoNode;
  const position = at(x, 50);
  const moved = { ...node, common: { ...node.common, position } };
  TestBed.inject(ManualModeHistory).step(() =>
    TestBed.inject(ManualModePersistor).updateNodes([moved]),
  );
}

function add(...added: ManualModeNode[]): void {
  TestBed.inject(ManualModeHistory).step(() =>
    TestBed.inject(ManualModePagePersistor).addNodesToCurrentPage(added),
  );
}

const photosOn = (side: PageOrHalf) =>
  nodesOfPageSide(nodes(), 'page-1', side).filter(isFramePhotoNode);

const commonPart = (a: XywhRect, b: XywhRect) =>
  rectIntersection(xywhRectToCornerRect(a), xywhRectToCornerRect(b));

/** All photos lie within the side and keep their distance from one another. */
function expectLaidOut(side: PageHalf, count: number, space = 5): void {
  const page = rect(side === 'Left' ? 0 : PAGE_SIZE, 0, PAGE_SIZE, PAGE_SIZE);
  const inside = insetRect(page, MM(space - ROUNDING));
  const boxes = photosOn(side).map(({ common }) => centerRectToXywhRect(common.position));
  expect(boxes).toHaveLength(count);
  for (const [index, box] of boxes.entries()) {
    expect(commonPart(box, inside)).toEqual(xywhRectToCornerRect(box));
    const surroundings = insetRect(box, MM(ROUNDING - space));
    for (const other of boxes.slice(index + 1)) {
      expect(commonPart(surroundings, other)).toBeUndefined();
    }
  }
}

describe('smart layout', () => {
  it('lays out only the side that gets another photo', async () => {
    await openPage([...photosAt(100, 2), ...photosAt(300, 2)]);
    const right = [positionOf('300-0'), positionOf('300-1')];
    const text = textNode('text', 'Am See', { position: at(100, 150, 100, 20) });
    add(text, photoNode('new', undefined, { position: at(90, 90) }));
    await run(SmartLayoutAction);

    expectLaidOut('Left', 3);
    expect([positionOf('300-0'), positionOf('300-1')]).toEqual(right);
    expect(positionOf('text')).toEqual(text.common.position);
    expect(enabledSides()).toEqual(['Left', 'Right']);
  });

  it('hides no text or sticker under the photos that it lays out', async () => {
    const star = { type: 'clipart-resource', bundleId: 'star', customColors: [] } as const;
    await openPage([
      textNode('text', 'Am See', { position: at(20, 50, 6, 60), rotation: Degree(90) }),
      newNode('star', star, { position: at(100, 50, 20, 20) }),
    ]);
    add(...photosAt(100, 2));
    await run(SmartLayoutAction);
    const layerOf = (id: string) => nodes().get(id)?.common.zIndex ?? NaN;
    const highestPhoto = Math.max(layerOf('100-0'), layerOf('100-1'));
    expect(layerOf('text')).toBeGreaterThan(highestPhoto);
    expect(layerOf('star')).toBeGreaterThan(highestPhoto);
  });

  it.each([
    { isPhone: false, left: ['Right'] },
    { isPhone: true, left: [] },
  ])('leaves a moved photo to the customer, phone: $isPhone', async ({ isPhone, left }) => {
    await openPage([...photosAt(100, 2), ...photosAt(300, 2)], { isPhone });
    move('100-0', 60);
    await run(SmartLayoutAction);
    expect(positionOf('100-0')).toEqual(at(60, 50));
    expect(enabledSides()).toEqual(left);
  });

  it.each([
    { wayTo: 'beyond the fold', x: 250, left: ['Left', 'Right'] },
    { wayTo: 'onto the fold', x: 215, left: ['Left'] },
  ])('lays out a photo that was pulled $wayTo only with a side of its own', async ({ x, left }) => {
    await openPage([...photosAt(100, 2), ...photosAt(300, 2)]);
    const others = ['100-1', '300-0', '300-1'];
    const before = others.map(positionOf);
    move('100-0', x);
    await run(SmartLayoutAction);
    expect(enabledSides()).toEqual(left);
    if (left.length === 2) return expectLaidOut('Right', 3);
    expect([positionOf('100-0'), ...others.map(positionOf)]).toEqual([at(x, 50), ...before]);
  });

  it('does not take what an undo moves for moved by hand', async () => {
    await openPage(photosAt(100, 2));
    add(photoNode('new', 'boat', { position: at(100, 100) }));
    await run(SmartLayoutAction);
    TestBed.inject(ManualModeHistory).undo();
    await run(SmartLayoutAction);
    expect(enabledSides()).toEqual(['Left', 'Right']);
  });

  it('lays out a side when it is switched on, with its spacing', async () => {
    await openPage(photosAt(300, 3));
    await run(ChangeSmartLayoutOnAllPagesAction, false);
    move('300-1', 250);
    const pageSetting: SmartLayoutSetting = {
      ...newSmartLayoutSetting('Right', true),
      spaceBetweenImages: SpaceBetweenImages.large,
    };
    const placement = {
      pageId: 'page-1',
      regionDistinctionId: 'right',
      placement: 'Right',
    } as const;
    await run(ChangeSmartLayoutStateAction, [{ placement, pageSetting }]);
    expectLaidOut('Right', 3, 20);
    expect(enabledSides()).toEqual(['Right']);
  });

  it('shuffles the photos of one side in one step', async () => {
    await openPage([...photosAt(100, 4), ...photosAt(300, 2)]);
    const before = nodes();
    const pageSetting = newSmartLayoutSetting('Left', true);
    const placement = { pageId: 'page-1', regionDistinctionId: 'left', placement: 'Left' } as const;
    await run(SmartLayoutShuffleAction, [{ placement, pageSetting }]);
    expect(positionOf('300-0')).toEqual(before.get('300-0')?.common.position);
    const places = (all: NodeMap) => photosAt(100, 4).map(({ id }) => all.get(id)?.common.position);
    expect(places(nodes())).not.toEqual(places(before));
    expectLaidOut('Left', 4);
    TestBed.inject(ManualModeHistory).undo();
    expect(nodes()).toEqual(before);
  });

  it('lays out 35 photos on a side, and leaves more to the customer', async () => {
    await openPage(photosAt(100, 35));
    expectLaidOut('Left', 35);
    expect(displayMessage).not.toHaveBeenCalled();

    const before = photosOn('Left');
    const extra = photoNode('extra', 'boat', { position: at(50, 50) });
    add(extra);
    await run(SmartLayoutAction);
    expect(displayMessage).toHaveBeenCalledOnce();
    expect(photosOn('Left')).toEqual([...before, extra]);
  });

  it('fills what the grid of a month leaves free, also when that is another part', async () => {
    const [lower, right] = calendar.calendariums as [CalendariumModel, CalendariumModel];
    await openPage([gridNode('grid', lower), ...photosAt(100, 2)], { product: calendar });
    const cornersNow = () =>
      photosOn('Full').map(({ common }) => centerRectToCornerRect(common.position).bottomRight);
    expect(Math.max(...cornersNow().map(({ y }) => y))).toBeLessThan(100);

    TestBed.inject(ManualModePersistor).updateNodes([gridNode('grid', right)]);
    await run(SmartLayoutAction);
    expect(Math.max(...cornersNow().map(({ x }) => x))).toBeLessThan(100);
    expect(enabledSides()).toEqual(['Left']);
  });

  it('brings new photos to the side that has fewer', async () => {
    await openPage(photosAt(100, 2));
    const smartLayoutQuery = TestBed.inject(ManualModeSmartLayoutQuery);
    const area = pageAndAreaOf(nodes(), 'page-1')?.userEditableArea;
    const positions = (...enabled: boolean[]) =>
      area &&
      smartLayoutQuery
        .resourcePositionsForBookPageWithEnabledSmartLayout(3, area, [
          newSmartLayoutSetting('Left', enabled[0] ?? false),
          newSmartLayoutSetting('Right', enabled[1] ?? false),
        ])
        .map(({ x }) => x);
    expect(positions(true, true)).toEqual([300, 300, 100]);
    expect(positions(true, false)).toEqual([100, 100, 100]);
    expect(positions(false, true)).toEqual([300, 300, 300]);
    expect(positions(false, false)).toEqual([]);
  });
});
