import { Injectable } from '@angular/core';
import { findProjectResourceAsync, type PhotoChooser } from '@/model/project/page-photos';
import { isBookOrCalendarModel } from '@/model/project/project-guards';
import type { ProjectModel } from '@/model/project/stored-project';
import type { StoredPhoto } from '@/model/project/stored-resources';
import type { ProjectPreviewHandler } from '../contracts/project-preview-handler';
import type { SavedProjectProductInfo } from '../contracts/saved-project-preview';

/** Shows a book or a calendar by what is on the front of its cover. */
@Injectable({ providedIn: 'root' })
export class PagedProjectPreviewHandler implements ProjectPreviewHandler {
  getProjectPreviewImage(project: ProjectModel): Promise<StoredPhoto | undefined> {
    return findProjectResourceAsync(project, coverPagePhotoResources);
  }

  getProjectProductInfo({ productKey }: ProjectModel): SavedProjectProductInfo {
    return { productKey };
  }
}

/** The back of the cover lies on the same page. */
const coverPagePhotoResources: PhotoChooser = async (placements, { designRegionId }, project) => {
  if (!isBookOrCalendarModel(project) || !designRegionId.includes('cover')) return placements;
  const frontCoverIds = new Set(project.frontCoverResourceIds);
  return placements.filter(({ pageResource }) => frontCoverIds.has(pageResource.id));
};
