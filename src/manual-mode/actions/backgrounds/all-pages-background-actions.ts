import { computed, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { NodeMap } from '@/canvas/document/manual-mode-node';
import { isBackgroundPhotoNode, isFramePhotoNode } from '@/canvas/document/node-kinds';
import { isInnerPage, type PageOrHalf, regionForPosition } from '@/canvas/document/page-nodes';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { hasSingleElement } from '@/core/util/arrays';
import { countWhere } from '@/core/util/collections';
import { ToastService } from '@/ui/toast/toast-service';
import { ManualModeFeatureAvailableQuery } from '../../document/features';
import { withoutNodes } from '../../document/node-changes';
import { withPageBackgrounds } from '../../document/page-backgrounds/fit-page-backgrounds';
import { PageBackgroundContextQuery } from '../../document/page-backgrounds/page-background-context-query';
import {
  backgroundsEqual,
  isPageBackground,
  type PageBackgroundData,
  pageBackgroundNodes,
  pageBackgroundsByPosition,
  whiteBackgroundCustom,
} from '../../document/page-backgrounds/page-backgrounds';
import { ManualModePageQuery } from '../../document/page-query';
import { SmartLayoutAction } from '../../smart-layout/smart-layout-user-actions';
import { ManualModeSelectionPersistor } from '../../view/selection';
import { EditingAction } from '../editing-action';

/** Covers of books are designed by themselves. */
abstract class AllPagesBackgroundAction<Args> extends EditingAction<Args> {
  protected readonly pageQuery = inject(ManualModePageQuery);
  private readonly contextQuery = inject(PageBackgroundContextQuery);
  protected readonly isAnyBackgroundFeatureActive = inject(ManualModeFeatureAvailableQuery)
    .isAnyBackgroundFeatureActive;

  protected readonly pageIds = computed(() => {
    const pages = this.pageQuery.pageNodes();
    const included = this.query.isPhotobookProduct() ? pages.filter(isInnerPage) : pages;
    return included.map(({ id }) => id);
  });

  protected backgroundsOf(pageId: string): PageBackgroundData[] {
    return pageBackgroundNodes(this.query.nodes(), pageId).map(({ custom }) => custom);
  }

  protected async changePages(
    pageIds: readonly string[],
    wantedOn: (pageId: string) => readonly PageBackgroundData[],
    usedUpNodeIds: readonly string[] = [],
  ): Promise<void> {
    if (pageIds.length === 0) return;
    const context = await this.contextQuery.contextFor(pageIds.flatMap(wantedOn), pageIds);
    const nodes = pageIds.reduce<NodeMap>(
      (changed, id) => withPageBackgrounds(changed, id, wantedOn(id), context),
      withoutNodes(this.query.nodes(), new Set(usedUpNodeIds)),
    );
    this.history.step(() => this.persistor.setNodes(nodes));
  }
}

/** Gives all pages the backgrounds of the shown one, or other ones. Says so, as few of them show. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ApplyToAllPageBackgroundAction')
export class ApplyToAllPageBackgroundAction extends AllPagesBackgroundAction<
  readonly PageBackgroundData[] | undefined
> {
  protected readonly analyticsEvent = AnalyticsEvent.APPLY_PAGE_BACKGROUND_TO_ALL;
  readonly canExecute = computed(
    () =>
      this.isAnyBackgroundFeatureActive() &&
      this.pageQuery.hasMultiplePages() &&
      (this.pageQuery.isSelectedPageInnerPage() || this.query.isCalendarProduct()),
  );
  readonly followupActions = [inject(SmartLayoutAction)];
  private readonly translateService = inject(TranslateService);
  private readonly toastService = inject(ToastService);
  private readonly selectionPersistor = inject(ManualModeSelectionPersistor);

  protected override async edit(
    chosen = this.backgroundsOf(this.pageQuery.selectedPageId()),
  ): Promise<void> {
    const [first] = chosen;
    if (!first) return;
    // The background of a single page goes behind the whole of each page.
    const wanted = this.isShownPageHalf() ? [{ ...first, position: 'Full' as const }] : chosen;
    const before = this.photosBehindPages();
    const selected = this.selectionQuery.selectedNodes().filter(isPageBackground);
    await this.changePages(this.pageIds(), () => wanted, this.framesOf(wanted));
    if (selected.length > 0) this.selectBehind(selected.map(({ custom }) => custom.position));
    const remaining = this.photosBehindPages();
    const text = 'MANUAL_MODE.TOAST.APPLY_BACKGROUND_TO_ALL_PAGES';
    const message = this.translateService.instant(text, {
      pages: this.nameOfPages(wanted),
      nof_photos: countWhere(before, (photo) => !remaining.includes(photo)),
    });
    this.toastService.displayMessage(String(message));
  }

  /** Customers go on with what was selected, in whose place there is something new now. */
  private selectBehind(sides: readonly (PageOrHalf | undefined)[]): void {
    const present = pageBackgroundsByPosition(this.query.nodes(), this.pageQuery.selectedPageId());
    this.selectionPersistor.selectOnly(sides.flatMap((side) => present.get(side)?.id ?? []));
  }

  /** Which pages the message speaks of. */
  private nameOfPages([wanted, other]: readonly PageBackgroundData[]): string {
    if (!this.query.isPhotobookProduct()) return 'all';
    const position = (other ? undefined : wanted?.position) ?? 'Full';
    return position === 'Full' ? 'inner' : position.toLowerCase();
  }

  private photosBehindPages(): readonly string[] {
    return this.pageIds().flatMap((id) =>
      pageBackgroundNodes(this.query.nodes(), id)
        .filter(isBackgroundPhotoNode)
        .map(({ custom }) => `${id} ${custom.projectPageResource.resourceId}`),
    );
  }

  private isShownPageHalf(): boolean {
    const { userEditableArea: area } = this.pageQuery.selectedPageAndArea();
    const sides = (['Left', 'Right', 'Full'] as const).filter((side) =>
      regionForPosition(side, area),
    );
    return hasSingleElement(sides) && sides[0] !== 'Full';
  }

  /** A photo that was selected in its frame moves behind the pages. */
  private framesOf(wanted: readonly PageBackgroundData[]): readonly string[] {
    const photos = this.selectionQuery.selectedPhotos();
    if (!hasSingleElement(photos) || !hasSingleElement(wanted)) return [];
    const [photo] = photos;
    return isFramePhotoNode(photo) && backgroundsEqual(photo.custom, wanted[0]) ? [photo.id] : [];
  }
}

/** Makes all pages white that have this background. */
@Injectable({ providedIn: 'root' })
export class RemoveBackgroundFromAllInnerPagesAction extends AllPagesBackgroundAction<PageBackgroundData> {
  protected readonly analyticsEvent = undefined;
  readonly canExecute = this.isAnyBackgroundFeatureActive;

  readonly willRemoveBackgroundsFromNonSelectedPages = computed(() => {
    const selected = this.selectionQuery.selectedNodes();
    if (!hasSingleElement(selected) || !isPageBackground(selected[0])) return false;
    const pageIds = this.pagesWith(selected[0].custom);
    return pageIds.some((id) => id !== this.pageQuery.selectedPageId());
  });

  protected override async edit(removed: PageBackgroundData): Promise<void> {
    await this.changePages(this.pagesWith(removed), (pageId) =>
      this.backgroundsOf(pageId).map((each) =>
        backgroundsEqual(each, removed) ? whiteBackgroundCustom(each.position ?? 'Full') : each,
      ),
    );
  }

  private pagesWith(background: PageBackgroundData): readonly string[] {
    return this.pageIds().filter((id) =>
      this.backgroundsOf(id).some((each) => backgroundsEqual(each, background)),
    );
  }
}
