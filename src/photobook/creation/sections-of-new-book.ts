import { inject, Injectable } from '@angular/core';
import { type LibraryPhotoGroup, sectionFromPhotoGroup } from '@/analysis/groups/photo-group';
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
        const sections = withoutEmptyChapters(groups).map(sectionFromPhotoGroup);
        return sortOrder === SortOrder.ASC ? sections : sections.map(reversed).reverse();
      }
      case ResourceSortBy.FILENAME:
        return [{ id: newUuid(), items: photos.map(({ id }) => id), selected: true }];
      default:
        return unreachable(sortBy);
    }
  }
}

/** Days of which no photo is shown go with their neighbours; the customer still finds them there. */
function withoutEmptyChapters(groups: readonly LibraryPhotoGroup[]): readonly LibraryPhotoGroup[] {
  const chapters: LibraryPhotoGroup[] = [];
  for (const group of groups) {
    const previous = chapters.at(-1);
    if (!previous || (showsPhotos(previous) && showsPhotos(group))) {
      chapters.push(group);
    } else {
      const imageMetadata = [...previous.imageMetadata, ...group.imageMetadata];
      chapters.splice(-1, 1, { ...previous, imageMetadata });
    }
  }
  return chapters;
}

function showsPhotos({ imageMetadata }: LibraryPhotoGroup): boolean {
  return imageMetadata.some(({ photo }) => photo.selected);
}

function reversed(section: Section): Section {
  return { ...section, items: section.items.toReversed() };
}
