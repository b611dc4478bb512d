import { uniqueByToMap } from '@/core/util/arrays';
import type { PlaceableResource } from '@/model/project/library';
import type {
  BookProjectModel,
  CalendarProjectModel,
  PageResource,
} from '@/model/project/stored-project';
import type { ProductData } from '@/products/catalogue/product-data';
import { libraryFromBackendProject } from './library-mapping';
import { PageResourceToFrontendMapper } from './resource-mappers';

/** The library of a stored book or calendar: one entry for each place that shows a resource. */
export function libraryOfPagedProject(
  project: BookProjectModel | CalendarProjectModel,
  product: ProductData,
): PlaceableResource[] {
  const places: ReadonlyMap<string, PageResource> = uniqueByToMap(
    project.pageResources,
    ({ resourceId }) => resourceId,
  );
  const resources = project.resources.map((stored) =>
    PageResourceToFrontendMapper.map(stored, places.get(stored.id), project, product),
  );
  return libraryFromBackendProject(
    project,
    new Map(resources.map((resource) => [resource.id, resource])),
  );
}
