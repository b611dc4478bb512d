import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import { VersionApi } from '@/core/platform-services/version-api';
import { productSelectionResourceId, StaticResourceId } from '@/core/resource-kinds';
import { appLocale } from '@/core/tenant';
import type { PostResourceDownloadListener } from '@/platform/startup/designer-on-post-resource-download';
import { StaticResourceService } from '@/resources/static-resource-service';
import { ProductAddOnOptionsActions } from '../add-ons/add-on-option-store';
import { productSelectionModel } from './catalogue-checks';
import type { ProductSelectionModel } from './catalogue-model';
import { withKnownMembers } from './known-members';
import { ProductAttributeTranslationRepository } from './product-attribute-translation-repository';
import { groupsWithCategory, ProductCategoryRepository } from './product-category-repository';
import { ProductGroupRepository } from './product-group-repository';
import { ProductMetadataRepository } from './product-metadata-repository';
import { firstPictureOf, ProductPictures } from './product-pictures';
import { ProductResourceRepository } from './product-resource-repository';

/** Fills the repositories with the catalogue. */
@Injectable({ providedIn: 'root' })
export class ProductCatalogueLoader implements PostResourceDownloadListener {
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly versionApi = inject(VersionApi);
  private readonly locale = inject(appLocale);
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly productAddOnOptionsActions = inject(ProductAddOnOptionsActions);
  private readonly productCategoryRepository = inject(ProductCategoryRepository);
  private readonly productGroupRepository = inject(ProductGroupRepository);
  private readonly attributeTranslations = inject(ProductAttributeTranslationRepository);
  private readonly productResourceRepository = inject(ProductResourceRepository);
  private readonly productPictures = inject(ProductPictures);

  async onPostResourceDownload(): Promise<void> {
    const version = this.staticResourceService.getResourceVersion(StaticResourceId.PRODUCTS);
    const id = productSelectionResourceId(this.versionApi.appVersion, this.locale());
    const content = await this.staticResourceService.getJsonResourceContent(id);
    const catalogue = withKnownMembers(v.parse(productSelectionModel, content));
    this.fill(version, catalogue);
    // The first screen opens with them.
    void this.productPictures.preload(catalogue.rootCategory.subCategories.flatMap(firstPictureOf));
  }

  private fill(version: string | number, catalogue: ProductSelectionModel): void {
    const { products, addOnOptions, rootCategory, productGroups } = catalogue;
    this.productMetadataRepository.setProductsMetadata(version, products);
    this.productAddOnOptionsActions.setup(addOnOptions);
    this.productCategoryRepository.setRootCategory(rootCategory);
    this.productGroupRepository.setProductGroups(productGroups, visibleGroupsOf(catalogue));
    this.attributeTranslations.setProductAttributeTranslations(catalogue.attributes);
    this.productResourceRepository.setProjectResources(catalogue.resources);
  }
}

function visibleGroupsOf({ rootCategory, productGroups }: ProductSelectionModel) {
  const visible = new Map(groupsWithCategory(rootCategory));
  return productGroups.filter(({ productGroupId }) => visible.has(productGroupId));
}
