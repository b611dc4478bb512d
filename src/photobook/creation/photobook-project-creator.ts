import { inject, Injectable } from '@angular/core';
import { LargePlacePhotos } from '@/analysis/large-places/large-place-photos';
import { StructureGenerator } from '@/analysis/structure/structure-generator';
import { NamedLogger } from '@/core/logger/logger';
import { RouteNames } from '@/core/routes';
import type { PlaceablePhoto } from '@/model/project/library';
import { newPhotoBookProject, type PhotoBookProject } from '@/model/project/project';
import {
  maxNumberOfImages,
  minRecommendedNumberOfPhotos,
} from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import type { ProjectRequest } from '@/products/creation/project-creator';
import { PagedProjectCreator } from '@/projects/paged-projects/paged-project-creator';
import { PhotobookPersistedDesignSettingsActions } from '../design-settings/persisted-design-settings';
import { ProjectDesignSettingsActions } from '../design-settings/project-design-settings-actions';
import {
  ApplyPhotobookProjectLayoutActions,
  ApplyPhotobookProjectLayoutQuery,
} from '../project/photobook-layout';
import { DesignOfNewBook } from './design-of-new-book';
import { SectionsOfNewBook } from './sections-of-new-book';

@Injectable({ providedIn: 'root' })
@NamedLogger('PhotobookProjectCreator')
export class PhotobookProjectCreator extends PagedProjectCreator<PhotoBookProject> {
  private readonly structureGenerator = inject(StructureGenerator);
  private readonly largePlacePhotos = inject(LargePlacePhotos);
  private readonly sectionsOfNewBook = inject(SectionsOfNewBook);
  private readonly designOfNewBook = inject(DesignOfNewBook);
  private readonly layoutQuery = inject(ApplyPhotobookProjectLayoutQuery);
  private readonly persistedDesignActions = inject(PhotobookPersistedDesignSettingsActions);
  private readonly editedDesignActions = inject(ProjectDesignSettingsActions);

  constructor() {
    super(RouteNames.Photobook, inject(ApplyPhotobookProjectLayoutActions));
  }

  override initializeAnalysisDesignSettings(): void {
    this.persistedDesignActions.resetToDefaults();
  }

  protected override async projectOf(request: ProjectRequest): Promise<PhotoBookProject> {
    const { product, addons, resources, withAi } = request;
    // Who wants all photos used is told which of them find no place.
    const limit = withAi ? maxNumberOfImages(product) : Infinity;
    const fewest = minRecommendedNumberOfPhotos(product);
    const structure = this.structureGenerator.generateStructure(resources, limit, fewest);
    const [photos, sections] = await Promise.all([
      this.measured(structure, product),
      this.sectionsOfNewBook.sectionsOf(structure, request),
    ]);
    const design = this.designOfNewBook.designFor({ product, photos, sections });
    const selectedAddOns = this.designOfNewBook.addOnsFor(addons);
    const book = { ...newPhotoBookProject(product.key, selectedAddOns), ...design, sections };
    return this.layoutQuery.calculateLayout(book, product);
  }

  private async measured(photos: readonly PlaceablePhoto[], product: ProductData) {
    const forSpreads = await this.largePlacePhotos.measuredForSpreads(photos, product);
    return this.largePlacePhotos.measuredForCovers(forSpreads, product);
  }

  protected override reloadEditedDesign(): void {
    this.editedDesignActions.loadDataFromStore(false);
  }
}
