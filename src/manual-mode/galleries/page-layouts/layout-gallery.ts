import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { arraysEqual } from '@/core/util/arrays';
import { Chips } from '@/ui/controls/choices/chips';
import { Switch } from '@/ui/controls/choices/switch';
import { ManualModeSidebarSettingsActions, SidebarTab } from '@/ui/gallery-bar/sidebar-settings';
import { SidebarViewSettingsComponent } from '@/ui/gallery-bar/sidebar-view-settings';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModeFeatureAvailableQuery } from '../../model/manual-mode-features';
import { ManualModePageQuery } from '../../model/manual-mode-page-query';
import { ManualModeQuery } from '../../model/manual-mode-query';
import {
  ApplyPageLayoutAction,
  type ApplyPageLayoutArgs,
} from '../../page-layouts/apply-page-layout-action';
import { hasText, IMAGE_RANGES, isInImageRange } from '../../page-layouts/layout-filters';
import {
  type BundleAndPredefinedLayout,
  PageLayoutGalleryQuery,
} from '../../page-layouts/page-layout-gallery-query';
import { Gallery, type GalleryForm } from '../frame/gallery';
import { GalleryTile } from '../frame/gallery-tile';
import { GalleryTileDrag } from '../frame/gallery-tile-drag';
import { ImageRangeChoice } from './image-range-choice';
import { LayoutList } from './layout-list';
import { LayoutTile } from './layout-tile';

/** Arrangements of photos and texts for the shown page. */
@Component({
  selector: 'lv-manual-mode-layout-gallery',
  imports: [
    Chips,
    Gallery,
    GalleryTile,
    GalleryTileDrag,
    ImageRangeChoice,
    LayoutList,
    LayoutTile,
    SidebarViewSettingsComponent,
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
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly galleryQuery = inject(PageLayoutGalleryQuery);
  private readonly isTextFeatureActive = inject(ManualModeFeatureAvailableQuery)
    .isTextFeatureActive;

  readonly form = input<GalleryForm>('sidebar');

  protected readonly isRow = computed(() => this.form() === 'row');
  protected readonly sidebarTab = SidebarTab.PAGE_LAYOUTS;
  protected readonly hasTwoColumns = inject(ManualModeSidebarSettingsActions).isTwoColumnView(
    signal(this.sidebarTab),
  );
  protected readonly range = signal(IMAGE_RANGES[0]);
  protected readonly isForSinglePages = signal(false);
  protected readonly withText = signal(true);

  /** Not where the halves of a page belong together. */
  protected readonly canChooseSide = computed(
    () =>
      this.pageQuery.hasDoublePages() &&
      !this.pageQuery.isSelectedPageCover() &&
      !this.pageQuery.isSelectedPagePartialInnerPage(),
  );
  protected readonly layouts = computed(
    () => {
      const showsTexts = this.isRow() ? this.isTextFeatureActive() : this.withText();
      return this.galleryQuery
        .pageAwarePredefinedLayouts()
        .filter(
          ({ predefinedLayout: layout }) =>
            this.isForChosenPages(layout.singlePageLayout) &&
            isInImageRange(layout, this.range()) &&
            (showsTexts || !hasText(layout)),
        );
    },
    { equal: arraysEqual },
  );
  protected readonly aspectRatio = this.pageQuery.selectedPageAspectRatio;
  protected readonly headingText = computed(() => {
    if (!this.query.isPhotobookProduct()) {
      return 'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.NON_BOOK_GROUP_LABEL';
    }
    return this.canChooseSide() && this.isForSinglePages()
      ? 'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.SINGLE_PAGE_GROUP_LABEL'
      : 'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.DOUBLE_PAGE_GROUP_LABEL';
  });

  protected readonly keyOf = ({ bundle }: BundleAndPredefinedLayout): string => bundle.bundleId;

  protected async apply(layout: ApplyPageLayoutArgs): Promise<void> {
    const source = this.isRow()
      ? AnalyticsEventSource.MOBILE_BOTTOM_BAR
      : AnalyticsEventSource.SIDEBAR;
    await this.runner.run(this.applyPageLayoutAction, { source }, layout);
  }

  /** In a row there is no room to choose a half. */
  private isForChosenPages(singlePageLayout: boolean): boolean {
    if (this.isRow()) return !singlePageLayout;
    return !this.canChooseSide() || singlePageLayout === this.isForSinglePages();
  }
}
