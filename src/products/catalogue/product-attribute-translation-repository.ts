import { Injectable, signal } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';
import type { ProductAttributeTranslation } from './catalogue-model';

/** The labels of product attributes. */
@Injectable({ providedIn: 'root' })
export class ProductAttributeTranslationRepository {
  private readonly translations = signal<ReadonlyMap<string, ProductAttributeTranslation>>(
    new Map(),
  );

  setProductAttributeTranslations(translations: readonly ProductAttributeTranslation[]): void {
    this.translations.set(new Map(translations.map((each) => [each.key, each])));
  }

  getProductAttributeTranslation(key: string): ProductAttributeTranslation {
    const translation = this.translations().get(key);
    assertDefined(
      translation,
      `Expected product attribute translation with key ${key} to exist, but it does not.`,
    );
    return translation;
  }
}
