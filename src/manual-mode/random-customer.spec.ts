import { EnvironmentInjector, runInInjectionContext, signal, type Type } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { partition, sortBy } from 'es-toolkit';
import { inDrawingOrder } from '@/canvas/document/drawing-order';
import type { ManualModeNode } from '@/canvas/document/manual-mode-node';
import {
  isAnyCalendariumNode,
  isFramePhotoNode,
  isPageBackgroundNode,
  isPageNode,
  isPhotoNode,
} from '@/canvas/document/node-kinds';
import { pageChildren, type PageOrHalf } from '@/canvas/document/page-nodes';
import { renderStateToImage } from '@/canvas/scene/scene-picture';
import { fitTool } from '@/canvas/tools/fit-tool';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { rotatedBoundingSize } from '@/core/geometry/geometry';
import { Degree, Radian } from '@/core/geometry/units';
import { getRootLogger } from '@/core/logger/logger';
import { assertDefined } from '@/core/util/assertions';
import { deepEqual } from '@/core/util/equality';
import { seededRandom } from '@/core/testing/seeded-random';
import { yearMonthDate } from '@/model/calendar-tables';
import { defaultSimpleBorder } from '@/model/image-placement';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { TransformNodesAction } from './actions/arrange/transform-nodes-action';
import { BackgroundChoice } from './actions/backgrounds/background-choice';
import { PhotoBorderStyleAction } from './actions/borders/photo-border-style-action';
import { CalendarDateAction } from './actions/calendar/calendar-days-actions';
import {
  CalendariumChangeSettingsAction,
  CalendariumSelectionAction,
} from './actions/calendar/calendarium-actions';
import { AddClipartsAction } from './actions/cliparts/clipart-actions';
import { AddPhotosAction } from './actions/photos/add-photos-action';
import { SwapImagesAction } from './actions/photos/swap-images-action';
import type { ArgsOf, UserAction } from './actions/user-action';
import { UserActionRunner } from './actions/user-action-runner';
import { type Command, offeredGroups } from './commands/command';
import { EditCommands } from './commands/edit-commands';
import { PageCommands } from './commands/page-commands';
import { SmartLayoutCommands } from './commands/smart-layout-commands';
import { pageMenuGroups } from './desktop/page-menu';
import { ManualModeHistory } from './document/history';
import { projectNodeComponents } from './document/node-components';
import { ManualModePageQuery } from './document/page-query';
import { ProjectPhotosQuery } from './document/project-photos';
import { ProjectPhotosActions } from './document/project-photos-actions';
import { ManualModeQuery } from './document/query';
import type { ManualModeDocument } from './document/state';
import { StoredManualProject } from './document/stored-manual-project';
import { ManualModeInitializationActions } from './lifecycle/manual-mode-initialization-actions';
import { ChangeProductAction } from './lifecycle/product-change/change-product-action';
import type { BackgroundSelectionItem } from './offered-designs/backgrounds';
import { ApplyPageLayoutAction } from './page-layouts/apply-page-layout-action';
import { MovePagesAction } from './pages/move-pages-action';
import { ApplyPageTemplateAction } from './templates/apply-page-template-action';
import { designedProducts, openAsStored } from './testing/design-device';
import { at, bookDocument, gridNode, newDocument, posterDocument } from './testing/documents';
import { calendar } from './testing/hand-made-products';
import { frameSlot, newPageLayout, textSlot } from './testing/page-layouts';
import { ManualModePageChangeActions } from './view/page-change';
import { ManualModeSelectionPersistor } from './view/selection';

type FourNumbers = [number, number, number, number];

const SIDES: readonly PageOrHalf[] = ['Full', 'Left', 'Right'];
const source = AnalyticsEventSource.CONTEXT_MENU;
const query = () => TestBed.inject(ManualModeQuery);
const work = () => query().persistedData();
const gallery = () => TestBed.inject(ProjectPhotosQuery).allResources();
const workAndPhotos = () => ({ work: work(), photoIds: new Set(gallery().map(({ id }) => id)) });
const levelOf = ({ common }: ManualModeNode) => common.zIndex;
const idsOf = (nodes: readonly ManualModeNode[]) => nodes.map(({ id }) => id);

