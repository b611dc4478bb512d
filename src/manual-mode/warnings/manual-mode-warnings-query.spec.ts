import { TestBed } from '@angular/core/testing';
import { defer, of, throwError } from 'rxjs';
import { type ProjectWarning, WarningKind, WarningType } from '@/model/project-warnings';
import { ProjectWarningsQuery } from '@/projects/warnings/project-warnings-query';
import { bookDocument } from '../testing/documents';
import { openDocument } from '../testing/open-document';
import { ManualModeWarningsQuery } from './manual-mode-warnings-query';

afterEach(() => vi.useRealTimers());

it('looks again when a project could not be checked, and can be asked meanwhile', async () => {
  const missing: ProjectWarning = {
    type: WarningKind.Resource,
    warning: WarningType.IMAGE_NOT_FOUND,
    resourceId: 'lake',
  };
  let looks = 0;
  const warnings$ = defer(() =>
    ++looks === 1 ? throwError(() => new Error('No answer')) : of([missing]),
  );
  vi.useFakeTimers();
  openDocument(bookDocument, [
    ManualModeWarningsQuery,
    { provide: ProjectWarningsQuery, useValue: { warningsForProjectWithId$: () => warnings$ } },
  ]);
  const { warnings } = TestBed.inject(ManualModeWarningsQuery);
  TestBed.tick();
  expect(warnings()).toEqual([]);
  await vi.advanceTimersByTimeAsync(2000);
  expect(warnings()).toHaveLength(1);
});
