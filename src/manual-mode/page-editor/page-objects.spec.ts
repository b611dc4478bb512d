import { TestBed } from '@angular/core/testing';
import { Router } from '@angular/router';
import { TranslateService } from '@ngx-translate/core';
import { userEvent } from 'vitest/browser';
import { isPhotoNode } from '@/canvas/document/node-kinds';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { setAppTenantAndLocale } from '@/core/tenant';
import { RemoveAction } from '../actions/clipboard/clipboard-actions';
import { RedoAction, UndoAction } from '../actions/undo-redo-actions';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModePagePersistor } from '../document/page-persistor';
import { ManualModeQuery } from '../document/query';
import { backgroundNode, newDocument, photoNode, textNode } from '../testing/documents';
import { poster } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { ManualModeSelectionQuery } from '../view/selection';
import { ManualModeSwapPersistor } from '../view/swap';
import { PageObjects } from './page-objects';

const OBJECTS = {
  TEXT: 'Text: {{ value }}',
  PHOTO: 'Foto {{ value }}',
  REACHED: '{{ name }}, {{ place }} von {{ count }}',
  REMOVED: 'Entfernt: {{ name }}',
  UNDONE: 'Rückgängig gemacht',
  REDONE: 'Wiederholt',
};

const expectTold = (text: string) =>
  expect.poll(() => document.querySelector('body > [aria-live]')?.textContent).toBe(text);

beforeEach(() => {
  setAppTenantAndLocale('AT', 'de_AT');
  const paper = backgroundNode('paper', '#ffffff');
  const front = textNode('front', 'Ein Sommer am See', { zIndex: 2 });
  openDocument(newDocument(poster, [[paper, front, photoNode('back', 'lake', { zIndex: 1 })]]));
  const translations = TestBed.inject(TranslateService);
  translations.setTranslation('de', { MANUAL_MODE: { OBJECTS } });
  translations.use('de');
  const { nativeElement } = TestBed.createComponent(PageObjects);
  (nativeElement as HTMLElement).querySelector<HTMLElement>('[tabindex]')?.focus();
});

it('what lies on a page is reached by keys from back to front, and told', async () => {
  for (const [key, id, told] of [
    ['{PageDown}', 'back', 'Foto lake.jpg, 1 von 2'],
    ['{PageDown}', 'front', 'Text: Ein Sommer am See, 2 von 2'],
    ['{PageDown}', 'back', 'Foto lake.jpg, 1 von 2'],
    ['{PageUp}', 'front', 'Text: Ein Sommer am See, 2 von 2'],
  ] as const) {
    await userEvent.keyboard(key);
    await TestBed.inject(UserActionRunner).acquireIdlePromise();
    expect(TestBed.inject(ManualModeSelectionQuery).selectedNodeIds()).toEqual([id]);
    await expectTold(told);
  }
});

it('photos change places by keys, too', async () => {
  const boat = photoNode('front photo', 'boat', { zIndex: 3 });
  TestBed.inject(ManualModePagePersistor).addNodesToCurrentPage([boat]);
  TestBed.inject(ManualModeSwapPersistor).setSwapData('back');
  await userEvent.keyboard('{PageUp}{Enter}');
  await expectTold('Foto lake.jpg, 3 von 3');
  const photos = [...TestBed.inject(ManualModeQuery).nodes().values()].filter(isPhotoNode);
  expect(photos.map(({ id, custom }) => [id, custom.projectPageResource.resourceId])).toEqual([
    ['back', 'boat'],
    ['front photo', 'lake'],
  ]);
});

it('what is deleted, undone and redone is told', async () => {
  const runner = TestBed.inject(UserActionRunner);
  const event = { source: AnalyticsEventSource.SHORTCUTS };
  await userEvent.keyboard('{PageDown}');
  await runner.run(TestBed.inject(RemoveAction), event);
  await expectTold('Entfernt: Foto lake.jpg');
  await runner.run(TestBed.inject(UndoAction), event);
  await expectTold('Rückgängig gemacht');
  await runner.run(TestBed.inject(RedoAction), event);
  await expectTold('Wiederholt');
  await TestBed.inject(Router).navigateByUrl('/');
  await expectTold('');
});
