import { Component, inject } from '@angular/core';
import { IconBookPreview, IconCalendarPreview } from '@/ui/icons/project-icons';
import { OVERVIEW_KIND } from './overview-kind';

/** Leads to the preview, in both bars. */
@Component({
  selector: 'lv-overview-preview-icon',
  imports: [IconBookPreview, IconCalendarPreview],
  template: `
    @if (previewIcon === 'calendar') {
      <icon-calendar-preview />
    } @else {
      <icon-book-preview />
    }
  `,
})
export class OverviewPreviewIcon {
  protected readonly previewIcon = inject(OVERVIEW_KIND).previewIcon;
}
