import type { AddOnOption } from '@/model/project/project';
import type { ProductType } from '@/model/project/project-kinds';

export interface ProductAttributeValue {
  readonly key: string;
  /** Numbers, flags and comma-separated lists are texts, too. */
  readonly value: string;
}

/** Texts and pictures of a category, group, product or variant. */
export interface ProductDisplayInfo {
  /** A category's name is also its part of the address. */
  readonly name: string;
  readonly subName?: string;
  readonly variantTitle?: string;
  readonly description?: string;
  /** Resource ids; the first one is the picture of the card. */
  readonly previewImages?: readonly string[];
  readonly displayBulletPoints?: readonly string[];
  readonly displayAttributeValues?: readonly ProductAttributeValue[];
}

export interface AddOnOptionReference {
  readonly productKey: string;
  readonly type: string;
  /** Bounds of the text size that can be printed raised. */
  readonly minFontSize?: number;
  readonly maxFontSize?: number;
}

export interface AddOnGroup {
  readonly type: string;
  readonly options: readonly AddOnOptionReference[];
}

/** What the catalogue says of a product before its full data is read. */
export interface ProductMetadata {
  readonly key: string;
  /** An inactive product cannot be ordered for a while. */
  readonly status: 'Active' | 'Inactive';
  readonly type: ProductType;
  readonly attributeValues: readonly ProductAttributeValue[];
  readonly allowedFeatures: readonly string[];
  readonly addOns: readonly AddOnGroup[];
  readonly displayInfo: ProductDisplayInfo;
}

export interface ProductCategory {
  readonly categoryId: string;
  readonly displayInfo: ProductDisplayInfo;
  readonly headerTitle: string;
  readonly subCategories: readonly ProductCategory[];
  /** Group ids. */
  readonly productGroups: readonly string[];
  /** The ids of the sub-categories and groups that the category's page shows, in this order. */
  readonly contentOrder: readonly string[];
}

export interface SelectableAttributeValue {
  readonly value: string;
  readonly title: string;
  readonly imageResource?: string;
  /** False while the product that this value leads to cannot be ordered. */
  readonly isAvailable?: boolean;
}

export interface ProductSelectableAttribute {
  readonly key: string;
  readonly title: string;
  readonly values: readonly SelectableAttributeValue[];
  /** The first one is chosen at the start, any of them when a choice has become impossible. */
  readonly defaultValues: readonly string[];
}

/** Products that differ only in the attributes a customer chooses. */
export interface ProductGroup {
  readonly productGroupId: string;
  readonly products: readonly string[];
  /** Each attribute's choices depend on the ones before it. */
  readonly selectableAttributes: readonly ProductSelectableAttribute[];
  readonly displayInfo: ProductDisplayInfo;
  readonly fullName?: string;
}

export interface ProductAttributeTranslation {
  readonly key: string;
  readonly name: string;
}

/** A picture of the catalogue that projects may place. */
export interface StaticProjectResource {
  readonly id: string;
  readonly mimeType: string;
}

/** The downloaded catalogue. */
export interface ProductSelectionModel {
  readonly products: readonly ProductMetadata[];
  readonly addOnOptions: readonly AddOnOption[];
  readonly rootCategory: ProductCategory;
  /** Also those that no category shows. */
  readonly productGroups: readonly ProductGroup[];
  readonly attributes: readonly ProductAttributeTranslation[];
  readonly resources: readonly StaticProjectResource[];
}
