import { Injectable } from '@angular/core';
import { assertDefined } from '@/core/util/assertions';
import {
  CLOUD_IMAGE_ORIGINAL_PATH,
  isCloudImage,
  withCloudProjectId,
} from '@/model/project/cloud-marks';
import { isPhotoEntry, type PlaceableResource } from '@/model/project/library';
import type { PhotoResource } from '@/model/project/photo';
import type { ProjectModel } from '@/model/project/stored-project';
import type {
  FrontendProjectMapperBuilder,
  ProjectToFrontendMapperConfiguration,
} from '../../contracts/project-to-frontend-mapper';

/** Says of the photos that this device lacks which cloud project has them. */
@Injectable({ providedIn: 'root' })
export class CloudProjectMapperConfiguration implements ProjectToFrontendMapperConfiguration {
  async configure(builder: FrontendProjectMapperBuilder): Promise<void> {
    const { placeableResourceMapper } = builder;
    assertDefined(
      placeableResourceMapper,
      'this mapper must have lower priority than the product specific mapper',
    );
    builder.placeableResourceMapper = (project: ProjectModel) =>
      placeableResourceMapper(project).map((entry) => withSource(entry, project.id));
  }
}

function withSource(entry: PlaceableResource, projectId: string): PlaceableResource {
  if (!isPhotoEntry(entry)) return entry;
  const { resource } = entry;
  const isMissing = resource.originalPath === CLOUD_IMAGE_ORIGINAL_PATH && !isCloudImage(resource);
  return isMissing ? { ...entry, resource: markedPhoto(resource, projectId) } : entry;
}

const markedPhotos = new WeakMap<PhotoResource, Map<string, PhotoResource>>();

/** The same photo for the same project, so that its picture need not load again. */
function markedPhoto(photo: PhotoResource, projectId: string): PhotoResource {
  const byProject = markedPhotos.get(photo) ?? new Map<string, PhotoResource>();
  markedPhotos.set(photo, byProject);
  const marked = byProject.get(projectId) ?? withCloudProjectId(photo, projectId);
  byProject.set(projectId, marked);
  return marked;
}
