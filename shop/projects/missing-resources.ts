import type { Customer } from '../customers/customers.ts';
import type { TenantShop } from '../shop.ts';
import type { Database } from '../storage/database.ts';
import { findPhoto } from './find-photo.ts';
import type { StoredPhoto } from './photo-files.ts';
import type { ProjectModel, ProjectPlace } from './project-model.ts';
import { requiredResources, type RequiredResource } from './required-resources.ts';

export interface MissingResource {
  readonly resourceId: string;
  readonly originalResourceRequired: boolean;
  readonly requiredHorizontalResolution: number;
  readonly requiredVerticalResolution: number;
}

interface NeedyProject {
  readonly model: ProjectModel;
  readonly place: ProjectPlace;
}

const defaultPixelsPerInch = 300;

/** The pictures the shop lacks for the project; only these can then be uploaded for it. */
export function missingResources(
  tenant: TenantShop,
  customer: Customer,
  project: NeedyProject & { readonly id: string },
): readonly MissingResource[] {
  const { database } = tenant.shop;
  const required = requiredBy(tenant, project);
  const missing = required.filter((resource) => !isStored(database, customer, resource));
  rememberMissing(database, project.id, missing);
  const needsOriginals = attributeOf(tenant, project, 'originalResourceRequired') === 'true';
  return missing.map((resource) => ({
    resourceId: resource.resourceId,
    originalResourceRequired: needsOriginals && resource.isPhoto,
    requiredHorizontalResolution: resource.width,
    requiredVerticalResolution: resource.height,
  }));
}

/** A picture that is only smaller than asked for will do. */
export function hasAllPictures(
  tenant: TenantShop,
  customer: Customer,
  project: NeedyProject,
): boolean {
  return requiredBy(tenant, project).every(({ resourceId, fingerprint }) =>
    findPhoto(tenant.shop.database, customer, resourceId, fingerprint),
  );
}

const requiredBy = (tenant: TenantShop, project: NeedyProject): readonly RequiredResource[] =>
  requiredResources(project.model, {
    pixelsPerInch: Number(attributeOf(tenant, project, 'renderResolution')) || defaultPixelsPerInch,
    needsWholePhotos: project.place === 'cloud',
  });

const attributeOf = ({ catalogue }: TenantShop, { model }: NeedyProject, key: string) =>
  catalogue.productData(model.productKey)?.attributeValues.find((entry) => entry.key === key)
    ?.value;

/** Of a photo that no device holds any more, a smaller one has to do. */
function isStored(database: Database, customer: Customer, required: RequiredResource): boolean {
  const { resourceId, fingerprint, isPhoto, isOnDevice } = required;
  const photo = findPhoto(database, customer, resourceId, fingerprint);
  return photo !== undefined && (!isPhoto || !isOnDevice || isLargeEnough(photo, required));
}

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
