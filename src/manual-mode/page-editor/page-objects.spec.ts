import { TestBed } from '@angular/core/testing';
import { TranslateService } from '@ngx-translate/core';
import { userEvent } from 'vitest/browser';
import { setAppTenantAndLocale } from '@/core/tenant';
import { UserActionRunner } from '../actions/user-action-runner';
import { newDocument, photoNode, textNode } from '../testing/documents';
import { poster } from '../testing/hand-made-products';
import { openDocument } from '../testing/open-document';
import { ManualModeSelectionQuery } from '../view/selection';
import { PageObjects } from './page-objects';

it('what lies on a page is reached by keys from back to front, and told', async () => {
  setAppTenantAndLocale('AT', 'de_AT');
  const front = textNode('front', 'Ein Sommer am See', { zIndex: 2 });
  openDocument(newDocument(poster, [[front, photoNode('back', 'lake', { zIndex: 1 })]]));
  const translations = TestBed.inject(TranslateService);
  const [TEXT, PHOTO] = ['Text: {{ value }}', 'Foto {{ value }}'];
  const REACHED = '{{ name }}, {{ place }} von {{ count }}';
  translations.setTranslation('de', { MANUAL_MODE: { OBJECTS: { TEXT, PHOTO, REACHED } } });
  translations.use('de');
  const { nativeElement } = TestBed.createComponent(PageObjects);
  (nativeElement as HTMLElement).querySelector<HTMLElement>('[tabindex]')?.focus();
  const reached: [string | undefined, string | undefined][] = [];
  for (const key of ['{PageDown}', '{PageDown}', '{PageDown}', '{PageUp}']) {
    await userEvent.keyboard(key);
    await TestBed.inject(UserActionRunner).acquireIdlePromise();
    const [id] = TestBed.inject(ManualModeSelectionQuery).selectedNodeIds();
    reached.push([id, (nativeElement as HTMLElement).textContent?.trim()]);
  }
  expect(reached).toEqual([
    ['back', 'Foto lake.jpg, 1 von 2'],
    ['front', 'Text: Ein Sommer am See, 2 von 2'],
    ['back', 'Foto lake.jpg, 1 von 2'],
    ['front', 'Text: Ein Sommer am See, 2 von 2'],
  ]);
});
