import { inject, Injectable } from '@angular/core';
import { hasContent, markAsTempCloudProject } from '@/core/project-model/cloud-marks';
import type { Section } from '@/core/project-model/layout';
import { newPhotoBookProject, type PhotoBookProject } from '@/core/project-model/project';
import { transaction } from '@/core/state/transaction';
import { assertDefined } from '@/core/util/assertions';
import type { AddOnDialogResult } from '@/products/add-ons/add-on-product-converter-service';
import { layoutStyleResizeFactor } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { DesignSettingsQuery } from '@/products/designs/predefined-designs';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import type { ProductFormatConverter } from '@/projects/contracts/product-converter';
import { FormatChange } from '@/projects/paged-projects/format-change';
import { toProjectLayout, toProjectLayoutSettings } from '../design-settings/book-design-settings';
import { PhotobookPersistedDesignSettingsQuery } from '../design-settings/persisted-design-settings';
import { PhotobookHistory } from '../project/photobook-history';
import {
  ApplyPhotobookProjectLayoutActions,
  ApplyPhotobookProjectLayoutQuery,
} from '../project/photobook-layout';
import {
  PhotobookProjectPersistor,
  PhotobookProjectQuery,
} from '../project/photobook-project-store';

/** Makes a new book of the open one, in another format and with the same look. */
@Injectable({ providedIn: 'root' })
export class PhotobookProductConverter implements ProductFormatConverter {
  private readonly formatChange = inject(FormatChange);
  private readonly projectQuery = inject(PhotobookProjectQuery);
  private readonly projectPersistor = inject(PhotobookProjectPersistor);
  private readonly persistedDesignQuery = inject(PhotobookPersistedDesignSettingsQuery);
  private readonly designSettingsQuery = inject(DesignSettingsQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly layoutQuery = inject(ApplyPhotobookProjectLayoutQuery);
  private readonly layoutActions = inject(ApplyPhotobookProjectLayoutActions);
  private readonly history = inject(PhotobookHistory);

  showWarnings(target: ProductData): Promise<AddOnDialogResult> {
    return this.formatChange.showWarnings(this.requireProject(), target);
  }

  async convertProjectTo(target: ProductData): Promise<void> {
    if (!(await this.formatChange.begin(this.requireProject(), target))) return;
    const converted = this.inFormat(this.requireProject(), target);
    const project = this.layoutQuery.calculateLayout(converted, target);
    transaction(() => {
      this.projectPersistor.reset();
      this.layoutActions.setProject(project, target);
      this.history.reset();
    });
  }

  private inFormat(project: PhotoBookProject, target: ProductData): PhotoBookProject {
    const { name, library, libraryVisibility, sections } = project;
    const addOns = this.formatChange.convertAddOns(project, target);
    const converted: PhotoBookProject = {
      ...newPhotoBookProject(target.key, addOns),
      name,
      library,
      libraryVisibility,
      sections: sections.map((section) => this.withScaledDesign(section, target)),
      layoutSettings: toProjectLayout(this.persistedDesignQuery.settings(), target),
    };
    return hasContent(project) ? markAsTempCloudProject(converted) : converted;
  }

  /** The lengths of a design grow with the product. */
  private withScaledDesign(section: Section, target: ProductData): Section {
    if (!section.layoutSettings) return section;
    const scale = layoutStyleResizeFactor(this.selectedProductQuery.requireSelectedProduct());
    const design = this.designSettingsQuery.designFrom(section.layoutSettings, scale);
    return { ...section, layoutSettings: toProjectLayoutSettings(design, target) };
  }

  private requireProject(): PhotoBookProject {
    const project = this.projectQuery.project();
    assertDefined(project, 'There is no book that could change its format');
    return project;
  }
}
