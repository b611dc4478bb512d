import { PPI, type MM } from '@/core/geometry/units';
import { assertDefined } from '@/core/util/assertions';
import { PhotoFormatType } from '@/model/photo-formats';
import { attributeValueOf } from '@/model/project/product';
import type { ProductType } from '@/model/project/project-kinds';
import type { LengthRange, PrintArea } from '@/products/catalogue/page-geometry';
import { minimumResolution } from '@/products/catalogue/product-attributes';
import type { ProductData, ProductVariant } from '@/products/catalogue/product-data';

/** What a print is made as. */
export interface ProductSpecification {
  readonly type: 'product';
  readonly key: string;
  readonly variantKey: string;
  readonly productType: ProductType;
  /** Whole numbers joined by an x. */
  readonly paperFormat: string;
  readonly printFormat: PhotoFormatType;
  readonly printFinish: string;
  readonly minimumResolution: PPI;
  /** The long side; a classic print always has the longest. */
  readonly width: LengthRange;
  readonly height: MM;
}

/** Tells the variants of a print apart. */
export const PRINT_CUT_TYPE_KEY = 'printCutType';

const DEFAULT_RESOLUTION = PPI(100);

export const ProductSpecificationFactory = {
  fromProduct(product: ProductData, variant: ProductVariant): ProductSpecification {
    const contentArea = variant.contentArea ?? product.contentArea;
    assertDefined(contentArea, `Print ${variant.key} has no content area`);
    return {
      type: 'product',
      key: product.key,
      variantKey: variant.key,
      productType: product.type,
      paperFormat: requireAttribute(product, 'paperFormat'),
      printFormat: printFormatOfVariant(variant),
      printFinish: requireAttribute(product, 'printFinish'),
      minimumResolution:
        minimumResolution(variant) ?? minimumResolution(product) ?? DEFAULT_RESOLUTION,
      width: contentArea.width,
      height: contentArea.height,
    };
  },
};

function printFormatOfVariant(variant: ProductVariant): PhotoFormatType {
  const value = attributeValueOf(variant, PRINT_CUT_TYPE_KEY);
  assertDefined(value);
  const format = Object.values(PhotoFormatType).find((type) => type === value);
  if (format) return format;
  throw new Error(
    `Invalid single photos product variant (${PRINT_CUT_TYPE_KEY} attribute is incorrect`,
  );
}

export function findProductVariant(
  { productVariants }: ProductData,
  printFormat: PhotoFormatType,
): ProductVariant | undefined {
  return productVariants.find(
    (variant) => attributeValueOf(variant, PRINT_CUT_TYPE_KEY) === printFormat,
  );
}

/** The paper of one format of a product. */
export function printAreaOf(
  product: ProductData,
  printFormat: PhotoFormatType,
): { readonly contentArea: PrintArea } | undefined {
  const variant = findProductVariant(product, printFormat);
  const contentArea = variant?.contentArea ?? product.contentArea;
  return contentArea && { contentArea };
}

function requireAttribute(product: ProductData, key: string): string {
  const value = attributeValueOf(product, key);
  if (value !== undefined) return value;
  throw new Error(`SinglePhoto can not be instantiated with invalid product (${key} missing)`);
}
