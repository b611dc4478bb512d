import { inject, Injectable } from '@angular/core';
import type { Section } from '@/model/project/layout';
import {
  type AddOnOption,
  newPhotoBookProject,
  type PhotoBookProject,
} from '@/model/project/project';
import { layoutStyleResizeFactor } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { PagedProductConverter } from '@/projects/paged-projects/paged-product-converter';
import { toProjectLayout, toProjectLayoutSettings } from '../design-settings/book-design-settings';
import { PhotobookPersistedDesignSettingsQuery } from '../design-settings/persisted-design-settings';
import { PhotobookHistory } from '../project/photobook-history';
import { ApplyPhotobookProjectLayoutActions } from '../project/photobook-layout';
import {
  PhotobookProjectPersistor,
  PhotobookProjectQuery,
} from '../project/photobook-project-store';

@Injectable({ providedIn: 'root' })
export class PhotobookProductConverter extends PagedProductConverter<PhotoBookProject> {
  private readonly persistedDesignQuery = inject(PhotobookPersistedDesignSettingsQuery);
  private readonly designSettingsQuery = inject(DesignSettingsQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);

  protected override readonly projectQuery = inject(PhotobookProjectQuery);
  protected override readonly projectPersistor = inject(PhotobookProjectPersistor);
  protected override readonly layoutActions = inject(ApplyPhotobookProjectLayoutActions);
  protected override readonly history = inject(PhotobookHistory);

  protected override inFormat(
    project: PhotoBookProject,
    target: ProductData,
    addOns: readonly AddOnOption[],
  ): PhotoBookProject {
    const { name, library, libraryVisibility, sections } = project;
    return {
      ...newPhotoBookProject(target.key, addOns),
      name,
      library,
      libraryVisibility,
      sections: sections.map((section) => this.withScaledDesign(section, target)),
      layoutSettings: toProjectLayout(this.persistedDesignQuery.settings(), target),
    };
  }

  /** The lengths of a design grow with the product. */
  private withScaledDesign(section: Section, target: ProductData): Section {
    if (!section.layoutSettings) return section;
    const scale = layoutStyleResizeFactor(this.selectedProductQuery.requireSelectedProduct());
    const design = this.designSettingsQuery.designFrom(section.layoutSettings, scale);
    return { ...section, layoutSettings: toProjectLayoutSettings(design, target) };
  }
}
