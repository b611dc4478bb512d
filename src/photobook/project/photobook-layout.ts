import { inject, Injectable } from '@angular/core';
import { omit } from 'es-toolkit';
import { photobookLayoutGenerator } from '@/analysis/layout/photobook-layout-generator';
import { withNeededSpreads } from '@/analysis/layout/spreads-for-few-photos';
import { VersionApi } from '@/core/platform-services/version-api';
import type { Section } from '@/model/project/layout';
import { isPhotoEntry } from '@/model/project/library';
import type { PhotoBookProject } from '@/model/project/project';
import { ProductAddOnOptionsQuery } from '@/products/add-ons/add-on-option-store';
import { layoutStyleResizeFactor } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { MissingLayoutSettingsError } from '@/projects/mapping/automatic-mode/project-corrupted-error';
import { pagesAndEntries } from '@/projects/paged-projects/known-parts';
import { PagedProjectLayoutActions } from '@/projects/paged-projects/paged-project-layout-actions';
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
    const library = withNeededSpreads(withStyleBorders(project.library, sections, layoutSettings), {
      product,
      layoutSettings,
      sections,
    });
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
    return {
      ...project,
      ...pagesAndEntries(layout, { ...project, library }),
      name: project.name || (layoutSettings.title ?? '').trim(),
      productVariantKey: layout.productVariantKey,
      sections: sections.map((section) => startingOn(sectionStarts.get(section.id), section)),
    };
  }
}

function startingOn(startPage: number | undefined, section: Section): Section {
  return section.startPage === startPage ? section : { ...section, startPage };
}

/** Changes the open book. */
@Injectable({ providedIn: 'root' })
export class ApplyPhotobookProjectLayoutActions extends PagedProjectLayoutActions<PhotoBookProject> {
  private readonly layoutQuery = inject(ApplyPhotobookProjectLayoutQuery);
  private readonly designSettingsActions = inject(PhotobookPersistedDesignSettingsActions);

  constructor() {
    super(inject(PhotobookProjectQuery), inject(PhotobookProjectPersistor));
  }

  override calculateLayout(project: PhotoBookProject, product: ProductData) {
    return this.layoutQuery.calculateLayout(project, product);
  }

  protected override setDesign(project: PhotoBookProject, product: ProductData): void {
    const { layoutSettings } = project.layoutSettings;
    if (!layoutSettings) return MissingLayoutSettingsError.throwNewError();
    this.designSettingsActions.loadFromExistingProject(
      { ...project.layoutSettings, layoutSettings },
      layoutStyleResizeFactor(product),
    );
  }

  protected override withoutDesign(project: PhotoBookProject) {
    return omit(project, ['layoutSettings']);
  }
}
