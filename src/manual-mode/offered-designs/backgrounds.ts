import { computed, inject, Injectable, type Signal } from '@angular/core';
import { isBackgroundPhotoNode } from '@/canvas/document/node-kinds';
import type { PhotoResource } from '@/model/project/photo';
import { PredefinedColors } from '@/products/designs/predefined-colors';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import type { ResourceCategoryFilter } from '@/resources/on-demand/on-demand-bundle-filter';
import type { OnDemandBackgroundBundle } from '@/resources/on-demand/on-demand-bundle-kinds';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';
import { ManualModeFeatureAvailableQuery } from '../document/features';
import { pageBackgroundsByPosition } from '../document/page-backgrounds/page-backgrounds';
import { ManualModePageQuery } from '../document/page-query';
import { ProjectPhotosQuery } from '../document/project-photos';
import { ManualModeQuery } from '../document/query';
import { DownloadedDesigns } from './downloaded-designs';
import { ManualModeUsageCountQuery } from './usage-counts';

/** Something of which customers can make a background. */
export type BackgroundSelectionItem =
  | { readonly type: 'background-color'; readonly color: string }
  | { readonly type: 'background-bundle'; readonly bundle: OnDemandBackgroundBundle }
  | { readonly type: 'background-user-photo'; readonly photo: PhotoResource };

type Category = Signal<ResourceCategoryFilter>;

/** What the galleries of backgrounds offer, as far as the project has the features for it. */
@Injectable({ providedIn: 'root' })
export class ManualModeBackgroundGalleryQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly pageQuery = inject(ManualModePageQuery);
  private readonly galleryQuery = inject(ProjectPhotosQuery);
  private readonly features = inject(ManualModeFeatureAvailableQuery);
  private readonly predefinedColors = inject(PredefinedColors).colors;
  private readonly usageCounts = inject(ManualModeUsageCountQuery).usageCounts;

  private readonly designs = new DownloadedDesigns({
    bundles: inject(OnDemandBundlesQuery).backgroundSignal,
    isOffered: ({ fileIds: { pngBackgroundId, svgBackgroundId } }) =>
      pngBackgroundId !== undefined
        ? this.features.isBackgroundPNGResourceFeatureActive()
        : svgBackgroundId !== undefined && this.features.isBackgroundSVGResourceFeatureActive(),
    usageCounts: () => this.usageCounts().backgroundBundleIds,
  });

  readonly availableCategories = this.designs.categories;

  /** What lies behind the shown page and its halves. */
  readonly currentPageBackgroundState = computed(() => {
    const backgrounds = pageBackgroundsByPosition(
      this.query.nodes(),
      this.pageQuery.selectedPageId(),
    );
    return {
      left: backgrounds.get('Left')?.custom,
      right: backgrounds.get('Right')?.custom,
      full: backgrounds.get('Full')?.custom,
    };
  });

  /** Photos that are backgrounds already, so that other pages can have them too. */
  private readonly photos = computed(() => {
    if (!this.features.isBackgroundUserPhotoResourceFeatureActive()) return [];
    const backgrounds = [...this.query.nodes().values()].filter(isBackgroundPhotoNode);
    const ids = new Set(backgrounds.map(({ custom }) => custom.projectPageResource.resourceId));
    return [...ids].flatMap((id = '') => this.galleryQuery.allResourcesMap().get(id) ?? []);
  });

  /** The project's own ones first. */
  private readonly colors = computed(() => {
    if (!this.features.isBackgroundColorFeatureActive()) return [];
    return [...new Set([...this.query.metadata().customColors, ...this.predefinedColors()])];
  });

  backgroundTiles(category: Category): Signal<readonly BackgroundSelectionItem[]> {
    const bundles = this.designs.ofCategory(category);
    return computed(() => {
      switch (category()) {
        case 'ALL':
          return this.tilesOf(this.photos(), this.colors(), bundles());
        case 'USED':
          return this.tilesOf(this.photos(), this.usedColors(), bundles());
        case 'COLORS':
          return this.tilesOf([], this.colors(), []);
        case 'USER_PHOTOS':
          return this.tilesOf(this.photos(), [], []);
        default:
          return this.tilesOf([], [], bundles());
      }
    });
  }

  private usedColors(): readonly string[] {
    const { backgroundColors } = this.usageCounts();
    return this.colors().filter((color) => backgroundColors.has(color));
  }

  private tilesOf(
    photos: ReturnType<typeof this.photos>,
    colors: readonly string[],
    bundles: readonly OnDemandBackgroundBundle[],
  ): BackgroundSelectionItem[] {
    const projectId = this.query.projectId();
    return [
      ...photos.map((stored) => ({
        type: 'background-user-photo' as const,
        photo: photoResourceMapper.backendToAutomaticMode(stored, projectId),
      })),
      ...colors.map((color) => ({ type: 'background-color' as const, color })),
      ...bundles.map((bundle) => ({ type: 'background-bundle' as const, bundle })),
    ];
  }
}
