import { inject, Injectable } from '@angular/core';
import { GrowingBox } from '@/canvas/rich-text/layout/growing-box';
import { isBookProduct, isPageBasedProduct } from '@/model/project/product';
import { FeatureAvailableCheckerService } from '@/products/features/feature-available-checker-service';
import { ManualModeCalendariumConversionQuery } from '../../document/calendarium-conversion-query';
import { ManualModeQuery } from '../../document/query';
import type { ManualModeDocument } from '../../document/state';
import type { VariantContext } from '../../page-layouts/adapt-to-variant';
import { adaptPageCountToVariant } from '../../pages/page-structure';
import { AddOnsOnProductQuery } from './add-ons-on-product';
import { keptSmartLayout, withScaledLetters, withWholeTexts } from './changed-product';
import { withKeptShapes } from './kept-shapes';
import { formatBeforeOf, variantKeyFor } from './pages-on-product';

/** Gives the open project the pages and the add-ons of another product. */
@Injectable({ providedIn: 'root' })
export class DocumentOnProductQuery {
  private readonly query = inject(ManualModeQuery);
  private readonly calendariumConversionQuery = inject(ManualModeCalendariumConversionQuery);
  private readonly growingBox = inject(GrowingBox);
  private readonly featureAvailableChecker = inject(FeatureAvailableCheckerService);
  private readonly addOnsQuery = inject(AddOnsOnProductQuery);

  async documentOn(context: VariantContext): Promise<ManualModeDocument> {
    const before = this.query.persistedData();
    const { layouts } = context;
    const { product } = layouts;
    const variantKey = variantKeyFor(before, product);
    const withAddOns = await this.addOnsQuery.metadataWithAddOnsOf(product);
    const metadata = { ...withAddOns, productKey: product.key };
    const onProduct = { ...before, app: { ...before.app, metadata } };
    const { nodes, app } = adaptPageCountToVariant(onProduct, variantKey, context);
    const current = await this.calendariumConversionQuery.queryUpdatedCalendariums(nodes, layouts);
    const keepsPhotos = this.featureAvailableChecker.isKeepAspectRatioActive(
      product.allowedFeatures,
    );
    const { nodes: kept, shapesInPlaces } = withKeptShapes(before, current, keepsPhotos);
    const { nodes: written, letterSizes } = isPageBasedProduct(product)
      ? withScaledLetters(before, kept)
      : { nodes: kept };
    const shaped = { nodes: await withWholeTexts(before.nodes, written, this.growingBox), app };
    const smartLayout = keptSmartLayout(shaped, before.app.pages, product);
    const productVariantKey = isBookProduct(product) ? variantKey : metadata.productVariantKey;
    const formatBefore = formatBeforeOf(before, { nodes, app }, this.query.selectedProduct());
    const remembered = { formatBefore, shapesInPlaces, letterSizes };
    const featureData = { ...app.metadata.featureData, smartLayout, ...remembered };
    return {
      ...shaped,
      app: { ...app, metadata: { ...metadata, productVariantKey, featureData } },
    };
  }
}
