import { Injectable, signal } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';
import type { ProductGroup } from './catalogue-model';

/** Product groups by their id and, where a category shows them, by their products. */
@Injectable({ providedIn: 'root' })
export class ProductGroupRepository {
  private readonly groups = signal<ReadonlyMap<string, ProductGroup>>(new Map());
  private readonly visibleGroupByProduct = signal<ReadonlyMap<string, ProductGroup>>(new Map());

  setProductGroups(
    allGroups: readonly ProductGroup[],
    visibleGroups: readonly ProductGroup[],
  ): void {
    this.groups.set(new Map(allGroups.map((group) => [group.productGroupId, group])));
    this.visibleGroupByProduct.set(
      new Map(visibleGroups.flatMap((group) => group.products.map((key) => [key, group]))),
    );
  }

  productGroupExists(productGroupId: string): boolean {
    return this.groups().has(productGroupId);
  }

  getProductGroup(productGroupId: string): ProductGroup {
    const group = this.getProductGroupOptional(productGroupId);
    assertDefined(
      group,
      `Expected product group with id ${productGroupId} to exist, but id does not.`,
    );
    return group;
  }

  getProductGroupOptional(productGroupId: string): ProductGroup | undefined {
    return this.groups().get(productGroupId);
  }

  getProductGroupByProduct(productKey: string): ProductGroup {
    const group = this.getProductGroupByProductOptional(productKey);
    assertDefined(
      group,
      `Expected product group for product with key ${productKey} to exist, but id does not.`,
    );
    return group;
  }

  getProductGroupByProductOptional(productKey: string): ProductGroup | undefined {
    return this.visibleGroupByProduct().get(productKey);
  }
}
