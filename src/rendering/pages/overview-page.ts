import { Component, computed, input, output } from '@angular/core';
import type { RegionPosition } from '@/backend/rest/catalogue-kinds';
import type { PlaceableResource } from '@/core/project-model/library';
import { OverviewImagePage } from './overview-image-page';
import type { OverviewPageLayout } from './overview-page-layout';
import { OverviewStaticResource } from './overview-static-resource';
import { placeStyle } from './page-size';

/** A cover, page or spread with all that is on it. It fills the element around it. */
@Component({
  selector: 'lv-overview-page',
  imports: [OverviewImagePage, OverviewStaticResource],
  template: `
    @for (element of page().backgroundPageElements; track $index) {
      <lv-overview-static-resource
        [staticPageElement]="element"
        [referenceDimensions]="page().bounds"
      />
    }
    @for (region of page().designRegions; track $index) {
      <lv-overview-image-page
        [imageRegion]="region"
        [layout]="page()"
        (imageClicked)="imageClicked.emit($event)"
      />
    }
    @for (element of page().foregroundPageElements; track $index) {
      <lv-overview-static-resource
        [staticPageElement]="element"
        [referenceDimensions]="page().bounds"
      />
    }
    @if (fold(); as fold) {
      <div class="fold" [style]="fold"></div>
    }
  `,
  styleUrl: './overview-page.css',
})
export class OverviewPage {
  readonly page = input.required<OverviewPageLayout>();
  readonly imageClicked = output<PlaceableResource>();

  /** Where the paper bends: at the spine of a cover, else between the pages. */
  protected readonly fold = computed(() => {
    const { bounds, designRegions } = this.page();
    const parts = designRegions[0]?.regionDistinctions ?? [];
    const regionAt = (place: RegionPosition) =>
      parts.find(({ position }) => position === place)?.region;
    const [spine, left, right] = [regionAt('Spine'), regionAt('Left'), regionAt('Right')];
    const fold =
      spine ?? (left && { ...left, x: left.width, width: 0 }) ?? (right && { ...right, width: 0 });
    return fold && placeStyle(fold, bounds);
  });
}
