import { inject, Injectable } from '@angular/core';
import { omit } from 'es-toolkit';
import { photobookLayoutGenerator } from '@/analysis/layout/photobook-layout-generator';
import { VersionApi } from '@/core/platform-services/version-api';
import type { Section } from '@/core/project-model/layout';
import { isPhotoEntry } from '@/core/project-model/library';
import type { PhotoBookProject } from '@/core/project-model/project';
import { transaction } from '@/core/state/transaction';
import { assertDefined } from '@/core/util/assertions';
import { LibraryPersistor } from '@/photos/library/library-store';
import { SectionPersistor } from '@/photos/library/section-store';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { layoutStyleResizeFactor } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import {
  SelectedProductPersistor,
  SelectedProductQuery,
} from '@/products/selection/selected-product-store';
import { MissingLayoutSettingsError } from '@/projects/mapping/automatic-mode/project-corrupted-error';
import { withKnownParts } from '@/projects/paged-projects/known-parts';
import type { PagedProjectRecord } from '@/projects/paged-projects/paged-project-store';
import { withStyleBorders } from '@/projects/paged-projects/project-design';
import { PhotobookPersistedDesignSettingsActions } from '../design-settings/persisted-design-settings';
import { PhotobookProjectPersistor, PhotobookProjectQuery } from './photobook-project-store';

@Injectable({ providedIn: 'root' })
export class ApplyPhotobookProjectLayoutQuery {
  private readonly productAddOnOptionsQuery = inject(ProductAddOnOptionsQuery);
  private readonly versionApi = inject(VersionApi);

  /** The project with new pages and all that follows from them. Nothing is written. */
  calculateLayout(project: PhotoBookProject, product: ProductData): PhotoBookProject {
    const { frontCoverResourceIds, backCoverResourceIds, layoutSettings } = project.layoutSettings;
    if (!layoutSettings) return MissingLayoutSettingsError.throwNewError();
    const { sections } = project;
    const library = withStyleBorders(project.library, sections, layoutSettings);
    const photos = library.filter(isPhotoEntry);
    const { layout, sectionStarts } = photobookLayoutGenerator.generateLayout({
      product,
      layoutSettings,
      images: photos.filter(({ selected }) => selected),
      frontCoverImage: frontCoverResourceIds[0],
      backCoverImage: backCoverResourceIds[0],
      sections,
      raisedPrint: this.productAddOnOptionsQuery.hasRaisedPrintOption(
        product,
        project.selectedAddOns,
      ),
      appVersion: this.versionApi.appVersion.toString(),
    });
    const known = withKnownParts(layout, project);
    return {
      ...project,
      name: project.name || (layoutSettings.title ?? '').trim(),
      productVariantKey: layout.productVariantKey,
      layout: known,
      library: [...photos, ...known.staticResources],
      sections: sections.map((section) => startingOn(sectionStarts.get(section.id), section)),
    };
  }
}

/** Each of these has a store of its own. */
function withoutStoredElsewhere(project: PhotoBookProject): PagedProjectRecord {
  return omit(project, ['library', 'libraryVisibility', 'sections', 'layoutSettings']);
}

function startingOn(startPage: number | undefined, section: Section): Section {
  return section.startPage === startPage ? section : { ...section, startPage };
}

/** Changes the open book. What fails leaves everything as it was. */
@Injectable({ providedIn: 'root' })
export class ApplyPhotobookProjectLayoutActions {
  private readonly layoutQuery = inject(ApplyPhotobookProjectLayoutQuery);
  private readonly projectQuery = inject(PhotobookProjectQuery);
  private readonly projectPersistor = inject(PhotobookProjectPersistor);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly selectedProductPersistor = inject(SelectedProductPersistor);
  private readonly designSettingsActions = inject(PhotobookPersistedDesignSettingsActions);
  private readonly libraryPersistor = inject(LibraryPersistor);
  private readonly sectionPersistor = inject(SectionPersistor);

  /** The book with these parts replaced, and with pages that fit. */
  createNewLayout(changes: Partial<PhotoBookProject> = {}): void {
    const present = this.projectQuery.project();
    assertDefined(present, 'There is no book that could be laid out');
    const product = this.selectedProductQuery.requireSelectedProduct();
    this.setProject(this.layoutQuery.calculateLayout({ ...present, ...changes }, product), product);
  }

  /** For screens that change the photos, chapters or covers themselves while they are open. */
  updateLayout(): void {
    if (this.projectQuery.isLaidOut()) return;
    const isSaved = !this.projectQuery.hasUnsavedChanges();
    transaction(() => {
      this.createNewLayout();
      // The pages were saved as they are now.
      if (isSaved) this.projectPersistor.markSaved();
    });
  }

  /** Writes a whole book, which has to be laid out already. */
  setProject(project: PhotoBookProject, product: ProductData): void {
    const { layoutSettings } = project.layoutSettings;
    if (!layoutSettings) return MissingLayoutSettingsError.throwNewError();
    const variant = product.productVariants.find(({ key }) => key === project.productVariantKey);
    transaction(() => {
      this.selectedProductPersistor.setSelectedProduct(product, variant);
      this.selectedProductPersistor.setSelectedProductAddOns(project.selectedAddOns);
      this.designSettingsActions.loadFromExistingProject(
        { ...project.layoutSettings, layoutSettings },
        layoutStyleResizeFactor(product),
      );
      this.libraryPersistor.replaceAllImages(project.library);
      this.libraryPersistor.setVisibility(project.libraryVisibility);
      this.sectionPersistor.setSections(project.sections);
      this.projectPersistor.setCurrentProject(withoutStoredElsewhere(project));
    });
  }
}
