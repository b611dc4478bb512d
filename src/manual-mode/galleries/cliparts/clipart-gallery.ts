import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { isSecondTap } from '@/core/dom/double-taps';
import { isCtrlOrMetaPressed } from '@/core/dom/selection-mode';
import type { ResourceCategoryFilter } from '@/resources/on-demand/on-demand-bundle-filter';
import type { OnDemandClipartBundle } from '@/resources/on-demand/on-demand-bundle-kinds';
import { SidebarTab } from '@/ui/gallery-bar/sidebar-settings';
import { AddClipartsAction } from '../../actions/cliparts/clipart-actions';
import { UserActionRunner } from '../../actions/user-action-runner';
import {
  ManualModeClipartGalleryActions,
  ManualModeClipartGalleryQuery,
} from '../../offered-designs/cliparts';
import { Gallery, type GalleryForm } from '../frame/gallery';
import { GalleryTile } from '../frame/gallery-tile';
import { TileSelection } from '../frame/tile-selection';
import { ClipartTile } from './clipart-tile';

/**
 * The cliparts on the device. Beside the page customers select several of them; in the row below it
 * a tap brings one on the page.
 */
@Component({
  selector: 'lv-manual-mode-clipart-gallery',
  imports: [ClipartTile, Gallery, GalleryTile, TranslatePipe],
  templateUrl: './clipart-gallery.html',
  styleUrl: '../design-gallery.css',
  host: { '[class.row]': 'isRow()' },
})
export class ClipartGallery {
  private readonly runner = inject(UserActionRunner);
  private readonly addClipartsAction = inject(AddClipartsAction);
  private readonly galleryQuery = inject(ManualModeClipartGalleryQuery);
  private readonly galleryActions = inject(ManualModeClipartGalleryActions);

  readonly form = input<GalleryForm>('sidebar');

  protected readonly isRow = computed(() => this.form() === 'row');
  protected readonly sidebarTab = SidebarTab.CLIPARTS;
  protected readonly category = signal<ResourceCategoryFilter>('ALL');
  protected readonly categories = computed(() => [
    'ALL',
    'USED',
    ...this.galleryQuery.availableCategories(),
  ]);
  protected readonly cliparts = this.galleryQuery.clipartsOfCategory(this.category);
  protected readonly selectedIds = this.galleryQuery.selectedClipartBundleIds;
  protected readonly selectedCliparts = this.galleryQuery.selectedCliparts;

  protected readonly selection = new TileSelection({
    shownIds: () => this.cliparts().map(idOf),
    selectedIds: () => new Set(this.selectedIds()),
    set: (ids, direction) => this.galleryActions.setSelectedCliparts(ids, direction),
    add: (ids) => this.galleryActions.addSelectedCliparts(ids),
    remove: (ids) => this.galleryActions.removeSelectedCliparts(ids),
  });

  protected readonly idOf = idOf;

  protected click(clipart: OnDemandClipartBundle, event: MouseEvent): void {
    if (!this.isRow()) this.selection.click(clipart.bundleId, event);
    else if (!isSecondTap(event)) void this.add([clipart]);
  }

  protected clickBeside(event: MouseEvent): void {
    if (!isCtrlOrMetaPressed(event)) this.galleryActions.clearSelectedCliparts();
  }

  protected async add(clipartBundles: readonly OnDemandClipartBundle[]): Promise<void> {
    const event = { source: AnalyticsEventSource.SIDEBAR };
    await this.runner.run(this.addClipartsAction, event, { clipartBundles });
  }
}

function idOf({ bundleId }: OnDemandClipartBundle): string {
  return bundleId;
}
