import * as v from 'valibot';

const resource = v.looseObject({
  id: v.string(),
  type: v.string(),
  url: v.nullish(v.string()),
  originalWidth: v.nullish(v.number()),
  originalHeight: v.nullish(v.number()),
});

const pageResource = v.looseObject({
  id: v.string(),
  resourceId: v.string(),
  framePlacement: v.nullish(
    v.looseObject({ width: v.number(), height: v.number(), centerX: v.nullish(v.number()) }),
  ),
  imageTransform: v.nullish(
    v.looseObject({
      rotation: v.nullish(v.number()),
      scaleX: v.nullish(v.number()),
      scaleY: v.nullish(v.number()),
    }),
  ),
});

const page = v.looseObject({
  resources: v.nullish(v.array(v.string())),
  designRegionId: v.nullish(v.string()),
});

const print = v.looseObject({
  resource: pageResource,
  bounds: v.looseObject({ width: v.number(), height: v.number() }),
  isSelected: v.optional(v.boolean(), true),
  productKey: v.string(),
  productVariantKey: v.nullish(v.string()),
  quantity: v.pipe(v.number(), v.integer(), v.minValue(0), v.maxValue(999)),
});

const deepestNesting = 100;

const isDeeperThan = (depth: number, value: unknown): boolean =>
  typeof value === 'object' &&
  value !== null &&
  (depth === 0 || Object.values(value).some((member) => isDeeperThan(depth - 1, member)));

/** The fields of a project that the shop reads; all others are kept as they came. */
const projectFields = v.looseObject({
  id: v.string(),
  name: v.string(),
  type: v.picklist(['photos', 'book', 'calendar', 'page-based']),
  productKey: v.string(),
  productVariantKey: v.nullish(v.string()),
  designerMode: v.picklist(['AUTOMATIC', 'MANUAL']),
  contentVersion: v.pipe(v.number(), v.safeInteger(), v.minValue(0)),
  resources: v.array(resource),
  pages: v.nullish(v.array(page)),
  pageResources: v.nullish(v.array(pageResource)),
  photos: v.nullish(v.array(print)),
  selectedAddOns: v.nullish(v.array(v.looseObject({ addOnOptionProductKey: v.string() }))),
});

/** What is nested without end can be read, but not written again. */
export const projectModel = v.pipe(
  projectFields,
  v.check((model) => !isDeeperThan(deepestNesting, model), 'The project is nested too deeply.'),
);

export type ProjectModel = v.InferOutput<typeof projectModel>;
export type ProjectResource = v.InferOutput<typeof resource>;
export type PageResource = v.InferOutput<typeof pageResource>;

/** Projects that customers go on with, and copies that are ordered as they are. */
export type ProjectPlace = 'cloud' | 'cart';

const idLengths = [36, 44];
const copyMark = '_____';

/** A copied photo is `<base id>_____<uuid>`; the shop holds the picture under the base id. */
export function baseIdOf(photoId: string): string {
  const length = idLengths.find((candidate) => photoId.startsWith(copyMark, candidate));
  return length === undefined ? photoId : photoId.slice(0, length);
}
