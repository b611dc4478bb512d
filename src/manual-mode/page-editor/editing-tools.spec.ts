import { provideHttpClient } from '@angular/common/http';
import { signal } from '@angular/core';
import { TestBed } from '@angular/core/testing';
import { of } from 'rxjs';
import { isPhotoNode } from '@/canvas/document/node-kinds';
import { userEditableAreaById } from '@/canvas/document/page-nodes';
import { ShownScene } from '@/canvas/testing/shown-scene';
import { MM } from '@/core/geometry/units';
import { VersionApi } from '@/core/platform-services/version-api';
import { assertDefined } from '@/core/util/assertions';
import { ImageProviders } from '@/photos/images/image-provider';
import { DrawnPhotos } from '@/photos/testing/drawn-photos';
import { ProjectWarningsQuery } from '@/projects/warnings/project-warnings-query';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeHistory } from '../document/history';
import { projectNodeComponents } from '../document/node-components';
import { BELOW_ALL } from '../document/mapping/placement-mapping';
import { ManualModeQuery } from '../document/query';
import type { ManualModeData } from '../document/state';
import {
  at,
  backgroundNode,
  gridNode,
  newDocument,
  photoNode,
  posterDocument,
  textNode,
} from '../testing/documents';
import { calendar, poster } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { ManualModeSelectionPersistor, ManualModeSelectionQuery } from '../view/selection';
import { ManualModeSwapPersistor, ManualModeSwapQuery } from '../view/swap';
import { ManualModeWarningsQuery } from '../warnings/manual-mode-warnings-query';
import { editingTools } from './editing-tools';

const providers = [
  provideHttpClient(),
  { provide: VersionApi, useValue: {} },
  { provide: ImageProviders, useValue: new DrawnPhotos(), multi: true },
  ManualModeWarningsQuery,
  { provide: ProjectWarningsQuery, useValue: { warningsForProjectWithId$: () => of([]) } },
];
const idle = () => TestBed.inject(UserActionRunner).acquireIdlePromise();

async function showPage(document: ManualModeData) {
  openDocument(document, providers);
  const { nodes } = TestBed.inject(ManualModeQuery);
  const [scrollContainer, expandableContainer] = ['div', 'div'].map((tag) =>
    globalThis.document.createElement(tag),
  ) as [HTMLElement, HTMLElement];
  const shown = new ShownScene(
    document.nodes,
    TestBed.runInInjectionContext(() => ({
      nodes,
      shownNode: signal('page-0'),
      components: projectNodeComponents(),
      tools: editingTools({ scrollContainer, expandableContainer }),
    })),
  );
  await shown.scene.whenComplete();
  const placeOf = (id: string): [number, number] => {
    const { x, y } = shown.scene.sceneNodes().get(id)?.group.getAbsolutePosition() ?? {
      x: 0,
      y: 0,
    };
    return [x, y];
  };
  const click = async (at: [number, number]) => {
    await shown.click(at);
    await idle();
  };
  return { shown, nodes, placeOf, click };
}

it('a photo is selected and moved by one drag, in one step of undo', async () => {
  const { shown, nodes, placeOf } = await showPage(posterDocument);
  const [x, y] = placeOf('photo');
  const before = nodes().get('photo')?.common.position.centerX ?? 0;
  await shown.drag([x, y], [x, y + 5], [x + 20, y + 5]);
  shown.drop();
  await idle();
  expect(TestBed.inject(ManualModeSelectionQuery).selectedNodeIds()).toEqual(['photo']);
  expect(nodes().get('photo')?.common.position.centerX).toBeGreaterThan(before + 10);
  TestBed.inject(ManualModeHistory).undo();
  expect(nodes().get('photo')?.common.position.centerX).toBe(before);
});

it.each([
  { clicked: 'another photo', at: 'other', photos: ['boat', 'lake'] },
  { clicked: 'the photo itself', at: 'photo', photos: ['lake', 'boat'] },
  { clicked: 'a text', at: 'text', photos: ['lake', 'boat'] },
])('a photo waits for another one until $clicked is clicked', async ({ at: id, photos }) => {
  const { nodes, placeOf, click } = await showPage(
    newDocument(poster, [
      [
        photoNode('photo', 'lake', { position: at(60, 60) }),
        photoNode('other', 'boat', { position: at(60, 160) }),
        textNode('text', 'Hello', { position: at(160, 60) }),
      ],
    ]),
  );
  TestBed.inject(ManualModeSelectionPersistor).addSelectedComponents(['photo']);
  TestBed.inject(ManualModeSwapPersistor).setSwapData('photo');
  await click(placeOf(id));
  const shownPhotos = ['photo', 'other'].map((each) => {
    const node = nodes().get(each);
    return node && isPhotoNode(node) ? node.custom.projectPageResource.resourceId : undefined;
  });
  expect(shownPhotos).toEqual(photos);
  expect(TestBed.inject(ManualModeSwapQuery).swapNodeId()).toBeUndefined();
  expect(TestBed.inject(ManualModeSelectionQuery).selectedNodeIds()).toEqual(['photo']);
});

it('what lies under the grid of a month is selected and dragged out, but no background', async () => {
  const grid = calendar.calendariums.find(({ id }) => id === 'right');
  assertDefined(grid);
  const { centerX, centerY } = grid.svgPosition;
  const text = textNode('text', 'Hello', { position: at(centerX, centerY) });
  const { common, ...colour } = backgroundNode('colour', '#204060');
  const background = {
    ...colour,
    common: { ...common, position: at(100, 100, 200, 200), zIndex: BELOW_ALL },
  };
  const { shown, nodes, placeOf, click } = await showPage(
    newDocument(poster, [[background, text, gridNode('grid', grid)]]),
  );
  const [x, y] = placeOf('text');
  await click([x, y + 30]);
  expect(TestBed.inject(ManualModeSelectionQuery).selectedNodeIds()).toEqual([]);
  await click([x, y]);
  expect(TestBed.inject(ManualModeSelectionQuery).selectedNodeIds()).toEqual(['text']);
  await shown.drag([x, y], [x, y + 5], [x - 20, y + 5]);
  shown.drop();
  await idle();
  expect(nodes().get('text')?.common.position.centerX).toBeLessThan(centerX - 10);
});

it('a photo is drawn to the edge of a calendar grid', async () => {
  // It begins in the middle of the page.
  const grid = calendar.calendariums.find(({ id }) => id === 'right');
  assertDefined(grid);
  const photo = photoNode('photo', 'lake', { position: at(60, 50) });
  const document = newDocument(poster, [[photo, gridNode('grid', grid)]]);
  const area = userEditableAreaById(document.nodes, 'page-0-area');
  assertDefined(area);
  const snappingInfo = { defaultSnappingThreshold: MM(3), lines: [] };
  const designRegion = { ...area.custom.designRegion, snappingInfo };
  const snapping = { ...area, custom: { ...area.custom, designRegion } };
  const nodesWithSnapping = new Map(document.nodes).set(area.id, snapping);
  const { shown, nodes, placeOf, click } = await showPage({
    ...document,
    nodes: nodesWithSnapping,
  });
  const [x, y] = placeOf('photo');
  await click([x, y]);
  await shown.drag([x, y], [x, y + 5], [x + 5, y + 5]);
  shown.drop();
  await idle();
  expect(nodes().get('photo')?.common.position.centerX).toBeCloseTo(70);
});
