import { InjectionToken, type Type } from '@angular/core';
import type { FtusStep } from '@/ui/user-support/ftus-step';
import type { PagedProjectHistory } from '../paged-projects/paged-project-history';

/** What differs between the overviews of books and calendars. Each one's component provides it. */
export interface OverviewKind {
  readonly history: Type<PagedProjectHistory>;
  /** A translation key. */
  readonly previewLabel: string;
  readonly previewIcon: 'book' | 'calendar';
  /** Under this the first-time help is over for as long as the application runs. */
  readonly helpId: string;
  readonly bleedHelp: FtusStep;
  readonly organizeHelp: FtusStep;
}

export const OVERVIEW_KIND = new InjectionToken<OverviewKind>('OVERVIEW_KIND');
