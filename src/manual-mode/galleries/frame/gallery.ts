import {
  Component,
  computed,
  contentChild,
  inject,
  input,
  model,
  output,
  type Signal,
  viewChild,
} from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import type { OnDemandBundleType } from '@/backend/rest/models';
import type { ResourceCategoryFilter } from '@/resources/on-demand/on-demand-bundle-filter';
import { Select, SelectOption } from '@/ui/controls/choices/select';
import { type TabTitle, TabTitles } from '@/ui/controls/tabs/tab-titles';
import {
  ManualModeSidebarSettingsActions,
  type SidebarTab,
} from '@/ui/gallery-bar/sidebar-settings';
import { SidebarViewSettingsComponent } from '@/ui/gallery-bar/sidebar-view-settings';
import { IconPlus } from '@/ui/icons/common-icons';
import { CutOffLastElement } from './cut-off';
import { GalleryTile } from './gallery-tile';
import { GalleryTiles } from './gallery-tiles';
import { MoreDesigns } from './more-designs';

/** Beside the page as a list of one or two columns, or under it as a row that scrolls sideways. */
export type GalleryForm = 'sidebar' | 'row';

interface DesignTexts {
  readonly categories: string;
  readonly download: string;
}

const TEXTS: Partial<Record<OnDemandBundleType, DesignTexts>> = {
  Background: {
    categories: 'MANUAL_MODE.SIDEBAR.BACKGROUNDS.CATEGORIES',
    download: 'ON_DEMAND_RESOURCES.SIDEBAR.DOWNLOAD_MORE.BACKGROUND',
  },
  Clipart: {
    categories: 'MANUAL_MODE.SIDEBAR.CLIPARTS.CATEGORIES',
    download: 'ON_DEMAND_RESOURCES.SIDEBAR.DOWNLOAD_MORE.CLIPARTS',
  },
  ComplexBorder: {
    categories: 'MANUAL_MODE.SIDEBAR.BORDERS.CATEGORIES',
    download: 'ON_DEMAND_RESOURCES.SIDEBAR.DOWNLOAD_MORE.BORDERS',
  },
};

/** What all galleries have in common. What a tile shows and does is up to each of them. */
@Component({
  selector: 'lv-gallery',
  imports: [
    CutOffLastElement,
    GalleryTiles,
    IconPlus,
    Select,
    SelectOption,
    SidebarViewSettingsComponent,
    TabTitles,
    TranslatePipe,
  ],
  templateUrl: './gallery.html',
  styleUrl: './gallery.css',
  host: { '[class.row]': 'isRow()' },
})
export class Gallery<Tile> {
  private readonly translateService = inject(TranslateService);
  private readonly sidebarSettings = inject(ManualModeSidebarSettingsActions);
  private readonly moreDesigns = inject(MoreDesigns);
  private readonly list = viewChild.required<GalleryTiles<Tile>>(GalleryTiles);

  readonly form = input.required<GalleryForm>();
  /** Under which the customer's choice of one or two columns is remembered. */
  readonly sidebarTab = input.required<SidebarTab>();
  /** Without any, there is nothing to choose from. */
  readonly categories = input<readonly ResourceCategoryFilter[]>([]);
  readonly category = model<ResourceCategoryFilter>('ALL');
  /** The kind of the shop's designs that are shown here, and of which more can be downloaded. */
  readonly designs = input<OnDemandBundleType>();
  /** Width to height of the tiles in the sidebar. */
  readonly aspectRatio = input(1);
  /** How high the tiles in a row are, in px. */
  readonly rowTileSize = input(64);
  /** Width to height of the tiles in a row. */
  readonly rowTileShape = input(1);
  /** Something between the tiles or below them was clicked. */
  readonly clickBeside = output<MouseEvent>();

  protected readonly tile: Signal<GalleryTile<Tile>> = contentChild.required(GalleryTile);
  protected readonly isRow = computed(() => this.form() === 'row');
  protected readonly hasTwoColumns = this.sidebarSettings.isTwoColumnView(this.sidebarTab);
  protected readonly isEmpty = computed(() => this.tile().lvGalleryTileOf().length === 0);
  protected readonly tabs = computed((): readonly TabTitle[] =>
    this.categories().map((category) => ({
      title: this.nameOf(category),
      dataCy: null,
      active: category === this.category(),
    })),
  );

  protected readonly texts = computed(() => {
    const designs = this.designs();
    return designs && TEXTS[designs];
  });
  protected readonly canDownload = computed(() => {
    const designs = this.designs();
    if (!designs) return false;
    return this.isRow()
      ? this.moreDesigns.areOffered(designs, this.category())
      : this.moreDesigns.canChoose();
  });

  scrollToTile(index: number): void {
    this.list().scrollToTile(index);
  }

  scrollToStart(): void {
    void this.list().scrollToStart();
  }

  protected readonly nameOf = (category: ResourceCategoryFilter): string =>
    this.translateService.instant(`ON_DEMAND_RESOURCES.CATEGORIES.${category}`);

  protected choose(category: ResourceCategoryFilter | undefined): void {
    if (category === undefined) return;
    this.category.set(category);
    this.scrollToStart();
  }

  protected async download(): Promise<void> {
    const designs = this.designs();
    if (!designs) return;
    await (this.isRow()
      ? this.moreDesigns.getAll(designs, this.category())
      : this.moreDesigns.choose(designs));
  }
}
