import { Component, computed, inject, input, linkedSignal, output, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { arraysEqual } from '@/core/util/arrays';
import { Chips } from '@/ui/controls/choices/chips';
import {
  ManualModeSidebarSettingsActions,
  type SidebarTab,
} from '@/ui/gallery-bar/sidebar-settings';
import { SidebarViewSettingsComponent } from '@/ui/gallery-bar/sidebar-view-settings';
import { ManualModePageQuery } from '../../document/page-query';
import type { ApplyPageLayoutArgs } from '../../page-layouts/apply-page-layout-action';
import { IMAGE_RANGES, isInImageRange } from '../../page-layouts/layout-filters';
import type { PageDesign } from '../../page-layouts/page-design';
import type { OfferedLayout } from './arrange-lines';
import { ImageRangeChoice } from './image-range-choice';
import { LayoutList, type LayoutMenuRequest } from './layout-list';

/** Helps to find the right one among layouts that fit the shown page. */
@Component({
  selector: 'lv-layout-choice',
  imports: [Chips, ImageRangeChoice, LayoutList, SidebarViewSettingsComponent, TranslatePipe],
  templateUrl: './layout-choice.html',
  styleUrl: './layout-choice.css',
})
export class LayoutChoice {
  private readonly pageQuery = inject(ManualModePageQuery);

  readonly layouts = input.required<readonly OfferedLayout[]>();
  readonly sidebarTab = input.required<SidebarTab>();
  /** Width to height of their pictures. */
  readonly aspectRatio = input.required<number>();
  readonly chosen = output<ApplyPageLayoutArgs>();
  readonly menuRequested = output<LayoutMenuRequest>();

  protected readonly hasTwoColumns = inject(ManualModeSidebarSettingsActions).isTwoColumnView(
    this.sidebarTab,
  );
  protected readonly range = signal(IMAGE_RANGES[0]);
  /** Leads to the side of what has come last. */
  readonly added = input<readonly PageDesign[]>([]);
  protected readonly isForSinglePages = linkedSignal<readonly PageDesign[], boolean>({
    source: this.added,
    computation: (added, previous) => {
      const isNew = added.length > (previous?.source.length ?? 0);
      return isNew ? (added.at(-1)?.singlePageLayout ?? false) : (previous?.value ?? false);
    },
  });

  /** Not where the halves of a page belong together. */
  protected readonly canChooseSide = computed(
    () =>
      this.pageQuery.hasDoublePages() &&
      !this.pageQuery.isSelectedPageCover() &&
      !this.pageQuery.isSelectedPagePartialInnerPage(),
  );
  protected readonly shown = computed(
    () =>
      this.layouts().filter(
        ({ layout }) =>
          (!this.canChooseSide() || layout.singlePageLayout === this.isForSinglePages()) &&
          isInImageRange(layout, this.range()),
      ),
    { equal: arraysEqual },
  );
  protected readonly headingText = computed(() => {
    if (!this.canChooseSide()) return 'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.NON_BOOK_GROUP_LABEL';
    return this.isForSinglePages()
      ? 'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.SINGLE_PAGE_GROUP_LABEL'
      : 'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.DOUBLE_PAGE_GROUP_LABEL';
  });
}
