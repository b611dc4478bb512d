import { CdkTrapFocus } from '@angular/cdk/a11y';
import { Component, computed, ElementRef, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PhotoNode } from '@/canvas/document/manual-mode-node';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { isSecondTap } from '@/core/dom/double-taps';
import { type BorderThickness, borderThicknessToWidth } from '@/model/design-settings';
import { type Border, BorderType, noBorder } from '@/model/image-placement';
import type { ResourceCategoryFilter } from '@/resources/on-demand/on-demand-bundle-filter';
import { SidebarTab } from '@/ui/gallery-bar/sidebar-settings';
import { type BorderChange, borderStyleFromTile } from '../../actions/borders/border-change';
import { PhotoBorderStyleAction } from '../../actions/borders/photo-border-style-action';
import { AddPlaceholderAction } from '../../actions/photos/add-placeholder-action';
import { UserActionRunner } from '../../actions/user-action-runner';
import { borderPlaces } from '../../commands/border-places';
import { CommandMenuService } from '../../commands/command-menu';
import { ManualModeFeatureAvailableQuery } from '../../document/features';
import { type BorderTile, ManualModeBordersGalleryQuery } from '../../offered-designs/borders';
import { ManualModeSelectionQuery } from '../../view/selection';
import { Gallery, type GalleryForm } from '../frame/gallery';
import { GalleryTile } from '../frame/gallery-tile';
import { BorderSettings } from './border-settings';
import { BorderTileComponent } from './border-tile';
import { SamplePhotoQuery } from './sample-photo-query';

/** How long a second click may take to make a double click of the first one. */
const DOUBLE_CLICK_MS = 200;

/** The borders that photos can have. */
@Component({
  selector: 'lv-manual-mode-border-gallery',
  imports: [BorderSettings, BorderTileComponent, CdkTrapFocus, Gallery, GalleryTile, TranslatePipe],
  templateUrl: './border-gallery.html',
  styleUrls: ['../design-gallery.css', './border-gallery.css'],
  host: { '[class.row]': 'isRow()', '(document:click)': 'closeFromOutside($event)' },
})
export class BorderGallery {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly runner = inject(UserActionRunner);
  private readonly borderAction = inject(PhotoBorderStyleAction);
  private readonly addPlaceholderAction = inject(AddPlaceholderAction);
  private readonly galleryQuery = inject(ManualModeBordersGalleryQuery);
  private readonly menuService = inject(CommandMenuService);
  private borderOfMenu: Border = noBorder;
  private readonly commands = [borderPlaces(() => this.borderOfMenu)];
  private firstClick: ReturnType<typeof setTimeout> | undefined;

  readonly form = input<GalleryForm>('sidebar');

  protected readonly isRow = computed(() => this.form() === 'row');
  protected readonly sidebarTab = SidebarTab.BORDERS;
  protected readonly hasDesignedBorders = inject(ManualModeFeatureAvailableQuery)
    .isComplexBorderFeatureActive;
  protected readonly category = signal<ResourceCategoryFilter>('ALL');
  protected readonly categories = computed(() => [
    'ALL',
    'USED',
    ...this.galleryQuery.availableCategories(),
  ]);
  protected readonly borders = this.galleryQuery.borderTilesOfCategory(this.category);
  protected readonly samplePhoto = inject(SamplePhotoQuery).photo;
  protected readonly selectedPhotos = inject(ManualModeSelectionQuery).selectedPhotos;
  /** Nothing while the selected photos have several. */
  protected readonly borderForAll = this.galleryQuery.borderStyleToApply;
  protected readonly thickness = this.galleryQuery.borderWidth;
  protected readonly color = this.galleryQuery.borderColor;
  protected readonly isSettingBorder = signal(false);

  protected readonly keyOf = keyOf;

  private readonly photoIds = computed(() => this.selectedPhotos().map(({ id }) => id));

  protected isSelected(tile: BorderTile): boolean {
    const border = this.galleryQuery.combinedSelectedBorderStyle();
    if (border?.type !== tile.type) return false;
    if (border.type === BorderType.COMPLEX) return border.borderBundleId === keyOf(tile);
    // Elsewhere one tile stands for all plain borders.
    return this.category() !== 'USED' || keyOf({ ...border }) === keyOf(tile);
  }

  /** Without a photo that can have the border, the customer may want a frame that has it. */
  protected click(tile: BorderTile, event: MouseEvent): void {
    if (isSecondTap(event)) return;
    if (this.isRow() || this.selectedPhotos().length > 0) void this.choose(tile);
    else this.firstClick = setTimeout(() => void this.choose(tile), DOUBLE_CLICK_MS);
  }

  protected async doubleClick(tile: BorderTile): Promise<void> {
    if (this.isRow() || this.selectedPhotos().length > 0) return;
    clearTimeout(this.firstClick);
    const event = { source: AnalyticsEventSource.SIDEBAR };
    await this.runner.run(this.addPlaceholderAction, event, {
      borderStyle: borderStyleFromTile(tile),
    });
  }

  protected async changeWidth(thickness: BorderThickness): Promise<void> {
    await this.change({
      type: 'CHANGE_BORDER_WIDTH',
      photoResourceIds: this.photoIds(),
      newBorderWidth: borderThicknessToWidth(thickness),
    });
  }

  protected async changeColor(newBorderColor: string): Promise<void> {
    const photoResourceIds = this.photoIds();
    await this.change({ type: 'CHANGE_BORDER_COLOR', photoResourceIds, newBorderColor });
  }

  protected closeFromOutside(event: Event): void {
    if (!event.composedPath().includes(this.host)) this.isSettingBorder.set(false);
  }

  protected async applyToAll(newBorderStyle: Border): Promise<void> {
    await this.change({ type: 'ALL', newBorderStyle });
  }

  protected openMenu(tile: BorderTile, event: MouseEvent): void {
    this.borderOfMenu = borderStyleFromTile(tile);
    this.menuService.open(event, this.commands);
  }

  private async choose(referenceTile: BorderTile): Promise<void> {
    const isPlain = referenceTile.type === BorderType.SIMPLE && this.category() !== 'USED';
    this.isSettingBorder.set(isPlain);
    const photoResourceIds = isPlain ? this.idsWithoutPlainBorder() : this.photoIds();
    // The others have only something to change about theirs.
    if (photoResourceIds.length === 0 && this.photoIds().length > 0) return;
    await this.change(
      { type: 'NODES_BASED_ON_TILE', photoResourceIds, referenceTile },
      this.isRow() ? AnalyticsEventSource.MOBILE_BOTTOM_BAR : AnalyticsEventSource.SIDEBAR,
    );
  }

  private idsWithoutPlainBorder(): readonly string[] {
    const isWithout = ({ custom: { borderStyle } }: PhotoNode) =>
      borderStyle.type !== BorderType.SIMPLE || borderStyle.width === 0;
    return this.selectedPhotos()
      .filter(isWithout)
      .map(({ id }) => id);
  }

  private async change(change: BorderChange, source = AnalyticsEventSource.SIDEBAR): Promise<void> {
    await this.runner.run(this.borderAction, { source }, change);
  }
}

function keyOf(tile: BorderTile): string {
  switch (tile.type) {
    case BorderType.NONE:
      return tile.type;
    case BorderType.SIMPLE:
      return `${tile.color}_${tile.width}`;
    case BorderType.COMPLEX:
      return tile.borderBundle.bundleId;
  }
}
