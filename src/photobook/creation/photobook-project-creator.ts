import { inject, Injectable } from '@angular/core';
import { StructureGenerator } from '@/analysis/structure/structure-generator';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { newPhotoBookProject, type PhotoBookProject } from '@/core/project-model/project';
import { type RouteName, RouteNames } from '@/core/routes';
import { transaction } from '@/core/state/transaction';
import { RuntimeImageErrorPersistor } from '@/photos/images/runtime-image-errors';
import { ImageSelectionQuery } from '@/photos/selection/image-selection-store';
import { maxNumberOfImages } from '@/products/catalogue/product-attributes';
import type { ProjectCreator, ProjectRequest } from '@/products/creation/project-creator-service';
import { ProjectStateResetService } from '@/projects/open-project/project-state-reset-service';
import { PhotobookPersistedDesignSettingsActions } from '../design-settings/persisted-design-settings';
import { ProjectDesignSettingsActions } from '../design-settings/project-design-settings-actions';
import {
  ApplyPhotobookProjectLayoutActions,
  ApplyPhotobookProjectLayoutQuery,
} from '../project/photobook-layout';
import { PhotobookRegistration } from '../project/photobook-registration';
import { DesignOfNewBook } from './design-of-new-book';
import { SectionsOfNewBook } from './sections-of-new-book';

/** Makes a book of the chosen photos. The open project gives way only to a finished one. */
@Injectable({ providedIn: 'root' })
@NamedLogger('PhotobookProjectCreator')
export class PhotobookProjectCreator implements ProjectCreator {
  private readonly analyticsService = inject(AnalyticsService);
  private readonly structureGenerator = inject(StructureGenerator);
  private readonly sectionsOfNewBook = inject(SectionsOfNewBook);
  private readonly designOfNewBook = inject(DesignOfNewBook);
  private readonly layoutQuery = inject(ApplyPhotobookProjectLayoutQuery);
  private readonly layoutActions = inject(ApplyPhotobookProjectLayoutActions);
  private readonly persistedDesignActions = inject(PhotobookPersistedDesignSettingsActions);
  private readonly editedDesignActions = inject(ProjectDesignSettingsActions);
  private readonly imageSelectionQuery = inject(ImageSelectionQuery);
  private readonly runtimeImageErrorPersistor = inject(RuntimeImageErrorPersistor);
  private readonly projectStateResetService = inject(ProjectStateResetService);

  constructor() {
    // What is designed during the analysis has to go when the customer gives that up.
    inject(PhotobookRegistration);
  }

  initializeAnalysisDesignSettings(): void {
    this.persistedDesignActions.resetToDefaults();
  }

  async createProject(request: ProjectRequest): Promise<readonly RouteName[]> {
    const { product } = request;
    const parameters = { product: product.key };
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.CREATE_PROJECT, parameters);
    const project = this.layoutQuery.calculateLayout(await this.bookOf(request), product);
    transaction(() => {
      this.projectStateResetService.resetProjectState();
      this.layoutActions.setProject(project, product);
      this.runtimeImageErrorPersistor.addImageErrors(
        this.imageSelectionQuery.selectedPhotoErrors(),
      );
      this.editedDesignActions.loadDataFromStore(false);
    });
    return [RouteNames.Photobook];
  }

  private async bookOf(request: ProjectRequest): Promise<PhotoBookProject> {
    const { product, addons, resources } = request;
    const photos = this.structureGenerator.generateStructure(resources, maxNumberOfImages(product));
    const sections = await this.sectionsOfNewBook.sectionsOf(photos, request);
    const design = this.designOfNewBook.designFor({ product, photos, sections });
    const selectedAddOns = this.designOfNewBook.addOnsFor(addons);
    return { ...newPhotoBookProject(product.key, selectedAddOns), ...design, sections };
  }
}
