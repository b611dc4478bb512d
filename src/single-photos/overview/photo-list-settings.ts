import { Component, inject, model } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { gridSizeEnum } from '@/photos/tiles/grid-sizes';
import { SortOrder } from '@/products/creation/sort-resources';
import { Select, SelectOption } from '@/ui/controls/choices/select';
import { Switch } from '@/ui/controls/choices/switch';
import { VerticalDivider } from '@/ui/controls/layouts/vertical-divider';
import { IsDisplayService } from '@/ui/display/is-display-service';
import {
  IconGridBig,
  IconGridMiddle,
  IconGridSmall,
  IconStringSortAscending,
  IconStringSortDescending,
} from '@/ui/icons/list-icons';
import { IconCloud } from '@/ui/icons/project-icons';
import { LvDateTime } from '@/ui/pipes/date-time';
import { SinglePhotoLibraryActions } from '../library/single-photo-library-actions';
import { SinglePhotoLibraryQuery } from '../library/single-photo-library-query';
import { type SinglePhotoSortBy, sortByOptions } from '../model/single-photo-sorting';
import { SinglePhotoProjectQuery } from '../project/single-photo-project-store';
import type { GridSize } from './photo-tile';
import { PrintPrice } from './print-price';

/** Says which order this is, and how its prints are shown. */
@Component({
  selector: 'lv-photo-list-settings',
  imports: [
    IconCloud,
    IconGridBig,
    IconGridMiddle,
    IconGridSmall,
    IconStringSortAscending,
    IconStringSortDescending,
    LvDateTime,
    PrintPrice,
    Select,
    SelectOption,
    Switch,
    TranslatePipe,
    VerticalDivider,
  ],
  templateUrl: './photo-list-settings.html',
  styleUrl: './photo-list-settings.css',
})
export class PhotoListSettings {
  private readonly translateService = inject(TranslateService);
  protected readonly projectQuery = inject(SinglePhotoProjectQuery);
  protected readonly libraryQuery = inject(SinglePhotoLibraryQuery);
  protected readonly actions = inject(SinglePhotoLibraryActions);
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;

  readonly gridSize = model.required<GridSize>();

  protected readonly gridSizes = gridSizeEnum;
  protected readonly SortOrder = SortOrder;
  protected readonly sortByOptions = sortByOptions;
  protected readonly labelOfSorting = (by: SinglePhotoSortBy): string =>
    this.translateService.instant(sortByOptions[by].label);

  protected sortBy(by: SinglePhotoSortBy): void {
    this.actions.setSorting({ ...this.libraryQuery.sorting(), by });
  }

  protected toggleOrder(): void {
    const { by, order } = this.libraryQuery.sorting();
    const { ASC, DESC } = SortOrder;
    this.actions.setSorting({ by, order: order === ASC ? DESC : ASC });
  }
}
