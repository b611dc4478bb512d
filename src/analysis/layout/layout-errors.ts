interface Keyed {
  readonly key: string;
}

/** The catalogue describes a product that cannot be laid out. */
export class ProductModelError extends Error {
  static missing(part: string, product: Keyed): ProductModelError {
    return new ProductModelError(`Could not find ${part} in product with key "${product.key}".`);
  }

  static inconsistent(product: Keyed, detail: string): ProductModelError {
    return new ProductModelError(
      `Error with product structure of product with key "${product.key}: ${detail}".`,
    );
  }
}

/** A product that is described well has no page for what was to be laid out. */
export class LayoutGeneratorError extends Error {
  static noVariant(pageCount: number, product: Keyed): LayoutGeneratorError {
    return new LayoutGeneratorError(
      `Cannot find product variant with "${pageCount}" pages in product with key "${product.key}".`,
    );
  }

  static outOfPositions(regionId: string, variant: Keyed): LayoutGeneratorError {
    return new LayoutGeneratorError(
      `Ran out of layout region positions for layout region with id "${regionId}"
             in product variant with key "${variant.key}".`,
    );
  }

  static slantedFrame(entryId: string, degrees: number): LayoutGeneratorError {
    return new LayoutGeneratorError(
      `Image "${entryId}" is rotated "${degrees}" deg but must be a multiple of 90 deg.`,
    );
  }
}