/** Does anything that customers can do with their pages, and looks whether all is well. */
class RandomDesigner {
  /** What there was after each step that can be undone or redone. */
  private seen = [workAndPhotos()];
  private position = 0;
  private readonly commands = this.findCommands();

  constructor(private readonly random: ReturnType<typeof seededRandom>) {}

  async walk(steps: number): Promise<void> {
    for (let step = 0; step < steps; step++) {
      await this.random.pick<() => unknown>([
        () => this.chooseCommand(),
        () => this.chooseCommand(),
        () => this.chooseCommand(),
        () => this.select(),
        () => this.select(),
        () => this.turnPages(),
        () => this.takeFromGallery(),
        () => this.takeFromGallery(),
        () => this.putBehindPage(),
        () => this.moveByHand(),
        () => this.designPage(),
        () => this.changeProject(),
        () => this.walkThroughHistory(),
      ])();
      expectSoundDocument(work());
    }
  }

  private findCommands(): readonly Command[] {
    const { addBefore, addAfter, remove, turn } = TestBed.inject(PageCommands);
    return [
      ...TestBed.runInInjectionContext(pageMenuGroups).flat(),
      ...[addBefore, addAfter, remove, turn],
      TestBed.inject(EditCommands).removePhotos,
      TestBed.inject(SmartLayoutCommands).onAllPages,
    ];
  }

  private chooseCommand(): Promise<void> {
    const offered = (commands: readonly Command[]): Command[] =>
      offeredGroups([commands])
        .flat()
        .flatMap((each) => (each.submenu ? offered(each.submenu.flat()) : [each]));
    const command = this.random.pick(offered(this.commands).filter(({ canRun }) => canRun()));
    return this.change(async () => {
      command.run(source);
      // Some ask something before their action begins.
      await new Promise((resolve) => setTimeout(resolve));
    });
  }

  private async run<Args>(action: Type<UserAction<Args, unknown>>, args: Args): Promise<void> {
    const instance = TestBed.inject(action);
    if (!instance.canExecute()) return;
    const runner = TestBed.inject(UserActionRunner);
    await this.change(() => runner.run(instance, { source }, ...([args] as ArgsOf<Args>)));
  }

  private async change(write: () => Promise<unknown>): Promise<void> {
    const before = work();
    await write();
    await TestBed.inject(UserActionRunner).acquireIdlePromise();
    const now = workAndPhotos();
    const copied = [...now.work.nodes.values()].filter((node) => {
      const previous = before.nodes.get(node.id);
      return previous !== node && deepEqual(previous, node);
    });
    expect(idsOf(copied), 'what is as before is the same').toEqual([]);
    if (deepEqual(now, this.seen[this.position])) return;
    this.seen = [...this.seen.slice(0, ++this.position), now];
  }

  private walkThroughHistory(): void {
    const history = TestBed.inject(ManualModeHistory);
    for (let steps = this.random.below(9); steps > 0 && history.canUndo(); steps--) {
      history.undo();
      this.expectSeen(--this.position);
    }
    for (let steps = this.random.below(9); steps > 0 && history.canRedo(); steps--) {
      history.redo();
      this.expectSeen(++this.position);
    }
  }

  private expectSeen(position: number): void {
    const seen = this.seen[position];
    expect(workAndPhotos()).toEqual(seen);
    const copied = [...work().nodes.values()].filter(
      (node) => node !== seen?.work.nodes.get(node.id),
    );
    expect(idsOf(copied), 'what comes back is the same').toEqual([]);
  }

  private onPage = () =>
    pageChildren(work().nodes, TestBed.inject(ManualModePageQuery).selectedPageId());

  private select(): void {
    const onPage = TestBed.inject(ManualModeSelectionPersistor);
    const beside = TestBed.inject(ProjectPhotosActions);
    if (this.random.below(2) === 0) onPage.clearSelectedComponents();
    onPage.addSelectedComponents(idsOf(this.onPage()).filter(() => this.random.below(3) === 0));
    const photoIds = gallery().map(({ id }) => id);
    beside.setSelectedResources(photoIds.filter(() => this.random.below(3) === 0));
  }

  private turnPages(): void {
    const index = this.random.below(work().app.pages.length);
    TestBed.inject(ManualModePageChangeActions).navigateToPageByIndex(index);
  }

