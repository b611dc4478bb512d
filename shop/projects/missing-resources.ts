import type { Customer } from '../customers/customers.ts';
import type { TenantShop } from '../shop.ts';
import type { Database } from '../storage/database.ts';
import { findPhoto } from './find-photo.ts';
import type { StoredPhoto } from './photo-files.ts';
import { baseIdOf, type ProjectModel, type ProjectPlace } from './project-model.ts';
import { requiredResources, type RequiredResource } from './required-resources.ts';

export interface MissingResource {
  readonly resourceId: string;
  readonly originalResourceRequired: boolean;
  readonly requiredHorizontalResolution: number;
  readonly requiredVerticalResolution: number;
}

const defaultPixelsPerInch = 300;

/** The pictures the shop lacks for the project; only these can then be uploaded for it. */
export function missingResources(
  { shop, catalogue }: TenantShop,
  customer: Customer,
  project: { readonly id: string; readonly model: ProjectModel; readonly place: ProjectPlace },
): readonly MissingResource[] {
  const attributes = catalogue.productData(project.model.productKey)?.attributeValues ?? [];
  const attribute = (key: string) => attributes.find((entry) => entry.key === key)?.value;
  const required = requiredResources(project.model, {
    pixelsPerInch: Number(attribute('renderResolution')) || defaultPixelsPerInch,
    needsWholePhotos: project.place === 'cloud',
  });
  const missing = required.filter((resource) => !isStored(shop.database, customer, resource));
  rememberMissing(shop.database, project.id, missing);
  const needsOriginals = attribute('originalResourceRequired') === 'true';
  return missing.map((resource) => ({
    resourceId: resource.resourceId,
    originalResourceRequired: needsOriginals && resource.isPhoto,
    requiredHorizontalResolution: resource.width,
    requiredVerticalResolution: resource.height,
  }));
}

/** A photo that no device holds any more is never asked for again: a smaller one has to do. */
function isStored(database: Database, customer: Customer, required: RequiredResource): boolean {
  const { resourceId, fingerprint, isPhoto, isOnDevice } = required;
  const photo = findPhoto(database, customer, resourceId, fingerprint);
  if (!photo) return isPhoto && isCopy(resourceId);
  return !isPhoto || !isOnDevice || isLargeEnough(photo, required);
}

const isCopy = (photoId: string) => baseIdOf(photoId) !== photoId;

/** Scaling rounds, and a camera may store a photo lying on its side. */
function isLargeEnough(photo: StoredPhoto, required: RequiredResource): boolean {
  const tolerance = 2;
  return (
    Math.max(photo.width, photo.height) + tolerance >= Math.max(required.width, required.height) &&
    Math.min(photo.width, photo.height) + tolerance >= Math.min(required.width, required.height)
  );
}

function rememberMissing(
  database: Database,
  projectId: string,
  missing: readonly RequiredResource[],
): void {
  database.transaction(() => {
    database.run`delete from missing_resources where project_id = ${projectId}`;
    for (const { resourceId, fingerprint } of missing) {
      database.run`insert into missing_resources values (${projectId}, ${resourceId}, ${fingerprint})`;
    }
  });
}
