import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import {
  StructureEditorSectionActionComponent,
  StructureEditorSectionComponent,
  StructureEditorSectionTitleComponent,
  StructureEditorSectionTitleExtraTextComponent,
  StructureEditorSectionTitleMarkerComponent,
  StructureEditorSectionTitleTextComponent,
} from '@/photos/structure-editor/structure-editor-section';
import type { TileGrid } from '@/photos/structure-editor/tile-sections-scroll-config';
import { Checkbox2 } from '@/ui/controls/choices/checkbox';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { IconPlusInBox } from '@/ui/icons/design-icons';
import { LvNumberThousandDividerPipe } from '@/ui/pipes/number-thousand-divider';
import type { IntersectionData } from '@/ui/scroll/virtual-scroll-config';
import { type DndSection, isImageTile } from './dnd-section';
import { StructureEditorActions } from './structure-editor-actions';
import { StructureEditorNavigation } from './structure-editor-navigation';
import { StructureEditorSectionContentComponent } from './structure-editor-section-content';

/** One chapter with all that can be done with it. */
@Component({
  selector: 'lv-photobook-structure-editor-section',
  imports: [
    Checkbox2,
    IconPlusInBox,
    LvNumberThousandDividerPipe,
    StructureEditorSectionActionComponent,
    StructureEditorSectionComponent,
    StructureEditorSectionContentComponent,
    StructureEditorSectionTitleComponent,
    StructureEditorSectionTitleExtraTextComponent,
    StructureEditorSectionTitleMarkerComponent,
    StructureEditorSectionTitleTextComponent,
    TranslatePipe,
  ],
  templateUrl: './structure-editor-section.html',
  styleUrl: './structure-editor-section.css',
})
export class PhotobookStructureEditorSectionComponent {
  readonly dndSection = input.required<DndSection>();
  /** Counted from 0. */
  readonly sectionNumber = input.required<number>();
  readonly intersection = input.required<IntersectionData>();
  readonly grid = input<TileGrid>();
  readonly scrollContainer = input.required<HTMLElement>();
  readonly openSectionMenuClick = output();

  protected readonly actions = inject(StructureEditorActions);
  protected readonly navigation = inject(StructureEditorNavigation);
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;

  protected readonly section = computed(() => this.dndSection().originalSection);
  private readonly photos = computed(() => this.dndSection().allDndTiles.filter(isImageTile));
  protected readonly imageCount = computed(() => this.photos().length);
  protected readonly selectedImageCount = computed(
    () => this.photos().filter(({ photo }) => photo.selected).length,
  );
}
