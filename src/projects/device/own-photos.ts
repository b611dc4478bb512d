import { inject, Injectable } from '@angular/core';
import { difference } from 'es-toolkit';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { isDefined } from '@/core/values';
import { cloudProjectIdOf, hasNoUrl } from '@/model/project/cloud-marks';
import type { ProjectModel } from '@/model/project/stored-project';
import {
  isPhotoProjectResource,
  type StoredPhoto,
  type StoredResource,
} from '@/model/project/stored-resources';
import { GalleryApi } from '@/photos/gallery/gallery-api';
import type { GalleryPhotoRecord } from '@/photos/gallery/gallery-plugin';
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
    try {
      const lostPaths = await this.findLostPaths(project);
      const resources = project.resources.map((resource) =>
        lostPaths.has(resource.url) ? { ...resource, url: undefined } : resource,
      );
      const missing = resources.filter(isWithoutPath);
      if (missing.length === 0) return project;
      const paths = await this.findPaths(missing);
      const withPath = (resource: StoredResource): StoredResource =>
        paths.has(resource) ? { ...resource, url: paths.get(resource) } : resource;
      return { ...project, resources: resources.map(withPath) };
    } catch (error) {
      // The cloud still has them.
      this.logger.warn(this, 'cannot look for the photos of project', error);
      return project;
    }
  }

  /** Of photos that the cloud has as well. */
  private async findLostPaths({ resources }: ProjectModel): Promise<ReadonlySet<unknown>> {
    const paths = resources.flatMap((resource) =>
      cloudProjectIdOf(resource) !== undefined && resource.url ? resource.url : [],
    );
    if (paths.length === 0) return new Set();
    const found = await this.galleryApi.getGalleryImagesForPaths(paths);
    const foundPaths = found.map(({ data }) => data);
    return new Set(difference(paths, foundPaths));
  }

  private async findPaths(
    missing: readonly StoredPhoto[],
  ): Promise<ReadonlyMap<StoredResource, string>> {
    const names = new Set(
      missing.map(({ originalFileName }) => originalFileName).filter(isDefined),
    );
    const found = await this.galleryApi.findPhotosNamed(names);
    const byId = new Map(
      found.flatMap((photo) => idsOfGalleryPhoto(photo).map((id) => [id, photo] as const)),
    );
    const byName = Map.groupBy(found, ({ title }) => title);
    return new Map(
      missing.flatMap((photo) => {
        const namesakes = byName.get(photo.originalFileName ?? '') ?? [];
        const own = byId.get(photo.id) ?? onlyOneLike(photo, namesakes);
        return own ? [[photo, own.data] as const] : [];
      }),
    );
  }
}

const isWithoutPath = (resource: StoredResource): resource is StoredPhoto =>
  isPhotoProjectResource(resource) && hasNoUrl(resource);

/** A photo that was added to a project later has an id of that project alone. */
function onlyOneLike(
  { dateCreated, originalWidth, originalHeight }: StoredPhoto,
  namesakes: readonly GalleryPhotoRecord[],
): GalleryPhotoRecord | undefined {
  const second = Math.floor(new Date(dateCreated ?? 0).getTime() / 1000);
  const [only, another] = namesakes.filter(
    ({ date_added, date_known, width, height }) =>
      (date_added === second || date_known === second) &&
      width === originalWidth &&
      height === originalHeight,
  );
  return another ? undefined : only;
}
