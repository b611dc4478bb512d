import { Component, computed, inject, input, output, signal } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Select, SelectOption } from '../controls/choices/select';
import {
  IconFilterContent,
  IconStringSortAscending,
  IconStringSortDescending,
} from '../icons/list-icons';
import { Popper } from '../popup/popper';
import { PhotoSortOrder } from './gallery-settings';
import type { FilteringSettings, SortingSettings } from './gallery-settings';
import { PhotoGalleryFilterMenu } from './photo-gallery-filter-menu';
import { SidebarTab } from './sidebar-settings';
import { SidebarViewSettingsComponent } from './sidebar-view-settings';

const labels: Readonly<Record<PhotoSortOrder, string>> = {
  [PhotoSortOrder.NAME]: 'SINGLE_PHOTOS_SORT.NAME',
  [PhotoSortOrder.ADDED_DATE]: 'SINGLE_PHOTOS_SORT.ADDED_DATE',
  [PhotoSortOrder.CREATION_DATE]: 'SINGLE_PHOTOS_SORT.CREATION_DATE',
};

/** Arranges a photo gallery; the gallery keeps the settings and passes them back. */
@Component({
  selector: 'lv-photo-gallery-interaction-bar',
  imports: [
    IconFilterContent,
    IconStringSortAscending,
    IconStringSortDescending,
    PhotoGalleryFilterMenu,
    Popper,
    Select,
    SelectOption,
    SidebarViewSettingsComponent,
    TranslatePipe,
  ],
  templateUrl: './photo-gallery-interaction-bar.html',
  styleUrl: './photo-gallery-interaction-bar.css',
})
export class PhotoGalleryInteractionBar {
  private readonly translate = inject(TranslateService);

  readonly disabled = input(false);
  readonly isFilterUsed = input(false);
  readonly sortingOrders = input<readonly PhotoSortOrder[]>([]);
  readonly sortingSettings = input<SortingSettings>();
  readonly filteringSettings = input<FilteringSettings>();
  readonly showGenericSortingLabel = input(true);
  readonly sortingSettingsChanged = output<SortingSettings>();
  readonly filteringSettingsChanged = output<FilteringSettings>();

  protected readonly photosTab = SidebarTab.PHOTOS;
  protected readonly labels = labels;
  protected readonly isFilterOpen = signal(false);
  protected readonly sortingLabel = computed(() => {
    const settings = this.sortingSettings();
    if (!settings) return '';
    if (this.showGenericSortingLabel()) return 'MANUAL_MODE.SIDEBAR.PHOTOS.SORT';
    return this.sortingOrders().includes(settings.order) ? labels[settings.order] : '';
  });

  protected readonly shownSorting = computed(() => {
    const label = this.sortingLabel();
    return (): string => String(this.translate.instant(label));
  });

  protected changeSorting(changes: Partial<SortingSettings>): void {
    const settings = this.sortingSettings();
    if (settings) this.sortingSettingsChanged.emit({ ...settings, ...changes });
  }

  protected openFilter(event: Event): void {
    event.stopPropagation();
    this.isFilterOpen.set(true);
  }
}
