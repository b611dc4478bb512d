import * as v from 'valibot';
import type {
  OnDemandBundleType,
  OnDemandFileType,
  OnDemandResourceInfo,
  RedirectAnswer,
  ResourceVersionInfo,
} from './models';

/**
 * These answers are checked before anyone acts on them: the device deletes what the lists of
 * resources leave out, and opens the page of a redirect with the customer's token.
 */
type Answer<Model> = v.GenericSchema<unknown, Model>;

/** A kind may be newer than this client; its readers pass over what they do not know. */
const kind = <Kind extends string>() => v.custom<Kind>((value) => typeof value === 'string');

export const resourceVersionInfo: Answer<ResourceVersionInfo> = v.object({
  resourceId: v.string(),
  version: v.string(),
  url: v.optional(v.string()),
  size: v.optional(v.number()),
  mimeType: v.string(),
  checksum: v.string(),
  children: v.array(v.lazy(() => resourceVersionInfo)),
});

export const onDemandResourceInfo: Answer<OnDemandResourceInfo> = v.object({
  bundles: v.array(
    v.object({
      id: v.string(),
      type: kind<OnDemandBundleType>(),
      status: v.picklist(['ACTIVE', 'SOFT_DELETED']),
      categories: v.array(v.string()),
      filesIds: v.array(v.string()),
      mandatory: v.boolean(),
      assetFileName: v.string(),
      productKeyGlobs: v.array(v.string()),
    }),
  ),
  files: v.array(
    v.object({
      id: v.string(),
      type: kind<OnDemandFileType>(),
      url: v.string(),
      size: v.number(),
      version: v.number(),
      mimeType: v.string(),
    }),
  ),
  packages: v.optional(
    v.array(v.object({ url: v.string(), size: v.number(), filesIds: v.array(v.string()) })),
  ),
  categories: v.array(v.object({ name: v.string(), sortIndex: v.optional(v.number()) })),
});

export const redirectAnswer: Answer<RedirectAnswer> = v.object({
  url: v.pipe(v.string(), v.url()),
  token: v.optional(v.string()),
});