  private takeFromGallery(): Promise<void> {
    const photoResources = gallery().slice(this.random.below(3));
    const { clipartSignal } = TestBed.inject(OnDemandBundlesQuery);
    const clipartBundles = [clipartSignal.requireBundle(signal('clipart'))()];
    const frames = idsOf(this.onPage().filter(isFramePhotoNode));
    const [sourceNodeId = '', targetNodeId = ''] = [frames, frames].map(this.random.pick);
    return this.random.pick([
      () => this.run(AddPhotosAction, { photoResources, onlyReplace: false }),
      () => this.run(AddClipartsAction, { clipartBundles }),
      () => this.run(SwapImagesAction, { sourceNodeId, targetNodeId }),
      () =>
        this.run(PhotoBorderStyleAction, {
          type: 'NODES',
          photoResourceIds: frames,
          newBorderStyle: defaultSimpleBorder,
        }),
    ])();
  }

  private putBehindPage(): Promise<void> {
    const { backgroundSignal } = TestBed.inject(OnDemandBundlesQuery);
    const bundle = backgroundSignal.requireBundle(signal('background'))();
    const photos = gallery().map((photo) => photoResourceMapper.backendToAutomaticMode(photo, ''));
    const chosen = this.random.pick<BackgroundSelectionItem>([
      { type: 'background-color', color: this.random.pick(['#ffffff', '#00ff00']) },
      { type: 'background-bundle', bundle },
      ...photos.map((photo) => ({ type: 'background-user-photo', photo }) as const),
    ]);
    const choice = TestBed.inject(BackgroundChoice);
    return this.change(() => choice.apply(chosen, this.random.pick(SIDES), source));
  }

  private async moveByHand(): Promise<void> {
    const movable = this.onPage().filter(({ common }) => common.modificationFlags.movable);
    if (movable.length === 0) return;
    const { id: nodeId } = this.random.pick(movable);
    const [x, y, width, height] = [700, 500, 400, 400].map(this.random.below) as FourNumbers;
    const position = at(x - 150, y - 150, width + 1, height + 1);
    const rotation = Degree(this.random.below(360));
    await this.run(TransformNodesAction, [{ nodeId, position, rotation }]);
  }

  private designPage(): Promise<void> {
    const page = TestBed.inject(ManualModePageQuery).selectedPageNode();
    const { contentLayout } = page.custom.contentArea;
    const behind = frameSlot('behind', at(100, 100, 200, 200), { tags: ['BACKGROUND_IMAGE_FULL'] });
    const slots = [frameSlot('frame', at(60, 60)), textSlot('text', at(100, 180), '<p>See</p>')];
    const layout = newPageLayout(this.random.pick([slots, [...slots, behind]]), {
      productKey: query().selectedProduct().key,
      contentLayoutIds: [contentLayout],
    });
    const pageTemplate = { template: layout, previewFileId: '' };
    const layoutDistinction = this.random.pick(SIDES);
    return this.random.pick([
      () => this.run(ApplyPageLayoutAction, { layout, layoutDistinction }),
      () => this.run(ApplyPageTemplateAction, { type: 'SELECTED', pageTemplate }),
      () => this.run(ApplyPageTemplateAction, { type: 'ALL', pageTemplate }),
    ])();
  }

  private changeProject(): Promise<void> {
    const { type } = query().selectedProduct();
    const { pages } = work().app;
    const [move, data] = [
      { source: this.random.pick(pages), target: this.random.pick(pages) },
      this.random.pick(designedProducts.filter((product) => product.type === type)),
    ];
    const { id: calendariumModelId } = this.random.pick(calendar.calendariums);
    return this.random.pick([
      () => this.run(MovePagesAction, move),
      () => this.run(ChangeProductAction, { data }),
      ...(type === 'calendar'
        ? [
            () => this.run(CalendarDateAction, yearMonthDate(2025, this.random.below(24))),
            () => this.run(CalendariumChangeSettingsAction, { backgroundColor: '#123456' }),
            () => this.run(CalendariumSelectionAction, { type: 'old', calendariumModelId }),
          ]
        : []),
    ])();
  }
}

