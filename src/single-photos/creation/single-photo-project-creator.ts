import { inject, Injectable } from '@angular/core';
import { StructureGenerator } from '@/analysis/structure/structure-generator';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { type RouteName, RouteNames } from '@/core/routes';
import { resetProjectState } from '@/core/state/memories';
import { transaction } from '@/core/state/transaction';
import { assertDefined } from '@/core/util/assertions';
import { ImageSelectionQuery } from '@/photos/choosing/image-selection-store';
import { RuntimeImageErrorPersistor } from '@/photos/images/runtime-image-errors';
import { ProductGroupRepository } from '@/products/catalogue/product-group-repository';
import type { ProjectCreator, ProjectRequest } from '@/products/creation/project-creator';
import { SortOrder } from '@/products/creation/sort-resources';
import { SelectedProductPersistor } from '@/products/selection/selected-product-store';
import { SinglePhotoLibraryActions } from '../library/single-photo-library-actions';
import { ProductSpecificationFactory } from '../model/product-specification';
import { SinglePhotoFactory } from '../model/single-photo';
import { newSinglePhotoProjectInfo } from '../model/single-photo-project';
import { sortByFromImageSelection } from '../model/single-photo-sorting';
import { SinglePhotoProjectPersistor } from '../project/single-photo-project-store';

/** Makes a print of each chosen photo. The open project gives way only to a finished one. */
@Injectable({ providedIn: 'root' })
@NamedLogger('SinglePhotoProjectCreator')
export class SinglePhotoProjectCreator implements ProjectCreator {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly productGroupRepository = inject(ProductGroupRepository);
  private readonly structureGenerator = inject(StructureGenerator);
  private readonly imageSelectionQuery = inject(ImageSelectionQuery);
  private readonly runtimeImageErrorPersistor = inject(RuntimeImageErrorPersistor);
  private readonly selectedProductPersistor = inject(SelectedProductPersistor);
  private readonly projectPersistor = inject(SinglePhotoProjectPersistor);
  private readonly libraryActions = inject(SinglePhotoLibraryActions);

  initializeAnalysisDesignSettings(): void {}

  async createProject(request: ProjectRequest): Promise<readonly RouteName[]> {
    const { product, variant, resources, sortBy, sortOrder: order = SortOrder.ASC } = request;
    assertDefined(variant, 'Prints need a format');
    const parameters = { product: product.key };
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.CREATE_PROJECT, parameters);
    const productGroup = this.productGroupRepository.getProductGroupByProduct(product.key);
    const productSpecification = ProductSpecificationFactory.fromProduct(product, variant);
    const entries = this.structureGenerator
      .generateStructure(resources, Infinity)
      .map((photo) => SinglePhotoFactory.create({ photo, productSpecification }));
    const errors = this.imageSelectionQuery.selectedPhotoErrors();
    request.signal?.throwIfAborted();
    transaction(() => {
      resetProjectState();
      this.selectedProductPersistor.setSelectedProduct(product, variant);
      this.runtimeImageErrorPersistor.addImageErrors(errors);
      this.libraryActions.setSorting({ by: sortByFromImageSelection(sortBy), order });
      this.libraryActions.addSinglePhotos(entries);
      this.projectPersistor.setCurrentProject(newSinglePhotoProjectInfo(productGroup));
    });
    return [RouteNames.SinglePhotos];
  }
}
