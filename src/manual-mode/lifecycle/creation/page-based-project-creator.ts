import { inject, Injectable } from '@angular/core';
import { StructureGenerator } from '@/analysis/structure/structure-generator';
import type { NodeMap } from '@/canvas/document/manual-mode-node';
import { AnalyticsEvent, AnalyticsEventSource } from '@/core/analytics-events';
import { Degree } from '@/core/geometry/units';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { type RouteName, RouteNames } from '@/core/routes';
import { resetProjectState } from '@/core/state/memories';
import { transaction } from '@/core/state/transaction';
import { newUuid } from '@/core/values';
import { toAddOnReference } from '@/model/project/project';
import { ImageSelectionQuery } from '@/photos/choosing/image-selection-store';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { maxNumberOfImages } from '@/products/catalogue/product-attributes';
import type { ProjectCreator, ProjectRequest } from '@/products/creation/project-creator';
import { ResourceSortBy, SortOrder } from '@/products/creation/sort-resources';
import { FeatureAvailableCheckerService } from '@/products/features/feature-available-checker-service';
import { MissingFeatureHandlerService } from '@/products/features/missing-feature-handler-service';
import { photoResourceMapper } from '@/projects/mapping/resources/photo-resource-mapper';
import { PhotoSortOrder } from '@/ui/gallery-bar/gallery-settings';
import { UserActionRunner } from '../../actions/user-action-runner';
import { featureDataFromBackend } from '../../document/mapping/metadata-mapping';
import { defaultManualModeMetadata, type ManualModeMetadata } from '../../document/metadata';
import { withPageBackgrounds } from '../../document/page-backgrounds/fit-page-backgrounds';
import {
  pageBackgroundNodes,
  whiteBackgroundCustom,
} from '../../document/page-backgrounds/page-backgrounds';
import type { ManualModeDocument } from '../../document/state';
import { PhotoGallerySettingsPersistor } from '../../galleries/photos/photo-gallery-settings';
import { VariantContextQuery } from '../../page-layouts/variant-context-query';
import { OfferTurnedPageAction } from '../../pages/offer-turned-page-action';
import { adaptPageCountToVariant } from '../../pages/page-structure';
import { ManualModeWarningPersistor } from '../../view/warning-settings';
import { ManualModeInitializationActions } from '../manual-mode-initialization-actions';
import { withPhotosPlaced } from './photos-on-new-pages';

/** Begins products such as posters and cards, whose pages come with frames for the photos. */
@Injectable({ providedIn: 'root' })
@NamedLogger('PageBasedProjectCreator')
export class PageBasedProjectCreator implements ProjectCreator {
  private readonly structureGenerator = inject(StructureGenerator);
  private readonly missingFeatureHandlerService = inject(MissingFeatureHandlerService);
  private readonly featureAvailableChecker = inject(FeatureAvailableCheckerService);
  private readonly addOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly contextQuery = inject(VariantContextQuery);
  private readonly imageSelectionQuery = inject(ImageSelectionQuery);
  private readonly initializationActions = inject(ManualModeInitializationActions);
  private readonly gallerySettingsPersistor = inject(PhotoGallerySettingsPersistor);
  private readonly warningPersistor = inject(ManualModeWarningPersistor);
  private readonly runner = inject(UserActionRunner);
  private readonly offerTurnedPageAction = inject(OfferTurnedPageAction);
  private readonly analyticsService = inject(AnalyticsService);

  /** Nothing is arranged by itself here. */
  initializeAnalysisDesignSettings(): void {}

  async createProject(request: ProjectRequest): Promise<readonly RouteName[]> {
    const { product, resources, sortBy, sortOrder } = request;
    const event = { product: product.key };
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.CREATE_PROJECT, event);
    const photos = this.structureGenerator
      .generateStructure(resources, maxNumberOfImages(product))
      .map(({ resource }) => photoResourceMapper.toBackend(resource));
    const { nodes, app } = await this.newDocument(request);
    const filled = withPhotosPlaced(
      { nodes, app },
      {
        photoIds: photos.map(({ id }) => id),
        coversPages: this.featureAvailableChecker.isAutoFullSizeFeatureActive(
          app.metadata.enabledFeatures,
        ),
      },
    );
    const [selectedPage = ''] = app.pages;
    const document = { nodes: filled, pluginData: {}, app: { ...app, selectedPage } };
    const imageErrors = this.imageSelectionQuery.selectedPhotoErrors();
    transaction(() => {
      resetProjectState();
      this.initializationActions.fillStores(
        { document, photos, imageErrors, isChanged: photos.length > 0 },
        false,
      );
      if (sortBy && sortOrder) this.sortGallery(sortBy, sortOrder);
      this.warningPersistor.addEmptyPageIdsToIgnore(app.pages);
    });
    await this.runner.run(this.offerTurnedPageAction, { source: AnalyticsEventSource.UNKNOWN });
    return [RouteNames.ManualMode];
  }

  /** The pages of the product, with what lies on them from the start. */
  private async newDocument(request: ProjectRequest): Promise<ManualModeDocument> {
    const { product } = request;
    const metadata = await this.newMetadata(request);
    const empty: ManualModeDocument = { nodes: new Map(), app: { pages: [], metadata } };
    const context = await this.contextQuery.contextFor(empty.nodes, product);
    const { nodes, app } = adaptPageCountToVariant(empty, product.key, context);
    return { nodes: app.pages.reduce(withBackground, nodes), app: { ...app, metadata } };
  }

  private async newMetadata({ product, addons }: ProjectRequest): Promise<ManualModeMetadata> {
    const { addedFeatures, featureData } =
      await this.missingFeatureHandlerService.initializeFeatureDataWithDefaults(
        product.allowedFeatures,
      );
    const raisedPrintDefault = this.addOnOptionsQuery.hasRaisedPrintOption(product, addons);
    return {
      ...defaultManualModeMetadata,
      id: newUuid(),
      productKey: product.key,
      selectedAddOns: addons.map(toAddOnReference),
      enabledFeatures: addedFeatures,
      featureData: featureDataFromBackend({ ...featureData, raisedPrint: { raisedPrintDefault } }),
    };
  }

  private sortGallery(sortBy: ResourceSortBy, sortOrder: SortOrder): void {
    this.gallerySettingsPersistor.setSortingSettings({
      order: sortBy === ResourceSortBy.DATE ? PhotoSortOrder.CREATION_DATE : PhotoSortOrder.NAME,
      ascending: sortOrder === SortOrder.ASC,
    });
  }
}

/** A new page is white where the product has nothing else on it. */
function withBackground(nodes: NodeMap, pageId: string): NodeMap {
  if (pageBackgroundNodes(nodes, pageId).length > 0) return nodes;
  const context = { pageRotation: Degree(0), sizes: new Map() };
  return withPageBackgrounds(nodes, pageId, [whiteBackgroundCustom('Full')], context);
}
