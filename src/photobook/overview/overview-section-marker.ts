import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { OverviewMarker } from '@/projects/overview/overview-marker';
import type { OverviewPageLayout } from '@/rendering/pages/overview-page-layout';

/** Flags on the pages on which chapters start. */
@Component({
  selector: 'lv-overview-section-marker',
  imports: [OverviewMarker, TranslatePipe],
  template: `
    @for (marker of markers(); track marker.side) {
      <lv-overview-marker
        [class]="marker.side"
        [label]="'STRUCTURE.CHAPTER.OPEN' | translate: { number: marker.number }"
        [pageIndex]="pageIndex()"
        [section]="{ navigatedSection: marker.number - 1 }"
      >
        {{ marker.number }}
      </lv-overview-marker>
    }
  `,
  styles: `
    .left {
      left: 0;
    }

    .right {
      left: var(--right-page, 50%);
    }
  `,
})
export class OverviewSectionMarker {
  readonly sectionMarkers = input.required<OverviewPageLayout['sectionMarkers']>();
  readonly pageIndex = input.required<number>();

  protected readonly markers = computed(() => {
    const { left, right } = this.sectionMarkers();
    return [
      { side: 'left', number: left },
      { side: 'right', number: right },
    ].flatMap(({ side, number }) => (number === undefined ? [] : [{ side, number }]));
  });
}