function expectSoundDocument({ nodes, app }: ManualModeDocument): void {
  const all = [...nodes.values()];
  const listed = [...app.pages, ...all.flatMap(childrenOf)];
  expect(listed.toSorted(), 'each node has one place').toEqual(idsOf(all).toSorted());
  const photoIds = all
    .filter(isPhotoNode)
    .flatMap(({ custom }) => custom.projectPageResource.resourceId ?? []);
  expect(gallery().map(({ id }) => id)).toEqual(expect.arrayContaining(photoIds));
  for (const page of all.filter(isPageNode)) expectSoundPage(page, pageChildren(nodes, page.id));
}

function childrenOf({ custom }: ManualModeNode): readonly string[] {
  if (custom.type === 'user-editable-area') return custom.resources;
  if (custom.type !== 'page') return [];
  return [...custom.backgroundResources, custom.userEditableArea, ...custom.foregroundResources];
}

function expectSoundPage(page: ManualModeNode, children: readonly ManualModeNode[]): void {
  const [behind, others] = partition(children, isPageBackgroundNode);
  const levels = others.filter((node) => !isAnyCalendariumNode(node)).map(levelOf);
  expect(new Set(levels).size, 'what lies above what is clear').toBe(levels.length);
  expect(Math.max(...behind.map(levelOf))).toBeLessThan(Math.min(...levels, Infinity));
  const { width, height } = page.common.position;
  const outside = others.filter(({ common: { position, rotation } }) => {
    const bounds = rotatedBoundingSize(position, Radian.fromDegree(rotation));
    const fromMiddle = [position.centerX - width / 2, position.centerY - height / 2] as const;
    return (
      Math.abs(fromMiddle[0]) >= (width + bounds.width) / 2 ||
      Math.abs(fromMiddle[1]) >= (height + bounds.height) / 2
    );
  });
  expect(idsOf(outside), 'all can be seen on its page').toEqual([]);
}

/** From the back to the front. White behind a page cannot be selected once it was stored. */
const looksOf = ({ nodes, app }: ManualModeDocument) =>
  app.pages.map((id) =>
    sortBy(inDrawingOrder(pageChildren(nodes, id)), [levelOf, 'id']).map(({ common, ...node }) => ({
      ...node,
      common: { ...common, zIndex: undefined, selectable: undefined },
    })),
  );

async function expectStoredAsItIs(): Promise<void> {
  const stored = await TestBed.inject(StoredManualProject).current();
  const written = JSON.parse(JSON.stringify(stored)) as typeof stored;
  const actions = TestBed.inject(ManualModeInitializationActions);
  const read = await actions.toDocument(written, query().selectedProduct());
  expect(looksOf(read)).toEqual(looksOf(work()));
}

async function drawPages(): Promise<void> {
  const injector = TestBed.inject(EnvironmentInjector);
  const components = runInInjectionContext(injector, () => projectNodeComponents());
  const { nodes } = query();
  for (const shownNode of work().app.pages.map((id) => signal(id))) {
    const config = { nodes, shownNode, components, tools: [fitTool({ kind: 'page' })] };
    await renderStateToImage(injector, config, { size: { width: 80, height: 40 } });
  }
}

const [grid] = calendar.calendariums;
assertDefined(grid);
const months = newDocument(calendar, [[gridNode('january', grid)], [gridNode('february', grid)]]);

const startDate = '2025-01-01';
const designs = [
  { kind: 'book', document: bookDocument, metadata: { productVariantKey: 'BOOK_4' } },
  {
    kind: 'calendar',
    document: months,
    metadata: { featureData: { calendarium: { startDate, holidays: [], personalDays: [] } } },
  },
  { kind: 'poster', document: posterDocument, metadata: {} },
];

describe.each(designs)('a $kind in the hands of a random customer', ({ document, metadata }) => {
  const seeds = Array.from({ length: 6 }, (_, index) => index + 1);

  it.each(seeds)('stays sound (seed %i)', async (seed) => {
    const random = seededRandom(seed);
    await openAsStored(document, metadata, () => random.below(4) > 0);
    const failures = vi.spyOn(getRootLogger(), 'error');
    await new RandomDesigner(random).walk(40);
    await expectStoredAsItIs();
    await drawPages();
    expect(failures.mock.calls).toEqual([]);
  });
});
