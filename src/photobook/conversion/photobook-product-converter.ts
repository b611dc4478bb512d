import { inject, Injectable } from '@angular/core';
import { LargePlacePhotos } from '@/analysis/large-places/large-place-photos';
import { withSpreadsForFewPhotos } from '@/analysis/layout/spreads-for-few-photos';
import { listToMapById } from '@/core/util/collections';
import type { Section } from '@/model/project/layout';
import { isPhotoEntry, type PlaceableResource } from '@/model/project/library';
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
  private readonly largePlacePhotos = inject(LargePlacePhotos);
  private readonly persistedDesignQuery = inject(PhotobookPersistedDesignSettingsQuery);
  private readonly designSettingsQuery = inject(DesignSettingsQuery);
  private readonly selectedProductQuery = inject(SelectedProductQuery);

  protected override readonly projectQuery = inject(PhotobookProjectQuery);
  protected override readonly projectPersistor = inject(PhotobookProjectPersistor);
  protected override readonly layoutActions = inject(ApplyPhotobookProjectLayoutActions);
  protected override readonly history = inject(PhotobookHistory);

  protected override async inFormat(
    project: PhotoBookProject,
    target: ProductData,
    addOns: readonly AddOnOption[],
  ): Promise<PhotoBookProject> {
    const { name, libraryVisibility, sections } = project;
    const design = toProjectLayout(this.persistedDesignQuery.settings(), target);
    const { layoutSettings } = design;
    const library = await this.measuredLibrary(project, target);
    return {
      ...newPhotoBookProject(target.key, addOns),
      name,
      library: withSpreadsForFewPhotos(library, { product: target, sections, layoutSettings }),
      libraryVisibility,
      sections: sections.map((section) => this.withScaledDesign(section, target)),
      layoutSettings: design,
    };
  }

  /** Projects are stored without what was measured. */
  private async measuredLibrary(
    { library, sections }: PhotoBookProject,
    target: ProductData,
  ): Promise<PlaceableResource[]> {
    const inside = new Set(sections.flatMap(({ items }) => items));
    const photos = library
      .filter(isPhotoEntry)
      .filter(({ id, selected }) => selected && inside.has(id));
    const measured = await this.largePlacePhotos.measuredForSpreads(photos, target);
    const measuredById = listToMapById(measured);
    return library.map((entry) => measuredById.get(entry.id) ?? entry);
  }

  /** The lengths of a design grow with the product. */
  private withScaledDesign(section: Section, target: ProductData): Section {
    if (!section.layoutSettings) return section;
    const scale = layoutStyleResizeFactor(this.selectedProductQuery.requireSelectedProduct());
    const design = this.designSettingsQuery.designFrom(section.layoutSettings, scale);
    return { ...section, layoutSettings: toProjectLayoutSettings(design, target) };
  }
}
