import type { ContentArea, ContentLayout, LayoutRegion } from '../geometry/model.ts';
import type { Text } from '../texts/text.ts';

export type ProductType = 'photos' | 'book' | 'calendar' | 'pageBased';
export type ProductStatus = 'Active' | 'Inactive';

export interface AttributeValue {
  readonly key: string;
  readonly value: string | Text;
}

export interface DisplayInfo {
  readonly name: Text;
  readonly subName?: Text;
  readonly variantTitle?: Text;
  readonly description?: Text;
  readonly previewImages?: readonly string[];
  readonly displayBulletPoints?: readonly Text[];
  readonly displayAttributeValues?: readonly AttributeValue[];
}

interface AddOnOptionReference {
  readonly productKey: string;
  readonly type: 'RaisedPrintAddOn';
  /** Bounds of the font size that can be printed raised, in pixels of the text layout. */
  readonly minFontSize?: number;
  readonly maxFontSize?: number;
}

export interface AddOnGroup {
  readonly type: 'RaisedPrintAddOn';
  readonly options: readonly AddOnOptionReference[];
}

export interface AddOnOption {
  readonly productKey: string;
  readonly status: ProductStatus;
  readonly localizedName: Text;
  readonly conversionKey: string;
  /** In which screens show what is printed with it. */
  readonly color: string;
}

/** Length of the printed area of a single print; a range where the photo decides. */
export interface PrintArea {
  readonly width: { readonly from: number; readonly to: number };
  readonly height: number;
}

export interface ProductVariant {
  readonly key: string;
  readonly attributeValues: readonly AttributeValue[];
  readonly displayInfo: DisplayInfo;
  readonly contentAreas?: readonly ContentArea[];
  readonly contentArea?: PrintArea;
}

export interface CalendariumModel {
  readonly id: string;
  readonly svgTemplateId: string;
  readonly nameTranslationKey: string;
  readonly specialDaysMaxCharsPerLine: number;
  readonly innerPageLayoutRegionSetId: string;
  readonly svgPosition: {
    readonly centerX: number;
    readonly centerY: number;
    readonly width: number;
    readonly height: number;
    readonly rotation: number;
  };
}

export interface FirstUseStep {
  readonly key: string;
  readonly type: 'BLEED' | 'GENERIC_MANUAL_MODE';
  readonly finishType: 'IMMEDIATE' | 'EXPLICIT';
  readonly screenSize: 'ALL' | 'MOBILE' | 'DESKTOP';
  readonly descriptionKey: string;
  readonly infoDescriptionKey?: string;
  readonly labelDescriptionKey?: string;
  readonly bleedImageResource?: string;
  readonly selector?: string;
  readonly highlight?: string;
}

export interface Product {
  readonly key: string;
  readonly type: ProductType;
  readonly status: ProductStatus;
  readonly attributeValues: readonly AttributeValue[];
  readonly allowedFeatures: readonly string[];
  readonly addOns: readonly AddOnGroup[];
  readonly displayInfo: DisplayInfo;
  readonly productVariants: readonly ProductVariant[];
  readonly contentAreas: readonly ContentArea[];
  readonly contentArea?: PrintArea;
  readonly contentLayouts: readonly ContentLayout[];
  readonly layoutRegions: readonly LayoutRegion[];
  readonly calendariums: readonly CalendariumModel[];
  readonly ftusSteps: readonly FirstUseStep[];
}

interface SelectableValue {
  readonly value: string;
  readonly title: Text;
  readonly imageResource?: string;
}

export interface SelectableAttribute {
  readonly key: string;
  readonly title: Text;
  readonly values: readonly SelectableValue[];
  readonly defaultValues: readonly string[];
}

export interface ProductGroup {
  readonly productGroupId: string;
  readonly fullName: Text;
  readonly products: readonly string[];
  readonly selectableAttributes: readonly SelectableAttribute[];
  readonly displayInfo: DisplayInfo;
}

export interface ProductCategory {
  readonly categoryId: string;
  readonly displayInfo: DisplayInfo;
  readonly headerTitle: Text;
  readonly subCategories: readonly ProductCategory[];
  readonly productGroups: readonly string[];
  readonly contentOrder: readonly string[];
}

/** A picture of the catalogue that pages may carry, such as the lines on a postcard's back. */
export interface StaticProjectResource {
  readonly id: string;
  readonly mimeType: string;
}
