import { inject, Injectable } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { isDefined } from '@/core/values';
import { hasNoUrl, withOwnPath } from '@/model/project/cloud-marks';
import type { ProjectModel } from '@/model/project/stored-project';
import {
  isPhotoProjectResource,
  type StoredPhoto,
  type StoredResource,
} from '@/model/project/stored-resources';
import { GalleryApi } from '@/photos/gallery/gallery-api';
import { idsOfGalleryPhoto } from '@/photos/gallery/gallery-records';

/**
 * The cloud does not know where photos lie on a device. For a project of this device they are found
 * again, so that it needs neither the account nor the line.
 */
@Injectable({ providedIn: 'root' })
@NamedLogger('OwnPhotos')
export class OwnPhotos {
  private readonly galleryApi = inject(GalleryApi);
  private readonly logger = inject(Logger);

  async findFor(project: ProjectModel): Promise<ProjectModel> {
    const missing = project.resources.filter(isWithoutPath);
    if (missing.length === 0) return project;
    const paths = await this.findPaths(missing);
    const withPath = (resource: StoredResource): StoredResource => {
      const path = paths.get(resource.id);
      return path !== undefined && isWithoutPath(resource) ? withOwnPath(resource, path) : resource;
    };
    return { ...project, resources: project.resources.map(withPath) };
  }

  private async findPaths(missing: readonly StoredPhoto[]): Promise<ReadonlyMap<string, string>> {
    const names = new Set(
      missing.map(({ originalFileName }) => originalFileName).filter(isDefined),
    );
    try {
      const found = await this.galleryApi.findPhotosNamed(names);
      return new Map(
        found.flatMap((photo) => idsOfGalleryPhoto(photo).map((id) => [id, photo.data] as const)),
      );
    } catch (error) {
      // The cloud still has them.
      this.logger.warn(this, 'cannot look for the photos of project', error);
      return new Map();
    }
  }
}

const isWithoutPath = (resource: StoredResource): resource is StoredPhoto =>
  isPhotoProjectResource(resource) && hasNoUrl(resource);
