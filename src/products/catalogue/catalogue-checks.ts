import * as v from 'valibot';
import { readableEntries } from '@/core/util/readable-entries';
import type { AddOnOption } from '@/model/project/project';
import type { ProductType } from '@/model/project/project-kinds';
import type { FtusStep } from '@/ui/user-support/ftus-step';
import type {
  AddOnGroup,
  ProductCategory,
  ProductDisplayInfo,
  ProductGroup,
  ProductMetadata,
  ProductSelectionModel,
} from './catalogue-model';
import type {
  CalendariumModel,
  ContentArea,
  ContentLayout,
  LayoutRegion,
  PrintArea,
} from './page-geometry';
import type { ProductData, ProductVariant } from './product-data';

type Check<Model> = v.GenericSchema<unknown, Model>;

const texts = v.array(v.string());
const status = v.picklist(['Active', 'Inactive']);
const productType: Check<ProductType> = v.picklist(['photos', 'book', 'calendar', 'pageBased']);
const attributeValues = v.array(v.object({ key: v.string(), value: v.string() }));

const displayInfo: Check<ProductDisplayInfo> = v.object({
  name: v.string(),
  subName: v.optional(v.string()),
  variantTitle: v.optional(v.string()),
  description: v.optional(v.string()),
  previewImages: v.optional(texts),
  displayBulletPoints: v.optional(texts),
  displayAttributeValues: v.optional(attributeValues),
});

const addOnGroup: Check<AddOnGroup> = v.object({
  type: v.string(),
  options: v.array(
    v.object({
      productKey: v.string(),
      type: v.string(),
      minFontSize: v.optional(v.number()),
      maxFontSize: v.optional(v.number()),
    }),
  ),
});

const addOnOption: Check<AddOnOption> = v.object({
  productKey: v.string(),
  status,
  localizedName: v.string(),
  conversionKey: v.string(),
  color: v.optional(v.string()),
});

const metadataFields = {
  key: v.string(),
  status,
  type: productType,
  attributeValues,
  allowedFeatures: texts,
  addOns: v.array(addOnGroup),
  displayInfo,
};
const productMetadata: Check<ProductMetadata> = v.object(metadataFields);

const productCategory: Check<ProductCategory> = v.object({
  categoryId: v.string(),
  displayInfo,
  headerTitle: v.string(),
  subCategories: readableEntries(v.lazy(() => productCategory)),
  productGroups: texts,
  contentOrder: texts,
});

const selectableAttribute = v.object({
  key: v.string(),
  title: v.string(),
  values: v.array(
    v.object({ value: v.string(), title: v.string(), imageResource: v.optional(v.string()) }),
  ),
  defaultValues: texts,
});

const productGroup: Check<ProductGroup> = v.object({
  productGroupId: v.string(),
  products: texts,
  selectableAttributes: v.array(selectableAttribute),
  displayInfo,
  fullName: v.optional(v.string()),
});

export const productSelectionModel: Check<ProductSelectionModel> = v.object({
  products: readableEntries(productMetadata),
  addOnOptions: readableEntries(addOnOption),
  rootCategory: productCategory,
  productGroups: readableEntries(productGroup),
  attributes: readableEntries(v.object({ key: v.string(), name: v.string() })),
  resources: readableEntries(v.object({ id: v.string(), mimeType: v.string() })),
});

/** The shop proves the drawing of pages before it delivers it; here it only has to be there. */
const drawing = <Model>() =>
  v.custom<Model>((value) => typeof value === 'object' && value !== null);
const drawings = <Model>() => v.array(drawing<Model>());

const productVariant: Check<ProductVariant> = v.object({
  key: v.string(),
  attributeValues,
  displayInfo,
  contentAreas: v.optional(drawings<ContentArea>()),
  contentArea: v.optional(drawing<PrintArea>()),
});

export const productData: Check<ProductData> = v.object({
  ...metadataFields,
  productVariants: v.array(productVariant),
  contentAreas: drawings<ContentArea>(),
  contentArea: v.optional(drawing<PrintArea>()),
  contentLayouts: drawings<ContentLayout>(),
  layoutRegions: drawings<LayoutRegion>(),
  calendariums: drawings<CalendariumModel>(),
  ftusSteps: v.optional(drawings<FtusStep>()),
});
