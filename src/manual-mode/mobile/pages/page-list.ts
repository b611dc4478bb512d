import {
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  signal,
  type TemplateRef,
  untracked,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { debounceTime } from 'rxjs';
import type { PageNode } from '@/canvas/document/manual-mode-node';
import { isRaisedTextNode } from '@/canvas/document/node-kinds';
import { pageChildren } from '@/canvas/document/page-nodes';
import { warningMarksTool } from '@/canvas/tools/warning-marks-tool';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { isSecondTap } from '@/core/dom/double-taps';
import type { Size } from '@/core/geometry/geometry';
import { RouteNames } from '@/core/routes';
import { pageCountOfVariantKey } from '@/products/catalogue/product-variants';
import { RaisedPrintIndicator } from '@/ui/controls/labels/raised-print-indicator';
import type { DndOverEvent, DndStartEvent } from '@/ui/drag-drop/dnd-event';
import { DndPreview } from '@/ui/drag-drop/dnd-preview';
import { DragDirective } from '@/ui/drag-drop/drag';
import { DropZone } from '@/ui/drag-drop/drop-zone';
import { IconPlus } from '@/ui/icons/common-icons';
import { IconRemove } from '@/ui/icons/project-icons';
import { followFastScroll } from '@/ui/scroll/fast-scroll';
import { VirtualScrollDirective } from '@/ui/scroll/virtual-scroll';
import { ScrollBehaviour } from '@/ui/scroll/virtual-scroll-config';
import { VirtualScrollHostComponent } from '@/ui/scroll/virtual-scroll-host';
import { Teleport } from '@/ui/toast/teleport';
import { ToastService } from '@/ui/toast/toast-service';
import { SelectWarningAction } from '../../actions/select-warning-action';
import { UserActionRunner } from '../../actions/user-action-runner';
import { PageCommands } from '../../commands/page-commands';
import { ManualModeFeatureDataQuery } from '../../document/features';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeQuery } from '../../document/query';
import { PageName } from '../../page-previews/page-name';
import { PagePreview } from '../../page-previews/page-preview';
import { AddPagesAction } from '../../pages/add-pages-action';
import { PageMoves } from '../../pages/page-moves';
import { ManualModePageChangeActions } from '../../view/page-change';
import { ManualModeWarningsQuery } from '../../warnings/manual-mode-warnings-query';
import { PageListScrollConfig, pageSizeIn } from './page-list-scroll-config';

const EVENT = { source: AnalyticsEventSource.NAVIGATION };
/** Pages are drawn anew when the customer pauses. */
const REST = 50;
/** A dragged page shrinks, so that the places between the others stay in sight. */
const DRAGGED_SCALE = 0.5;

/** All pages below each other. A tap opens one, a long press takes it along. */
@Component({
  selector: 'lv-manual-mode-page-list',
  imports: [
    DragDirective,
    DropZone,
    IconPlus,
    IconRemove,
    PageName,
    PagePreview,
    RaisedPrintIndicator,
    Teleport,
    TranslatePipe,
    VirtualScrollDirective,
    VirtualScrollHostComponent,
  ],
  providers: [PageMoves],
  templateUrl: './page-list.html',
  styleUrl: './page-list.css',
})
export class PageList {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly viewContainer = inject(ViewContainerRef);
  private readonly runner = inject(UserActionRunner);
  private readonly translateService = inject(TranslateService);
  protected readonly toastService = inject(ToastService);
  protected readonly removal = inject(PageCommands).remove;
  private readonly pageChange = inject(ManualModePageChangeActions);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly query = inject(ManualModeQuery);
  private readonly featureDataQuery = inject(ManualModeFeatureDataQuery);
  private readonly chosenWarning = inject(SelectWarningAction).chosen;
  private readonly virtualScroll = viewChild(VirtualScrollDirective);
  private readonly preview =
    viewChild.required<TemplateRef<{ $implicit: PageNode; size: Size }>>('preview');

