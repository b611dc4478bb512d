import { computed, inject, Injectable, type Signal } from '@angular/core';
import type { PageNode } from '@/canvas/document/manual-mode-node';
import {
  isCoverPage,
  isDoublePageArea,
  type PageAndArea,
  pageAndAreaOf,
  pageNodeById,
} from '@/canvas/document/page-nodes';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { assertDefined } from '@/core/util/assertions';
import { ManualModeQuery } from './query';

/** The pages of the open project, and the one that is being designed. */
@Injectable({ providedIn: 'root' })
export class ManualModePageQuery {
  private readonly query = inject(ManualModeQuery);

  readonly pages = computed(() => this.query.persistedData().app.pages);
  readonly pageNodes = computed(() =>
    this.pages().flatMap((id) => pageNodeById(this.query.nodes(), id) ?? []),
  );
  readonly pagesAndAreas = computed(() =>
    this.pages().flatMap((id) => pageAndAreaOf(this.query.nodes(), id) ?? []),
  );
  readonly hasMultiplePages = computed(() => this.pages().length > 1);
  readonly firstPage = computed(() => this.pages()[0]);
  readonly lastPage = computed(() => this.pages().at(-1));
  readonly hasDoublePages = computed(() =>
    this.pagesAndAreas().some(({ userEditableArea }) => isDoublePageArea(userEditableArea)),
  );

  readonly selectedPageId = computed(() => this.query.state().temporary.app.selectedPage);
  readonly selectedPageNode: Signal<PageNode> = computed(() =>
    this.requireSelected(pageNodeById(this.query.nodes(), this.selectedPageId())),
  );
  readonly selectedPageAndArea: Signal<PageAndArea> = computed(
    () => this.requireSelected(pageAndAreaOf(this.query.nodes(), this.selectedPageId())),
    { equal: isSamePageAndArea },
  );

  /** Width to height. */
  readonly selectedPageAspectRatio = computed(() =>
    AspectRatio.calculate(this.selectedPageNode().common.position),
  );

  readonly isSelectedPageCover = computed(() => isCoverPage(this.selectedPageNode()));
  readonly isSelectedPageInnerPage = computed(() => !this.isSelectedPageCover());
  readonly isSelectedPageFirstPage = computed(() => this.selectedPageId() === this.firstPage());
  readonly isSelectedPageLastPage = this.isTargetPageLastPage(this.selectedPageId);
  readonly isSelectedPageDoublePage = computed(() =>
    isDoublePageArea(this.selectedPageAndArea().userEditableArea),
  );

  /** Whether the page is the printed part of a sheet that the product shows whole. */
  readonly isSelectedPagePartialInnerPage = computed(() => {
    if (!this.query.isProductWithPages()) return false;
    const { contentLayout } = this.selectedPageNode().custom.contentArea;
    const layout = this.query
      .selectedProduct()
      .contentLayouts.find(({ id }) => id === contentLayout);
    const distinctions = layout?.designRegions[0]?.regionDistinctions;
    return distinctions?.every(({ type }) => type === 'PartialRegion') ?? false;
  });

  readonly applyToAllPagesTranslation = computed(() =>
    this.query.isPhotobookProduct()
      ? 'MANUAL_MODE.TEMPLATES.APPLY_TO_INNER_PAGES'
      : 'MANUAL_MODE.TEMPLATES.APPLY_TO_ALL_PAGES',
  );

  isTargetPageLastPage(pageId: Signal<string>): Signal<boolean> {
    return computed(() => pageId() === this.lastPage());
  }

  /** A layout that fits a single page cannot be applied to all. */
  canApplyToAllPages(
    isOffered: Signal<boolean>,
    layout: Signal<{ readonly contentLayoutIds: readonly string[] } | undefined>,
  ): Signal<boolean> {
    return computed(() => {
      const fitting = layout()?.contentLayoutIds;
      if (!fitting || !isOffered()) return false;
      const pages = this.pageNodes().filter(({ custom }) =>
        fitting.includes(custom.contentArea.contentLayout),
      );
      return pages.length > 1;
    });
  }

  private requireSelected<T>(selected: T): NonNullable<T> {
    assertDefined(selected, `The selected page cannot be null. Id: ${this.selectedPageId()}`);
    return selected;
  }
}

function isSamePageAndArea(a: PageAndArea, b: PageAndArea): boolean {
  return a.page === b.page && a.userEditableArea === b.userEditableArea;
}
