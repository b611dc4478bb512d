import {
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChild,
} from '@angular/core';
import { NgTemplateOutlet } from '@angular/common';
import { TranslatePipe } from '@ngx-translate/core';
import { newUuid } from '@/core/values';
import { SectionQuery } from '@/photos/library/section-store';
import { arrowDirectionOf, focusTile, TileFocus } from '@/photos/structure-editor/tile-focus';
import { TileSectionsScrollConfig } from '@/photos/structure-editor/tile-sections-scroll-config';
import { IconPlus } from '@/ui/icons/common-icons';
import type { ScrollRequest } from '@/ui/scroll/scroll-request';
import { VirtualScrollDirective } from '@/ui/scroll/virtual-scroll';
import { VirtualScrollHostComponent } from '@/ui/scroll/virtual-scroll-host';
import { Teleport } from '@/ui/toast/teleport';
import { type DndSection, tileCountOf } from './dnd-section';
import { StructureEditorActions } from './structure-editor-actions';
import { StructureEditorDragAndDropService } from './structure-editor-drag-and-drop';
import { StructureEditorActionsComponent } from './structure-editor-menu';
import { PhotobookStructureEditorSectionComponent } from './structure-editor-section';

class StructureEditorVirtualScrollConfig extends TileSectionsScrollConfig<DndSection> {
  override readonly referenceContextFactories = [emptySection];
  override readonly trackBy = (_index: number, { originalSection }: DndSection) =>
    originalSection.id;
  protected override readonly tileCountOf = tileCountOf;
}

function emptySection(): DndSection {
  return { originalSection: { id: newUuid(), items: [], selected: false }, allDndTiles: [] };
}

/** All chapters below each other, with a place for a new one between any two. */
@Component({
  selector: 'lv-structure-editor-content',
  imports: [
    IconPlus,
    NgTemplateOutlet,
    PhotobookStructureEditorSectionComponent,
    StructureEditorActionsComponent,
    Teleport,
    TileFocus,
    TranslatePipe,
    VirtualScrollDirective,
    VirtualScrollHostComponent,
  ],
  templateUrl: './structure-editor-content.html',
  styleUrl: './structure-editor-content.css',
  providers: [StructureEditorDragAndDropService],
  host: {
    '(keydown)': 'followMovedTile($event)',
    '(document:keyup.shift)': 'dropMovedTile()',
  },
})
export class StructureEditorContentComponent {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly actions = inject(StructureEditorActions);
  private readonly sectionQuery = inject(SectionQuery);
  private readonly virtualScroll = viewChild(VirtualScrollDirective);

  protected readonly dragAndDrop = inject(StructureEditorDragAndDropService);
  protected readonly config = new StructureEditorVirtualScrollConfig();

  readonly scrollContainer = input.required<HTMLElement>();
  readonly ready = output<boolean>();

  protected readonly idInMenu = signal<string | undefined>(undefined);
  protected readonly sectionInMenu = computed(() =>
    this.sectionQuery.sectionsMap().get(this.idInMenu() ?? ''),
  );

  scrollTo(request: ScrollRequest): void {
    this.virtualScroll()?.scrollTo(request);
  }

  protected addSection(index: number): void {
    this.actions.addSection(index);
    this.scrollTo({ index });
  }

  /** A tile that is moved by keys gets another element, which needs the focus for the next key. */
  protected followMovedTile(event: KeyboardEvent): void {
    if (!event.shiftKey || !arrowDirectionOf(event)) return;
    requestAnimationFrame(() =>
      focusTile(this.host.querySelector('.dragged')?.closest('lv-structure-editor-tile')),
    );
  }

  protected dropMovedTile(): void {
    const chapter = document.activeElement?.closest('lv-structure-editor-section-content');
    this.dragAndDrop.drop();
    requestAnimationFrame(() => {
      const hasLostFocus = document.activeElement === document.body;
      if (hasLostFocus) focusTile(chapter?.querySelector('lv-structure-editor-tile'));
    });
  }
}
