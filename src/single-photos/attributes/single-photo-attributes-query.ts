import { computed, inject, Injectable } from '@angular/core';
import { toObservable, toSignal } from '@angular/core/rxjs-interop';
import { map, switchMap } from 'rxjs';
import { hasMinLength, mostCommonValue, uniqueBy } from '@/core/util/arrays';
import { assertDefined } from '@/core/util/assertions';
import { isDefined } from '@/core/values';
import { PHOTO_FORMATS, type PhotoFormat, photoFormatOf } from '@/model/photo-formats';
import { attributeValueOf } from '@/model/project/product';
import {
  ProductSelectableAttributeRepository,
  type SelectedAttribute,
} from '@/products/attributes/product-selectable-attribute-repository';
import type { ProductData } from '@/products/catalogue/product-data';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { SinglePhotoLibraryQuery } from '../library/single-photo-library-query';
import { findProductVariant } from '../model/product-specification';
import type { SinglePhoto } from '../model/single-photo';
import { SinglePhotoProjectQuery } from '../project/single-photo-project-store';
import {
  extractSelectableAttributesCommonValue,
  withChoice,
  withoutUnavailable,
} from './common-attributes';

export interface CommonQuantity {
  /** The most frequent one. */
  readonly commonValue: number;
  readonly isConsistent: boolean;
}

/** What can be chosen for one print or for all, and what all have in common. */
@Injectable({ providedIn: 'root' })
export class SinglePhotoAttributesQuery {
  private readonly libraryQuery = inject(SinglePhotoLibraryQuery);
  private readonly projectQuery = inject(SinglePhotoProjectQuery);
  private readonly attributeRepository = inject(ProductSelectableAttributeRepository);
  private readonly productDataRepository = inject(ProductDataRepository);

  /** Over what is ordered. */
  readonly commonQuantity = computed((): CommonQuantity => {
    const quantities = this.libraryQuery.selectedSinglePhotos().map(({ quantity }) => quantity);
    return hasMinLength(quantities)
      ? mostCommonValue(quantities)
      : { commonValue: 0, isConsistent: true };
  });

  /** Absent where what is ordered differs; while nothing is, everything counts. */
  readonly selectedPhotoFormat = computed((): PhotoFormat | undefined => {
    const selected = this.libraryQuery.selectedSinglePhotos();
    const photos = selected.length > 0 ? selected : this.libraryQuery.allSinglePhotos();
    const formats = photos.map(({ productSpecification }) => productSpecification.printFormat);
    const [first] = formats;
    return first && formats.every((format) => format === first) ? photoFormatOf(first) : undefined;
  });

  /** Of all prints, ordered or not. */
  readonly selectableAttributes = computed(() => this.selectableAttributesAfter([]));

  private readonly products = toSignal(
    toObservable(computed(() => this.projectQuery.info()?.productGroup.products ?? [])).pipe(
      switchMap((keys) =>
        Promise.all(keys.map((key) => this.productDataRepository.getProductOptional(key))),
      ),
      map((products) => products.filter(isDefined)),
    ),
    { initialValue: [] },
  );

  /** Whether each photo comes several times, so that quantities count sets. */
  readonly areSets = computed(() => {
    const products = this.products();
    return products.length > 0 && products.every(isSet);
  });

  readonly selectablePhotoFormats = computed(() =>
    getAvailablePhotoFormatsForProducts(this.products()),
  );

  /** What can be chosen next for all prints: not every surface is available in each size. */
  selectableAttributesAfter(changes: readonly SelectedAttribute[]): SelectedAttribute[] {
    const specifications = this.libraryQuery
      .allSinglePhotos()
      .map(({ productSpecification }) => productSpecification);
    const products = uniqueBy(specifications, ({ key }) => key);
    const offered = products.map((product) =>
      this.attributesOf(this.matchingProduct(product, changes)).map(withoutUnavailable),
    );
    return extractSelectableAttributesCommonValue(offered).map((entry) =>
      withChoice(entry, changes),
    );
  }

  /** What a print becomes; it keeps all that is not chosen for it, where that is sold. */
  matchingProduct(
    present: { readonly key: string },
    changes: readonly SelectedAttribute[],
  ): { readonly key: string } {
    if (changes.length === 0) return present;
    const group = this.projectQuery.info()?.productGroup;
    assertDefined(group);
    let attributes = this.attributesOf(present);
    // Not every surface is sold in each size.
    for (const index of attributes.keys()) {
      attributes = this.attributeRepository.getUpdatedSelectableAttributesStartingWith(
        group.productGroupId,
        attributes.map((entry, place) => (place === index ? withChoice(entry, changes) : entry)),
        index + 1,
      );
    }
    return this.attributeRepository.matchingProduct(group.productGroupId, attributes);
  }

  selectableAttributesOf({ productSpecification }: SinglePhoto): SelectedAttribute[] {
    return this.attributesOf(productSpecification).map(withoutUnavailable);
  }

  selectableFormatsOf({ productSpecification }: SinglePhoto): PhotoFormat[] {
    const product = this.productOf(productSpecification);
    return product ? getAvailablePhotoFormatsForProducts([product]) : [];
  }

  /** Absent for the moment in which the catalogue is read, and where it cannot be. */
  productOf({ key }: { readonly key: string }): ProductData | undefined {
    return this.products().find((product) => product.key === key);
  }

  private attributesOf(product: { readonly key: string }): SelectedAttribute[] {
    const group = this.projectQuery.info()?.productGroup;
    return group ? this.attributeRepository.selectedAttributesForProduct(product, group) : [];
  }
}

function getAvailablePhotoFormatsForProducts(products: readonly ProductData[]): PhotoFormat[] {
  return PHOTO_FORMATS.filter(({ type }) =>
    products.some((product) => findProductVariant(product, type) !== undefined),
  );
}

function isSet(product: ProductData): boolean {
  return attributeValueOf(product, 'photosPerSet') !== undefined;
}
