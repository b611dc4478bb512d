import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { OverviewPageLayout } from '@/rendering/pages/overview-page-layout';

/** Flags on the upper edge of the pages on which chapters start. */
@Component({
  selector: 'lv-overview-section-marker',
  imports: [TranslatePipe],
  template: `
    @for (marker of markers(); track marker.side) {
      <button
        type="button"
        lv-button-unstyled
        [class]="marker.side"
        [attr.aria-label]="'STRUCTURE.CHAPTER.OPEN' | translate: { number: marker.section }"
        (click)="navigateToSection(marker.section)"
      >
        {{ marker.section }}
      </button>
    }
  `,
  styleUrl: './overview-section-marker.css',
})
export class OverviewSectionMarker {
  readonly sectionMarkers = input.required<OverviewPageLayout['sectionMarkers']>();
  readonly clicked = output<number>();

  protected readonly markers = computed(() => {
    const { left, right } = this.sectionMarkers();
    return [
      { side: 'left', section: left },
      { side: 'right', section: right },
    ].flatMap(({ side, section }) => (section === undefined ? [] : [{ side, section }]));
  });

  protected navigateToSection(section: number): void {
    this.clicked.emit(section);
  }
}
