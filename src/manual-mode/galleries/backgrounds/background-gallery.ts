import { Component, computed, inject, input, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PageOrHalf } from '@/canvas/document/page-nodes';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { PredefinedColors } from '@/products/designs/predefined-colors';
import type { ResourceCategoryFilter } from '@/resources/on-demand/on-demand-bundle-filter';
import { SidebarTab } from '@/ui/gallery-bar/sidebar-settings';
import { SidebarViewSettingsComponent } from '@/ui/gallery-bar/sidebar-view-settings';
import { ApplyToAllPageBackgroundAction } from '../../actions/backgrounds/all-pages-background-actions';
import {
  BackgroundChoice,
  backgroundTileToResource,
} from '../../actions/backgrounds/background-choice';
import { UserActionRunner } from '../../actions/user-action-runner';
import { backgroundPlaces } from '../../commands/background-places';
import { CommandMenuService } from '../../commands/command-menu';
import { ManualModeFeatureAvailableQuery } from '../../document/features';
import { ManualModeApplyBackgroundWithSideActionQuery } from '../../document/page-backgrounds/background-sides';
import { backgroundsEqual } from '../../document/page-backgrounds/page-backgrounds';
import { ManualModeQuery } from '../../document/query';
import {
  type BackgroundSelectionItem,
  ManualModeBackgroundGalleryQuery,
} from '../../offered-designs/backgrounds';
import { Gallery, type GalleryForm } from '../frame/gallery';
import { GalleryTile } from '../frame/gallery-tile';
import { BackgroundColorPicker } from './background-color-picker';
import { BackgroundTile } from './background-tile';

/** Colours, pictures and photos that pages can have behind all else. */
@Component({
  selector: 'lv-manual-mode-background-gallery',
  imports: [
    BackgroundColorPicker,
    BackgroundTile,
    Gallery,
    GalleryTile,
    SidebarViewSettingsComponent,
    TranslatePipe,
  ],
  templateUrl: './background-gallery.html',
  styleUrl: './background-gallery.css',
  host: { '[class.row]': 'isRow()' },
})
export class BackgroundGallery {
  private readonly galleryQuery = inject(ManualModeBackgroundGalleryQuery);
  private readonly sidesQuery = inject(ManualModeApplyBackgroundWithSideActionQuery);
  private readonly choice = inject(BackgroundChoice);
  private readonly runner = inject(UserActionRunner);
  private readonly menuService = inject(CommandMenuService);

  readonly form = input<GalleryForm>('sidebar');

  protected readonly applyToAllAction = inject(ApplyToAllPageBackgroundAction);
  protected readonly isOffered = inject(ManualModeFeatureAvailableQuery)
    .isAnyBackgroundFeatureActive;
  protected readonly isBook = inject(ManualModeQuery).isPhotobookProduct;
  protected readonly sidebarTab = SidebarTab.BACKGROUNDS;
  protected readonly isRow = computed(() => this.form() === 'row');
  protected readonly category = signal<ResourceCategoryFilter>('ALL');
  protected readonly categories = computed((): readonly ResourceCategoryFilter[] => [
    'ALL',
    'USED',
    'COLORS',
    ...(this.isRow() ? [] : ['USER_PHOTOS']),
    ...this.galleryQuery.availableCategories(),
  ]);
  protected readonly tiles = this.galleryQuery.backgroundTiles(this.category);

  /** In a row there is no room to choose a half where there is a whole. */
  protected readonly sides = computed((): readonly PageOrHalf[] => {
    const { canExecuteFull, canExecuteLeft, canExecuteRight } = this.sidesQuery;
    const full: PageOrHalf[] = canExecuteFull() ? ['Full'] : [];
    const left: PageOrHalf[] = canExecuteLeft() ? ['Left'] : [];
    const right: PageOrHalf[] = canExecuteRight() ? ['Right'] : [];
    return this.isRow() ? [...full, ...left, ...right].slice(0, 1) : [...left, ...right, ...full];
  });

  protected readonly keyOf = keyOf;

  private readonly itemOfMenu = signal<BackgroundSelectionItem | undefined>(undefined);
  private readonly commands = backgroundPlaces(this.itemOfMenu);

  constructor() {
    void inject(PredefinedColors).load();
  }

  protected usedSides(item: BackgroundSelectionItem): readonly PageOrHalf[] {
    const { left, right, full } = this.galleryQuery.currentPageBackgroundState();
    const background = backgroundTileToResource(item);
    const present = { Left: left, Right: right, Full: full };
    return (['Left', 'Right', 'Full'] as const).filter((side) => {
      const here = present[side];
      return here && backgroundsEqual(here, background);
    });
  }

  protected async apply(item: BackgroundSelectionItem, side: PageOrHalf): Promise<void> {
    await this.choice.apply(item, side, AnalyticsEventSource.SIDEBAR);
  }

  protected openMenu(event: MouseEvent, item: BackgroundSelectionItem): void {
    this.itemOfMenu.set(item);
    this.menuService.open(event, [this.commands]);
  }

  protected async applyToAll(): Promise<void> {
    await this.runner.run(this.applyToAllAction, { source: AnalyticsEventSource.SIDEBAR });
  }
}

function keyOf(item: BackgroundSelectionItem): string {
  switch (item.type) {
    case 'background-color':
      return item.color;
    case 'background-bundle':
      return item.bundle.bundleId;
    case 'background-user-photo':
      return item.photo.id;
  }
}
