import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RouteNames } from '@/core/routes';
import { type DndSection, isImageTile } from '@/photos/structure-editor/dnd-section';
import { StructureEditorNavigation } from '@/photos/structure-editor/structure-editor-navigation';
import {
  StructureEditorSectionActionComponent,
  StructureEditorSectionComponent,
  StructureEditorSectionTitleComponent,
  StructureEditorSectionTitleExtraTextComponent,
  StructureEditorSectionTitleMarkerComponent,
  StructureEditorSectionTitleTextComponent,
} from '@/photos/structure-editor/structure-editor-section';
import { StructureEditorSectionContentComponent } from '@/photos/structure-editor/structure-editor-section-content';
import type { TileGrid } from '@/photos/structure-editor/tile-sections-scroll-config';
import { Checkbox2 } from '@/ui/controls/choices/checkbox';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { IconPaintingPalette, IconPlusInBox } from '@/ui/icons/design-icons';
import { IconRemove } from '@/ui/icons/project-icons';
import { LvNumberThousandDividerPipe } from '@/ui/pipes/number-thousand-divider';
import type { IntersectionData } from '@/ui/scroll/virtual-scroll-config';
import { ChapterStart } from './chapter-start';
import { PhotobookStructureEditorActions } from './photobook-structure-editor-actions';

/** One chapter with all that can be done with it. */
@Component({
  selector: 'lv-photobook-structure-editor-section',
  imports: [
    ChapterStart,
    Checkbox2,
    IconPaintingPalette,
    IconPlusInBox,
    IconRemove,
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

  protected readonly actions = inject(PhotobookStructureEditorActions);
  private readonly navigation = inject(StructureEditorNavigation);
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;

  protected readonly section = computed(() => this.dndSection().originalSection);
  private readonly photos = computed(() => this.dndSection().allDndTiles.filter(isImageTile));
  protected readonly imageCount = computed(() => this.photos().length);
  protected readonly selectedImageCount = computed(
    () => this.photos().filter(({ photo }) => photo.selected).length,
  );

  protected openAddImages(): void {
    void this.navigation.open(RouteNames.AddImages, { sectionId: this.section().id });
  }

  protected openDesign(): void {
    void this.navigation.open(RouteNames.SectionDesignSettings, { sectionId: this.section().id });
  }
}