  protected readonly moves = inject(PageMoves);
  protected readonly addPages = inject(AddPagesAction);
  protected readonly scroller = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly isPassing = followFastScroll(this.scroller);
  protected readonly rotation = computed(() => this.featureDataQuery.rotatePageFeature().rotation);
  protected readonly scrollConfig = new PageListScrollConfig(this.rotation);
  protected readonly pageSizeIn = pageSizeIn;
  protected readonly pages = this.pageQuery.pageNodes;
  protected readonly nodes = toSignal(toObservable(this.query.nodes).pipe(debounceTime(REST)), {
    initialValue: this.query.nodes(),
  });
  protected readonly isOverBin = signal(false);
  /** The pages say by themselves on which of them something is wrong. */
  protected readonly marks = [
    warningMarksTool({
      warnings: inject(ManualModeWarningsQuery).warnings,
      pageIds: this.pageQuery.pages,
    }),
  ];

  constructor() {
    effect(() => {
      this.rotation();
      this.virtualScroll()?.triggerResize();
    });
    effect(() => this.scrollToSelectedPage(ScrollBehaviour.NEAREST));
    // Whoever comes back from a page or is led to a warning finds the page at the top.
    effect(() => {
      this.chosenWarning();
      this.virtualScroll();
      untracked(() => this.scrollToSelectedPage(ScrollBehaviour.TOP));
    });
  }

  protected hasRaisedPrint(page: PageNode): boolean {
    return pageChildren(this.nodes(), page.id).some(isRaisedTextNode);
  }

  protected async open(index: number): Promise<void> {
    this.pageChange.navigateToPageByIndex(index);
    await this.router.navigate([RouteNames.MobileEdit], { relativeTo: this.route });
  }

  protected async addPagesBehind(targetPageId: string, event: MouseEvent): Promise<void> {
    if (isSecondTap(event)) return;
    if (this.addPages.isBelowMaxPageCount()) {
      await this.runner.run(this.addPages, EVENT, { targetPageId, addPagesAfter: true });
    } else {
      this.tellMostPages();
    }
  }

  private tellMostPages(): void {
    const { productVariantKey } = this.query.metadata();
    const pages = pageCountOfVariantKey(this.query.selectedProduct(), productVariantKey);
    if (pages === undefined) return;
    const key = 'MANUAL_MODE.TOAST.MAX_PAGES_COUNT_LIMIT';
    this.toastService.displayMessage(String(this.translateService.instant(key, { pages })));
  }

  /** The page is also the selected one then, as only that can be removed. */
  protected startMove(event: DndStartEvent, page: PageNode, index: number, size: Size): void {
    const context = { $implicit: page, size };
    const preview = () => this.viewContainer.createEmbeddedView(this.preview(), context);
    this.moves.start(event, page.id, new DndPreview(preview, DRAGGED_SCALE));
    if (!event.defaultPrevented) this.pageChange.navigateToPageByIndex(index);
  }

  /** The upper half of a page belongs to the place before it, and all of it where there is no other. */
  protected moveOver(event: DndOverEvent, index: number, entry: HTMLElement): void {
    const { top, height } = entry.getBoundingClientRect();
    const isUpperHalf = event.clientY < top + height / 2;
    const [before, behind] = [this.pages()[index - 1]?.id, this.pages()[index]?.id];
    if (isUpperHalf) this.moves.over(event, before, behind);
    else this.moves.over(event, behind, before);
  }

  protected dragOverBin(event: DndOverEvent): void {
    event.preventDefault();
    event.setDropEffect('move');
    this.isOverBin.set(true);
  }

  protected removePage(): void {
    this.isOverBin.set(false);
    if (this.removal.canRun()) this.removal.run(EVENT.source);
    else this.toastService.displayMessage(this.removal.hint());
  }

  private scrollToSelectedPage(scrollBehaviour: ScrollBehaviour): void {
    // Pages that come from elsewhere in the list are looked at where they are.
    const index = untracked(this.pageQuery.pages).indexOf(this.pageQuery.selectedPageId());
    const scroll = this.virtualScroll();
    // What a finger has taken hold of stays under it.
    if (untracked(this.moves.dragged) === undefined) scroll?.scrollTo({ index, scrollBehaviour });
  }
}
