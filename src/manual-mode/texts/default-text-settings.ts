import { computed, inject, Injectable } from '@angular/core';
import type { DefaultTextSettings } from '@/canvas/rich-text/default-text-settings';
import { PX } from '@/core/geometry/units';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { attributeValueOf } from '@/model/project/product';
import { ProductAttributeKey } from '@/products/catalogue/product-attributes';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import type { TextFeature } from '../document/metadata';
import { ManualModeQuery } from '../document/query';

const DEFAULT_TEXT_SETTINGS = {
  textAlign: 'left',
  textColor: '#000000',
  bold: false,
  italic: false,
  underline: false,
} as const;

const FONT_SIZE_OF_ANY_PRODUCT = PX(16);

type SizedProduct = Pick<ProductData, 'key' | 'attributeValues'>;

/** What a project leaves open about its texts is filled from the product and the fonts. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ManualModeDefaultTextSettingsService')
export class ManualModeDefaultTextSettingsService {
  private readonly logger = inject(Logger);

  getDefaultTextSettingsWithFallback(
    feature: TextFeature | undefined,
    product: SizedProduct | undefined,
    defaultFont: { readonly id: string },
  ): DefaultTextSettings {
    return {
      fontFamily: feature?.fontFamily ?? defaultFont.id,
      fontSize: feature?.fontSize ?? this.getDefaultFontSize(product),
      textColor: feature?.textColor ?? DEFAULT_TEXT_SETTINGS.textColor,
      textAlign: feature?.textAlign ?? DEFAULT_TEXT_SETTINGS.textAlign,
      bold: feature?.bold ?? DEFAULT_TEXT_SETTINGS.bold,
      italic: feature?.italic ?? DEFAULT_TEXT_SETTINGS.italic,
      underline: feature?.underline ?? DEFAULT_TEXT_SETTINGS.underline,
    };
  }

  getDefaultFontSize(product: SizedProduct | undefined): PX {
    if (!product) return FONT_SIZE_OF_ANY_PRODUCT;
    const value = attributeValueOf(product, ProductAttributeKey.DEFAULT_FONT_SIZE);
    const size = Number.parseInt(value ?? '', 10);
    if (!Number.isNaN(size)) return PX(size);
    this.logger.warn(
      this,
      value === undefined
        ? `no default font size found for product '${product.key}'`
        : `invalid default font size ${value}`,
    );
    return FONT_SIZE_OF_ANY_PRODUCT;
  }
}

/** How new texts look in the open project. */
@Injectable({ providedIn: 'root' })
export class ManualModeDefaultTextSettingsQuery {
  private readonly service = inject(ManualModeDefaultTextSettingsService);
  private readonly query = inject(ManualModeQuery);
  private readonly fontMetadataQuery = inject(FontMetadataQuery);
  private readonly productDataRepository = inject(ProductDataRepository);

  readonly defaultTextSettingsWithFallback = computed(() =>
    this.settingsFor(this.query.selectedProduct()),
  );

  /** For actions, which may run before the product is there. */
  async getDefaultTextSettingsWithFallback(): Promise<DefaultTextSettings> {
    const { productKey } = this.query.metadata();
    return this.settingsFor(await this.productDataRepository.getProductOptional(productKey));
  }

  settingsFor(product: ProductData | undefined): DefaultTextSettings {
    return this.service.getDefaultTextSettingsWithFallback(
      this.query.metadata().featureData.text,
      product,
      this.fontMetadataQuery.defaultFontMetadata(),
    );
  }
}
