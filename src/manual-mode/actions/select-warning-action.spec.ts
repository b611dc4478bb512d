import { TestBed } from '@angular/core/testing';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { type ProjectWarning, WarningKind, WarningType } from '@/model/project-warnings';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeQuery } from '../document/query';
import { bookDocument } from '../testing/documents';
import { openDocument } from '../testing/open-document';
import { SelectWarningAction } from './select-warning-action';

it.each<[string, ProjectWarning, string, string[]]>([
  [
    'an empty page',
    { type: WarningKind.Page, warning: WarningType.EMPTY_PAGE, pageIndex: 2 },
    'page-2',
    [],
  ],
  [
    'a missing photo',
    { type: WarningKind.Resource, warning: WarningType.IMAGE_NOT_FOUND, resourceId: 'boat' },
    'page-1',
    ['right-photo'],
  ],
  [
    'a text that is cut off',
    {
      type: WarningKind.PlacedResource,
      warning: WarningType.RICH_TEXT_OVERFLOW,
      placeableResourceId: 'title',
    },
    'page-0',
    ['title'],
  ],
])('the warning of %s leads to its place', (_, warning, page, selected) => {
  openDocument(bookDocument);
  TestBed.inject(SelectWarningAction).__execute({ source: AnalyticsEventSource.GUARD }, warning);
  expect(TestBed.inject(ManualModePageQuery).selectedPageId()).toBe(page);
  const { selection } = TestBed.inject(ManualModeQuery).pluginData();
  expect(selection?.selectedComponents).toEqual(selected);
});
