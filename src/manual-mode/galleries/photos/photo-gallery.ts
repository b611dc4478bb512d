import {
  Component,
  computed,
  effect,
  inject,
  input,
  signal,
  untracked,
  viewChild,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { isSecondTap } from '@/core/dom/double-taps';
import { SharedResizeObserver } from '@/core/dom/element-size';
import { isCtrlOrMetaPressed } from '@/core/dom/selection-mode';
import { appLocale, pageLanguageOf } from '@/core/tenant';
import type { PhotoResource } from '@/model/project/photo';
import type { StoredPhoto } from '@/model/project/stored-resources';
import { PhotoGalleryTileComponent } from '@/photos/tiles/photo-gallery-tile';
import { PhotoSortOrder } from '@/ui/gallery-bar/gallery-settings';
import { PhotoGalleryInteractionBar } from '@/ui/gallery-bar/photo-gallery-interaction-bar';
import { SidebarTab } from '@/ui/gallery-bar/sidebar-settings';
import { IconPhotoWithMagnifier } from '@/ui/icons/photo-icons';
import { IconRemove } from '@/ui/icons/project-icons';
import { PortalService } from '@/ui/portal/portal-service';
import { AddPhotosAction } from '../../actions/photos/add-photos-action';
import { RemovePhotosGalleryAction } from '../../actions/photos/remove-photos-gallery-action';
import { UserActionRunner } from '../../actions/user-action-runner';
import { backgroundPlaces } from '../../commands/background-places';
import { command, plainCommand } from '../../commands/command';
import { CommandMenuService } from '../../commands/command-menu';
import { ManualModeFeatureAvailableQuery } from '../../document/features';
import { ProjectPhotosQuery, type ProjectPhotoTile } from '../../document/project-photos';
import { ProjectPhotosActions } from '../../document/project-photos-actions';
import { ManualModeQuery } from '../../document/query';
import { ManualModeUsageCountQuery } from '../../offered-designs/usage-counts';
import { Gallery, type GalleryForm } from '../frame/gallery';
import { GalleryTile } from '../frame/gallery-tile';
import { TileSelection } from '../frame/tile-selection';
import { SidebarAddPhotos } from './add-photos';
import { filteringSettingsToFn, sortingSettingsToFn } from './arrange-photos';
import { ManualModeImageLocationLabelsQuery } from './image-location-labels-query';
import { PhotoDetailViewDialogComponent } from './photo-detail-view';
import { PhotoGallerySettingsPersistor, PhotoGallerySettingsQuery } from './photo-gallery-settings';

const EVENT = { source: AnalyticsEventSource.SIDEBAR };

/**
 * The photos of the project. Beside the page customers select several of them and arrange the list;
 * in the row below it a tap brings a photo on the page.
 */
@Component({
  selector: 'lv-manual-mode-photo-gallery',
  imports: [
    Gallery,
    GalleryTile,
    PhotoGalleryInteractionBar,
    PhotoGalleryTileComponent,
    SidebarAddPhotos,
    TranslatePipe,
  ],
  templateUrl: './photo-gallery.html',
  styleUrl: './photo-gallery.css',
  host: { '[class.row]': 'isRow()' },
})
export class PhotoGallery {
  private readonly runner = inject(UserActionRunner);
  private readonly addPhotosAction = inject(AddPhotosAction);
  private readonly removePhotosAction = inject(RemovePhotosGalleryAction);
  private readonly galleryQuery = inject(ProjectPhotosQuery);
  private readonly galleryActions = inject(ProjectPhotosActions);
  private readonly usageCounts = inject(ManualModeUsageCountQuery).usageCounts;
  private readonly portalService = inject(PortalService);
  private readonly language = pageLanguageOf(inject(appLocale)());
  private readonly gallery = viewChild.required<Gallery<ProjectPhotoTile>>(Gallery);

  readonly form = input<GalleryForm>('sidebar');

  protected readonly isRow = computed(() => this.form() === 'row');
  protected readonly sidebarTab = SidebarTab.PHOTOS;
  protected readonly sortingOrders = [
    PhotoSortOrder.NAME,
    PhotoSortOrder.CREATION_DATE,
    PhotoSortOrder.ADDED_DATE,
  ];
  protected readonly resizeObserver = new SharedResizeObserver();
  protected readonly settingsQuery = inject(PhotoGallerySettingsQuery);
  protected readonly settingsPersistor = inject(PhotoGallerySettingsPersistor);
  protected readonly selectedIds = this.galleryQuery.selectedResourceIds;

  protected readonly allTiles = this.galleryQuery.photoGalleryTiles(
    computed(() => this.usageCounts().photoResources),
    inject(ManualModeImageLocationLabelsQuery).imageLocations,
    inject(ManualModeQuery).projectId,
  );
  protected readonly tiles = computed(() => {
    if (this.isRow()) return this.allTiles();
    const { filteringSettings, sortingSettings } = this.settingsQuery.state();
    return this.allTiles()
      .filter(filteringSettingsToFn(filteringSettings))
      .sort(sortingSettingsToFn(sortingSettings, this.language));
  });

  protected readonly selection = new TileSelection({
    shownIds: () => this.tiles().map(idOf),
    selectedIds: this.selectedIds,
    set: (ids, direction) => this.galleryActions.setSelectedResources(ids, direction),
    add: (ids) => this.galleryActions.addSelectedResources(ids),
    remove: (ids) => this.galleryActions.removeSelectedResources(ids),
  });

  protected readonly idOf = idOf;

  private readonly photoOfMenu = signal<PhotoResource | undefined>(undefined);
  private readonly menuService = inject(CommandMenuService);
  private readonly commands = [
    backgroundPlaces(
      computed(() => {
        const photo = this.photoOfMenu();
        return photo && { type: 'background-user-photo', photo };
      }),
      inject(ManualModeFeatureAvailableQuery).isBackgroundUserPhotoResourceFeatureActive,
    ),
    [
      plainCommand({ icon: IconPhotoWithMagnifier, text: 'MANUAL_MODE.PHOTO.SHOW_PREVIEW' }, () => {
        const photo = this.photoOfMenu();
        if (photo) void this.openDetailView(photo.id);
      }),
      command(RemovePhotosGalleryAction, {
        icon: IconRemove,
        text: () =>
          this.selectedIds().size > 1
            ? 'MANUAL_MODE.PHOTO.REMOVE_PHOTOS'
            : 'MANUAL_MODE.PHOTO.REMOVE_PHOTO',
      }),
    ],
  ];

  constructor() {
    // What the filter hides would be deleted or inserted unseen.
    effect(() => {
      const shown = new Set(this.tiles().map(idOf));
      const hidden = [...untracked(this.selectedIds)].filter((id) => !shown.has(id));
      if (hidden.length > 0) this.galleryActions.removeSelectedResources(hidden);
    });
  }

  protected click(id: string, event: MouseEvent | KeyboardEvent): void {
    if (!this.isRow()) this.selection.click(id, event);
    else if (!isSecondTap(event)) void this.addPhoto(id);
  }

  protected async addPhoto(id: string): Promise<void> {
    const photo = this.galleryQuery.allResourcesMap().get(id);
    if (photo) await this.addPhotos([photo]);
  }

  protected async addSelected(): Promise<void> {
    if (this.selectedIds().size > 0) await this.addPhotos(this.galleryQuery.selectedResources());
  }

  protected selectAll(): void {
    this.galleryActions.setSelectedResources(this.tiles().map(idOf));
  }

  protected clickBeside(event: MouseEvent): void {
    if (!isCtrlOrMetaPressed(event)) this.galleryActions.clearSelectedResources();
  }

  protected openMenu(event: MouseEvent, { id, photoResource }: ProjectPhotoTile): void {
    this.photoOfMenu.set(photoResource);
    if (this.menuService.open(event, this.commands)) this.selection.include(id);
  }

  protected async removePhoto(id: string): Promise<void> {
    const ids = this.selectedIds().has(id) ? [...this.selectedIds()] : [id];
    await this.runner.run(this.removePhotosAction, EVENT, ids);
  }

  /** Goes on with the photo that was seen last. */
  protected async openDetailView(id: string): Promise<void> {
    const tiles = this.tiles();
    const { selectedIndex } = await this.portalService.openDialog(PhotoDetailViewDialogComponent, {
      photos: tiles.map(({ photoResource }) => photoResource),
      selectedIndex: tiles.findIndex((tile) => tile.id === id),
    });
    const seen = tiles[selectedIndex];
    if (!seen) return;
    this.scrollToFirst([seen.id]);
    this.galleryActions.setSelectedResources([seen.id]);
  }

  protected scrollToFirst(ids: readonly string[]): void {
    const index = this.tiles().findIndex(({ id }) => ids.includes(id));
    if (index >= 0) this.gallery().scrollToTile(index);
  }

  private async addPhotos(photoResources: readonly StoredPhoto[]): Promise<void> {
    await this.runner.run(this.addPhotosAction, EVENT, { photoResources, onlyReplace: false });
  }
}

function idOf({ id }: ProjectPhotoTile): string {
  return id;
}
