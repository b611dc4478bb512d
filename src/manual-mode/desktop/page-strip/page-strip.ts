import { Component, computed, effect, ElementRef, inject, input, output } from '@angular/core';
import { TemplateRef, viewChild, ViewContainerRef } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { debounceTime } from 'rxjs';
import type { PageNode } from '@/canvas/document/manual-mode-node';
import type { DndStartEvent } from '@/ui/drag-drop/dnd-event';
import { DndPreview } from '@/ui/drag-drop/dnd-preview';
import { DragDirective } from '@/ui/drag-drop/drag';
import { DropZone } from '@/ui/drag-drop/drop-zone';
import { VirtualScrollDirective } from '@/ui/scroll/virtual-scroll';
import {
  type ItemSize,
  ScrollBehaviour,
  VirtualScrollConfig,
} from '@/ui/scroll/virtual-scroll-config';
import { VirtualScrollHostComponent } from '@/ui/scroll/virtual-scroll-host';
import { CommandMenuService } from '../../commands/command-menu';
import { PageCommands } from '../../commands/page-commands';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModeQuery } from '../../document/query';
import { PageName } from '../../page-previews/page-name';
import { PagePreview } from '../../page-previews/page-preview';
import { PageMoves } from '../../pages/page-moves';

/** Thumbnails wait until the customer pauses. */
const REST = 200;
const THUMBNAIL_WIDTH = 104;
/** The label above a thumbnail, and the room around both. */
const AROUND = { width: 20, height: 44 };

class PageStripScrollConfig extends VirtualScrollConfig<PageNode> {
  override readonly bufferOffset = 4;
  override readonly keptViews = 0;
  override readonly trackBy = (_index: number, { id }: PageNode): string => id;

  sizeBy(_referenceSizes: readonly DOMRect[], page: PageNode): ItemSize {
    return {
      width: THUMBNAIL_WIDTH + AROUND.width,
      height: thumbnailHeight(page) + AROUND.height,
    };
  }
}

/** All pages of the project beside the one that is being designed. */
@Component({
  selector: 'lv-manual-mode-project-navigation',
  imports: [
    DragDirective,
    DropZone,
    PageName,
    PagePreview,
    VirtualScrollDirective,
    VirtualScrollHostComponent,
  ],
  providers: [PageMoves],
  templateUrl: './page-strip.html',
  styleUrl: './page-strip.css',
})
export class PageStrip {
  readonly selectedPageId = input.required<string>();
  /** Whether the pages can be moved, added and removed here. */
  readonly canMovePages = input(true);
  /** Without the signs of what is still empty. */
  readonly asPrinted = input(false);
  /** The index of the wanted page. */
  readonly gotoPage = output<number>();

  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly commandMenuService = inject(CommandMenuService);
  private readonly pageCommands = inject(PageCommands);
  private readonly viewContainer = inject(ViewContainerRef);
  private readonly dragPreview =
    viewChild.required<TemplateRef<{ $implicit: PageNode }>>('dragPreview');
  private readonly virtualScroll = viewChild(VirtualScrollDirective);

  protected readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  protected readonly moves = inject(PageMoves);
  protected readonly pages = this.pageQuery.pageNodes;
  protected readonly restingNodes = toSignal(
    toObservable(this.query.nodes).pipe(debounceTime(REST)),
    { initialValue: this.query.nodes() },
  );
  protected readonly scrollConfig = new PageStripScrollConfig();
  protected readonly thumbnailHeight = thumbnailHeight;

  private readonly selectedIndex = computed(() =>
    this.pageQuery.pages().indexOf(this.selectedPageId()),
  );

  constructor() {
    effect(() => {
      const request = { index: this.selectedIndex(), scrollBehaviour: ScrollBehaviour.NEAREST };
      this.virtualScroll()?.scrollTo(request);
    });
  }

  protected startMove(event: DndStartEvent, page: PageNode): void {
    const preview = new DndPreview(() =>
      this.viewContainer.createEmbeddedView(this.dragPreview(), { $implicit: page }),
    );
    this.moves.start(event, page.id, preview);
  }

  protected moveByKey(event: Event, pageId: string, step: -1 | 1): void {
    if (this.canMovePages()) this.moves.moveByKey(event, pageId, step);
  }

  /** Its commands are about the page that is shown. */
  protected openMenu(event: MouseEvent, index: number): void {
    if (!this.canMovePages()) return;
    const { addBefore, addAfter, remove } = this.pageCommands;
    const hasOpened = this.commandMenuService.open(event, [[addBefore, addAfter, remove]]);
    if (hasOpened) this.gotoPage.emit(index);
  }
}

function thumbnailHeight({ common: { position } }: PageNode): number {
  return (THUMBNAIL_WIDTH * position.height) / position.width;
}
