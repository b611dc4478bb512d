import {
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  signal,
  type TemplateRef,
  viewChild,
  ViewContainerRef,
} from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { ActivatedRoute, Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { debounceTime } from 'rxjs';
import type { PageNode } from '@/canvas/document/manual-mode-node';
import { AnalyticsEventSource } from '@/core/analytics-events';
import type { Size } from '@/core/geometry/geometry';
import { RouteNames } from '@/core/routes';
import type { DndOverEvent, DndStartEvent } from '@/ui/drag-drop/dnd-event';
import { DndPreview } from '@/ui/drag-drop/dnd-preview';
import { DragDirective } from '@/ui/drag-drop/drag';
import { DropZone } from '@/ui/drag-drop/drop-zone';
import { IconPlus } from '@/ui/icons/common-icons';
import { IconRemove } from '@/ui/icons/project-icons';
import { VirtualScrollDirective } from '@/ui/scroll/virtual-scroll';
import { ScrollBehaviour } from '@/ui/scroll/virtual-scroll-config';
import { VirtualScrollHostComponent } from '@/ui/scroll/virtual-scroll-host';
import { Teleport } from '@/ui/toast/teleport';
import { ToastService } from '@/ui/toast/toast-service';
import { UserActionRunner } from '../../actions/user-action-runner';
import { PageCommands } from '../../commands/page-commands';
import { ManualModePageChangeActions } from '../../model/manual-mode-page-change';
import { ManualModePageQuery } from '../../model/manual-mode-page-query';
import { ManualModeQuery } from '../../model/manual-mode-query';
import { PageName } from '../../page-previews/page-name';
import { PagePreview } from '../../page-previews/page-preview';
import { AddPagesAction } from '../../pages/add-pages-action';
import { MovePagesAction } from '../../pages/move-pages-action';
import { PageDrag } from './page-drag';
import { PageListScrollConfig, pageSizeIn } from './page-list-scroll-config';

const EVENT = { source: AnalyticsEventSource.NAVIGATION };
/** Pages are drawn anew when the customer pauses. */
const REST = 50;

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
    Teleport,
    TranslatePipe,
    VirtualScrollDirective,
    VirtualScrollHostComponent,
  ],
  templateUrl: './page-list.html',
  styleUrl: './page-list.css',
})
export class PageList {
  private readonly router = inject(Router);
  private readonly route = inject(ActivatedRoute);
  private readonly viewContainer = inject(ViewContainerRef);
  private readonly runner = inject(UserActionRunner);
  private readonly toastService = inject(ToastService);
  private readonly movePages = inject(MovePagesAction);
  private readonly removal = inject(PageCommands).remove;
  private readonly pageChange = inject(ManualModePageChangeActions);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly query = inject(ManualModeQuery);

  private readonly virtualScroll = viewChild(VirtualScrollDirective);
  private readonly preview =
    viewChild.required<TemplateRef<{ $implicit: PageNode; size: Size }>>('preview');

  protected readonly addPages = inject(AddPagesAction);
  protected readonly scroller = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly scrollConfig = new PageListScrollConfig();
  protected readonly pageSizeIn = pageSizeIn;
  protected readonly pages = this.pageQuery.pageNodes;
  protected readonly nodes = toSignal(toObservable(this.query.nodes).pipe(debounceTime(REST)), {
    initialValue: this.query.nodes(),
  });
  protected readonly isOverBin = signal(false);
  protected readonly drag = new PageDrag(
    computed(() =>
      this.pageQuery
        .pagesAndAreas()
        .map(({ userEditableArea }) => userEditableArea.custom.designRegion.id),
    ),
  );

  constructor() {
    effect(() => {
      const index = this.pageQuery.pages().indexOf(this.pageQuery.selectedPageId());
      this.virtualScroll()?.scrollTo({ index, scrollBehaviour: ScrollBehaviour.NEAREST });
    });
  }

  protected async open(index: number): Promise<void> {
    this.pageChange.navigateToPageByIndex(index);
    await this.router.navigate([RouteNames.MobileEdit], { relativeTo: this.route });
  }

  protected async addPagesBehind(targetPageId: string): Promise<void> {
    const why = this.addPages.executeBlockTranslation(signal(targetPageId))();
    if (why) this.toastService.translateAndDisplayMessage(why);
    else await this.runner.run(this.addPages, EVENT, { targetPageId, addPagesAfter: true });
  }

  /** The page is also the selected one then, as only that can be removed. */
  protected startDrag(event: DndStartEvent, index: number, size: Size): void {
    const page = this.pages()[index];
    if (!page || !this.movePages.canExecute() || !this.drag.canStart(index)) {
      event.preventDefault();
      return;
    }
    this.pageChange.navigateToPageByIndex(index);
    this.drag.start(index);
    event.setData({ type: 'mobilePageDndData' });
    event.setPreview(
      new DndPreview(
        () => this.viewContainer.createEmbeddedView(this.preview(), { $implicit: page, size }),
        0.7,
      ),
    );
  }

  protected dragOver(event: DndOverEvent, index: number, entry: HTMLElement): void {
    const { top, height } = entry.getBoundingClientRect();
    this.drag.moveBefore(event.clientY < top + height / 2 ? index : index + 1);
    if (this.drag.target() !== undefined) accept(event);
  }

  protected dragOverBin(event: DndOverEvent): void {
    this.drag.moveBefore(undefined);
    this.isOverBin.set(true);
    accept(event);
  }

  protected movePage(): void {
    const pages = this.pages();
    const source = pages[this.drag.draggedIndex() ?? -1]?.id;
    const target = pages[(this.drag.target() ?? 0) - 1]?.id;
    if (source === undefined || target === undefined) return;
    void this.runner.run(this.movePages, EVENT, { source, target });
  }

  protected removePage(): void {
    this.isOverBin.set(false);
    if (this.removal.canRun()) this.removal.run(EVENT.source);
    else this.toastService.displayMessage(this.removal.hint());
  }
}

function accept(event: DndOverEvent): void {
  event.preventDefault();
  event.setDropEffect('move');
}
