import * as v from 'valibot';
import type {
  OnDemandBundleType,
  OnDemandFileType,
  OnDemandResourceInfo,
  RedirectAnswer,
  ResourceVersionInfo,
  UserDto,
  UserPermission,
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

const designs: Answer<OnDemandResourceInfo> = v.object({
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

/** Without any, all that the customer uses would go. */
export const onDemandResourceInfo: Answer<OnDemandResourceInfo> = v.pipe(
  designs,
  v.check(({ bundles, files }) => bundles.length > 0 && files.length > 0, 'There are no designs'),
);

/** Nobody may be signed in. */
export const currentUser: Answer<UserDto | null> = v.nullable(
  v.looseObject({ userId: v.optional(v.string()), firstName: v.optional(v.string()) }),
);

export const userPermissions: Answer<UserPermission[]> = v.array(kind<UserPermission>());

export const redirectAnswer: Answer<RedirectAnswer> = v.object({
  url: v.pipe(v.string(), v.url()),
  token: v.optional(v.string()),
});
