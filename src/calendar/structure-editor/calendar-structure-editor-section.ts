import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { RouteNames } from '@/core/routes';
import { formatIsoDate } from '@/core/util/dates';
import { monthShortTranslationKey, monthTranslationKey, partsOfDay } from '@/model/calendar-tables';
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
import { IsDisplayService } from '@/ui/display/is-display-service';
import { IconPlusInBox } from '@/ui/icons/design-icons';
import { ActionMenu } from '@/ui/menus/action-menu';
import { ActionMenuElement } from '@/ui/menus/action-menu-element';
import type { IntersectionData } from '@/ui/scroll/virtual-scroll-config';
import { Teleport } from '@/ui/toast/teleport';
import { CalendarConstraintsQuery } from '../project/calendar-constraints-query';

/** One month with its photos, and how many more it has room for. */
@Component({
  selector: 'lv-calendar-structure-editor-section',
  imports: [
    ActionMenu,
    ActionMenuElement,
    IconPlusInBox,
    StructureEditorSectionActionComponent,
    StructureEditorSectionComponent,
    StructureEditorSectionContentComponent,
    StructureEditorSectionTitleComponent,
    StructureEditorSectionTitleExtraTextComponent,
    StructureEditorSectionTitleMarkerComponent,
    StructureEditorSectionTitleTextComponent,
    Teleport,
    TranslatePipe,
  ],
  templateUrl: './calendar-structure-editor-section.html',
  styleUrl: './calendar-structure-editor-section.css',
})
export class CalendarStructureEditorSection {
  private readonly navigation = inject(StructureEditorNavigation);

  readonly dndSection = input.required<DndSection>();
  /** Counted from 0, in the order of the calendar. */
  readonly sectionNumber = input.required<number>();
  readonly intersection = input.required<IntersectionData>();
  readonly grid = input<TileGrid>();
  readonly scrollContainer = input.required<HTMLElement>();

  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly limit = inject(CalendarConstraintsQuery).maxImagesPerPage;
  protected readonly isMenuOpen = signal(false);
  /** An empty card that is only measured belongs to no month. */
  private readonly date = computed(
    () => this.dndSection().originalSection.date ?? formatIsoDate(new Date()),
  );
  private readonly month = computed(() => partsOfDay(this.date()).month);
  protected readonly nameKey = computed(() => monthTranslationKey(this.month()));
  protected readonly shortNameKey = computed(() => monthShortTranslationKey(this.month()));
  /** While a photo is dragged it counts where it would land. */
  protected readonly selectedImageCount = computed(
    () =>
      this.dndSection()
        .allDndTiles.filter(isImageTile)
        .filter(({ photo }) => photo.selected).length,
  );

  protected addImages(): void {
    this.isMenuOpen.set(false);
    void this.navigation.open(RouteNames.AddImages, { date: this.date() });
  }
}
