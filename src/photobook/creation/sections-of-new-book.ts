import { inject, Injectable } from '@angular/core';
import { sectionFromPhotoGroup } from '@/analysis/groups/photo-group';
import { PhotoGroupsService } from '@/analysis/groups/photo-groups-service';
import { unreachable } from '@/core/util/assertions';
import { newUuid } from '@/core/values';
import type { Section } from '@/model/project/layout';
import type { PlaceablePhoto } from '@/model/project/library';
import type { ProjectRequest } from '@/products/creation/project-creator';
import { ResourceSortBy, SortOrder } from '@/products/creation/sort-resources';
import { chaptersOfDays } from './chapters-of-days';

type BookRequest = Pick<ProjectRequest, 'product' | 'sortBy' | 'sortOrder'>;

/** Chapters tell what belongs together in time and place; sorted by name, photos are one story. */
@Injectable({ providedIn: 'root' })
export class SectionsOfNewBook {
  private readonly photoGroupsService = inject(PhotoGroupsService);

  async sectionsOf(
    photos: readonly PlaceablePhoto[],
    { product, sortBy = ResourceSortBy.DATE, sortOrder = SortOrder.ASC }: BookRequest,
  ): Promise<readonly Section[]> {
    switch (sortBy) {
      case ResourceSortBy.DATE: {
        const groups = await this.photoGroupsService.generateSections(photos);
        const sections = chaptersOfDays(groups, product).map(sectionFromPhotoGroup);
        return sortOrder === SortOrder.ASC ? sections : sections.map(reversed).reverse();
      }
      case ResourceSortBy.FILENAME:
        return [{ id: newUuid(), items: photos.map(({ id }) => id), selected: true }];
      default:
        return unreachable(sortBy);
    }
  }
}

function reversed(section: Section): Section {
  return { ...section, items: section.items.toReversed() };
}
