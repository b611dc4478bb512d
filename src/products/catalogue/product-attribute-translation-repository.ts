import { Injectable, signal } from '@angular/core';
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

  /** Absent where the catalogue's label could not be read. */
  getProductAttributeTranslation(key: string): ProductAttributeTranslation | undefined {
    return this.translations().get(key);
  }
}
