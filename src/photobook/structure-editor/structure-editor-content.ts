import { NgTemplateOutlet } from '@angular/common';
import { Component, computed, inject, input, output, signal, viewChild } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SectionQuery } from '@/photos/library/section-store';
import { StructureEditorDragAndDropService } from '@/photos/structure-editor/structure-editor-drag-and-drop';
import { TileFocus } from '@/photos/structure-editor/tile-focus';
import { TileMoves } from '@/photos/structure-editor/tile-moves';
import { TileSectionsScrollConfig } from '@/photos/structure-editor/tile-sections-scroll-config';
import { IconPlus } from '@/ui/icons/common-icons';
import type { ScrollRequest } from '@/ui/scroll/scroll-request';
import { VirtualScrollDirective } from '@/ui/scroll/virtual-scroll';
import { VirtualScrollHostComponent } from '@/ui/scroll/virtual-scroll-host';
import { Teleport } from '@/ui/toast/teleport';
import { PhotobookStructureEditorActions } from './photobook-structure-editor-actions';
import { StructureEditorActionsComponent } from './structure-editor-menu';
import { PhotobookStructureEditorSectionComponent } from './structure-editor-section';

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
    TileMoves,
    TranslatePipe,
    VirtualScrollDirective,
    VirtualScrollHostComponent,
  ],
  templateUrl: './structure-editor-content.html',
  styleUrl: './structure-editor-content.css',
  providers: [StructureEditorDragAndDropService],
})
export class StructureEditorContentComponent {
  private readonly actions = inject(PhotobookStructureEditorActions);
  private readonly sectionQuery = inject(SectionQuery);
  private readonly virtualScroll = viewChild(VirtualScrollDirective);

  protected readonly dragAndDrop = inject(StructureEditorDragAndDropService);
  protected readonly config = new TileSectionsScrollConfig();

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
}
