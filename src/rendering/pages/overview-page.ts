import { Component, computed, input, output } from '@angular/core';
import type { PlaceableResource } from '@/model/project/library';
import { foldShadesOf, foldStyle } from './fold-shading';
import { OverviewImagePage } from './overview-image-page';
import type { OverviewPageLayout } from './overview-page-layout';
import { OverviewStaticResource } from './overview-static-resource';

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
    @for (fold of folds(); track $index) {
      <div class="fold" [style]="fold"></div>
    }
  `,
  styleUrl: './overview-page.css',
})
export class OverviewPage {
  readonly page = input.required<OverviewPageLayout>();
  readonly imageClicked = output<PlaceableResource>();

  protected readonly folds = computed(() => {
    const { bounds, designRegions } = this.page();
    const shades = designRegions.slice(0, 1).flatMap(foldShadesOf);
    return shades.map((shade) => foldStyle(shade, bounds));
  });
}
