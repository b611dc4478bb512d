/*
 * Picks the resources that belong to a tenant and checks their ids and types together with the
 * files of all bundles. Ids count as clashing when they would end in the same file name on a
 * device.
 */
import {
  contentMimeTypes,
  type ContentResource,
  type ShopContent,
  type Tenant,
} from '../content-types.ts';
import { tenantResourceId, tenantsOf } from '../resources/store-content.ts';

/** The tenant's resources by the ids that its devices ask for. */
export function resourcesOf(content: ShopContent, tenant: Tenant): Map<string, ContentResource> {
  // If two resources come to the same id, the later one wins here; resourceFaults reports the
  // pair.
  return new Map(
    content.resources
      .filter((resource) => tenantsOf(resource).includes(tenant))
      .map((resource) => [tenantResourceId(resource.resourceId, tenant), resource]),
  );
}

export function resourceFaults(content: ShopContent, tenant: Tenant): readonly string[] {
  const own = content.resources.filter((resource) => tenantsOf(resource).includes(tenant));
  const ids = own.map(({ resourceId }) => tenantResourceId(resourceId, tenant));
  const files = content.bundles.flatMap((bundle) => bundle.files);
  const packages = new Set(own.flatMap((resource) => resource.package ?? []));
  // Bundles may share a file, so those ids are counted once. Resource ids are not, which makes a
  // repeated one clash with itself. Packages and the root "all" take names as well.
  const everyId = [...ids, ...new Set(files.map(({ id }) => id)), ...packages, 'all'];
  return [
    ...sameFileNames(everyId),
    ...[...own, ...files]
      .filter(({ mimeType }) => !contentMimeTypes.includes(mimeType))
      .map((file) => `${'id' in file ? file.id : file.resourceId} is of the type ${file.mimeType}`),
  ];
}

/** Devices store resources as files, where these characters all become "__". */
const fileNameOf = (id: string) => id.replace('<mm>', '0.0').replace(/[<>:"/\\|?*]/g, '__');

function sameFileNames(ids: readonly string[]): readonly string[] {
  // For example "a:b" and "a?b" both become "a__b" and land in one group.
  const groups = Map.groupBy(ids, fileNameOf);
  return [...groups.values()]
    .filter((group) => group.length > 1)
    .map((group) => `${group.join(' and ')} would be one file on a device`);
}
