import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { arraysEqual } from '@/core/util/arrays';
import { Switch } from '@/ui/controls/choices/switch';
import { SidebarTab } from '@/ui/gallery-bar/sidebar-settings';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModeFeatureAvailableQuery } from '../../document/features';
import {
  ApplyPageLayoutAction,
  type ApplyPageLayoutArgs,
} from '../../page-layouts/apply-page-layout-action';
import { layoutContents } from '../../page-layouts/layout-contents';
import { hasText, IMAGE_RANGES, isInImageRange } from '../../page-layouts/layout-filters';
import { Gallery, type GalleryForm } from '../frame/gallery';
import { GalleryTile } from '../frame/gallery-tile';
import { GalleryTileDrag } from '../frame/gallery-tile-drag';
import type { OfferedLayout } from './arrange-lines';
import { ImageRangeChoice } from './image-range-choice';
import { LayoutChoice } from './layout-choice';
import { LayoutTile } from './layout-tile';
import { PageLayoutGalleryQuery } from './page-layout-gallery-query';

/** Arrangements of photos and texts for the shown page. */
@Component({
  selector: 'lv-manual-mode-layout-gallery',
  imports: [
    Gallery,
    GalleryTile,
    GalleryTileDrag,
    ImageRangeChoice,
    LayoutChoice,
    LayoutTile,
    Switch,
    TranslatePipe,
  ],
  templateUrl: './layout-gallery.html',
  styleUrls: ['../design-gallery.css', './layout-gallery.css'],
  host: { '[class.row]': 'isRow()' },
})
export class LayoutGallery {
  private readonly runner = inject(UserActionRunner);
  private readonly applyPageLayoutAction = inject(ApplyPageLayoutAction);
  private readonly galleryQuery = inject(PageLayoutGalleryQuery);
  private readonly isTextFeatureActive = inject(ManualModeFeatureAvailableQuery)
    .isTextFeatureActive;

  readonly form = input<GalleryForm>('sidebar');

  protected readonly isRow = computed(() => this.form() === 'row');
  protected readonly sidebarTab = SidebarTab.PAGE_LAYOUTS;
  protected readonly range = signal(IMAGE_RANGES[0]);
  protected readonly withText = signal(true);
  protected readonly aspectRatio = this.galleryQuery.aspectRatio;

  protected readonly layouts = computed(() => {
    const showsTexts = this.isRow() ? this.isTextFeatureActive() : this.withText();
    return this.galleryQuery
      .pageAwarePredefinedLayouts()
      .filter(({ layout }) => showsTexts || !hasText(layout));
  });
  /** There is no room to choose a half. */
  protected readonly rowLayouts = computed(
    () =>
      this.layouts().filter(
        ({ layout }) => !layout.singlePageLayout && isInImageRange(layout, this.range()),
      ),
    { equal: arraysEqual },
  );

  protected readonly rowContents = computed(() =>
    layoutContents(this.rowLayouts().map(({ layout }) => layout)),
  );

  protected readonly keyOf = ({ id }: OfferedLayout): string => id;

  protected async apply(layout: ApplyPageLayoutArgs): Promise<void> {
    const source = this.isRow()
      ? AnalyticsEventSource.MOBILE_BOTTOM_BAR
      : AnalyticsEventSource.SIDEBAR;
    await this.runner.run(this.applyPageLayoutAction, { source }, layout);
  }
}
