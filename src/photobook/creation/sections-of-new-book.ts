import { inject, Injectable } from '@angular/core';
import { sectionFromPhotoGroup } from '@/analysis/groups/photo-group';
import { PhotoGroupsService } from '@/analysis/groups/photo-groups-service';
import type { Section } from '@/core/project-model/layout';
import type { PlaceablePhoto } from '@/core/project-model/library';
import { unreachable } from '@/core/util/assertions';
import { newUuid } from '@/core/values';
import { ResourceSortBy, SortOrder } from '@/products/creation/sort-resources';

/** Chapters tell what belongs together in time and place; sorted by name, photos are one story. */
@Injectable({ providedIn: 'root' })
export class SectionsOfNewBook {
  private readonly photoGroupsService = inject(PhotoGroupsService);

  async sectionsOf(
    photos: readonly PlaceablePhoto[],
    sortBy = ResourceSortBy.DATE,
    sortOrder = SortOrder.ASC,
  ): Promise<readonly Section[]> {
    switch (sortBy) {
      case ResourceSortBy.DATE: {
        const groups = await this.photoGroupsService.generateSections(photos);
        const sections = groups.map(sectionFromPhotoGroup);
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
