import { TestBed } from '@angular/core/testing';
import { AnalyticsEvent, AnalyticsEventSource } from '@/core/analytics-events';
import { Degree } from '@/core/geometry/units';
import { ManualModeHistory } from '../../document/history';
import { ManualModeQuery } from '../../document/query';
import { at, backgroundNode, newDocument, photoNode } from '../../testing/documents';
import { poster } from '../../testing/hand-made-products';
import { openDocument } from '../../testing/open-document';
import { ManualModeSelectionPersistor } from '../../view/selection';
import { AlignObjectsAction } from './aligning-actions';
import { BringForwardAction, BringToFrontAction } from './stacking-actions';
import { TransformNodesAction } from './transform-nodes-action';

const event = { source: AnalyticsEventSource.CONTEXT_MENU };
const fixed = { movable: false, rotatable: true, scalable: true, deletable: true };

const page = newDocument(poster, [
  [
    backgroundNode('red', '#ff0000'),
    photoNode('a', 'lake', { position: at(50, 50), zIndex: 1 }),
    photoNode('b', 'boat', { position: at(90, 120), zIndex: 2 }),
    photoNode('fixed', 'hill', { position: at(150, 50), modificationFlags: fixed }),
  ],
]);

const common = (id: string) => TestBed.inject(ManualModeQuery).nodes().get(id)?.common;
const select = (...ids: string[]) =>
  TestBed.inject(ManualModeSelectionPersistor).addSelectedComponents(ids);

it('brings what is selected to the front in one step', () => {
  const { trackAndLogEvent } = openDocument(page);
  const action = TestBed.inject(BringToFrontAction);
  expect(action.canExecute()).toBe(false);
  select('a');
  void action.__execute(event, undefined);
  expect(common('a')?.zIndex).toBe(3);
  expect(trackAndLogEvent).toHaveBeenCalledWith(action, AnalyticsEvent.BRING_TO_FRONT, event);
  const { persistedData } = TestBed.inject(ManualModeQuery);
  const inFront = persistedData();
  void action.__execute(event, undefined);
  void TestBed.inject(BringForwardAction).__execute(event, undefined);
  expect(persistedData()).toEqual(inFront);
  TestBed.inject(ManualModeHistory).undo();
  expect(common('a')?.zIndex).toBe(1);

  select('red');
  expect(action.canExecute()).toBe(false);
});

it('aligns only what can be moved', () => {
  openDocument(page);
  const action = TestBed.inject(AlignObjectsAction);
  select('a', 'fixed');
  expect(action.canExecute()).toBe(false);
  select('b');
  void action.__execute(event, 'RIGHT');
  expect(['a', 'b', 'fixed'].map((id) => common(id)?.position.centerX)).toEqual([90, 90, 150]);
});

it('keeps where nodes were moved, and brings back what was moved off the page', () => {
  openDocument(page);
  void TestBed.inject(TransformNodesAction).__execute(event, [
    { nodeId: 'a', position: at(80, 90, 30, 20), rotation: Degree(45) },
    { nodeId: 'b', position: at(900, 90), rotation: Degree(0) },
    { nodeId: 'gone', position: at(80, 90), rotation: Degree(0) },
  ]);
  expect(common('a')).toMatchObject({ position: at(80, 90, 30, 20), rotation: 45 });
  expect(common('b')?.position.centerX).toBeLessThan(230);
  TestBed.inject(ManualModeHistory).undo();
  expect(common('a')?.position).toEqual(at(50, 50));
});

it('keeps photos apart that are moved over an edge together', () => {
  openDocument(page);
  void TestBed.inject(TransformNodesAction).__execute(event, [
    { nodeId: 'a', position: at(450, 250), rotation: Degree(0) },
    { nodeId: 'b', position: at(490, 320), rotation: Degree(0) },
  ]);
  const [a, b] = ['a', 'b'].map((id) => common(id)?.position);
  expect((b?.centerX ?? 0) - (a?.centerX ?? 0)).toBeCloseTo(40);
  expect((b?.centerY ?? 0) - (a?.centerY ?? 0)).toBeCloseTo(70);
  expect(b?.centerX).toBeLessThan(230);
  expect(b?.centerY).toBeLessThan(220);
});
