import { inject, Injectable } from '@angular/core';
import { CalendarPhotoGroupsService } from '@/analysis/groups/calendar-photo-groups-service';
import { sectionFromPhotoGroup } from '@/analysis/groups/photo-group';
import { splitEvenly, uniqueByToMap } from '@/core/util/arrays';
import { unreachable } from '@/core/util/assertions';
import { newUuid } from '@/core/values';
import type { Section } from '@/model/project/layout';
import type { PlaceablePhoto } from '@/model/project/library';
import { maxImagesPerPageManual } from '@/products/catalogue/product-attributes';
import type { ProjectRequest } from '@/products/creation/project-creator';
import { ResourceSortBy, SortOrder } from '@/products/creation/sort-resources';
import { CalendarProjectSetupQuery } from '../project/calendar-project-setup';
import { monthsWithRoom } from './months-with-room';

const MONTHS = 12;

type CalendarRequest = Pick<ProjectRequest, 'product' | 'withAi' | 'sortBy' | 'sortOrder'>;

/** Twelve sections, as the customer has assigned the photos or else as they belong together. */
@Injectable({ providedIn: 'root' })
export class SectionsOfNewCalendar {
  private readonly calendarPhotoGroupsService = inject(CalendarPhotoGroupsService);
  private readonly setupQuery = inject(CalendarProjectSetupQuery);

  async sectionsOf(
    photos: readonly PlaceablePhoto[],
    request: CalendarRequest,
  ): Promise<readonly Section[]> {
    if (this.setupQuery.getValue().assignedManually) return this.assignedSections(photos);
    const sections = await this.sortedSections(photos, request);
    // Who has the best ones chosen wants few in each month.
    if (request.withAi) return sections;
    const chosen = new Set(photos.filter(({ selected }) => selected).map(({ id }) => id));
    const limit = maxImagesPerPageManual(request.product);
    return monthsWithRoom(sections, limit, (id) => chosen.has(id));
  }

  private async sortedSections(
    photos: readonly PlaceablePhoto[],
    { sortBy = ResourceSortBy.DATE, sortOrder = SortOrder.ASC }: CalendarRequest,
  ): Promise<readonly Section[]> {
    switch (sortBy) {
      case ResourceSortBy.DATE: {
        const groups = await this.calendarPhotoGroupsService.generateSections(photos);
        const sections = groups.map(sectionFromPhotoGroup);
        return sortOrder === SortOrder.ASC ? sections : sections.map(reversed).reverse();
      }
      case ResourceSortBy.FILENAME:
        return splitEvenly(photos, MONTHS).map(sectionOf);
      default:
        return unreachable(sortBy);
    }
  }

  private assignedSections(photos: readonly PlaceablePhoto[]): Section[] {
    const entries = uniqueByToMap(photos, ({ resource }) => resource.id);
    return this.setupQuery
      .getValue()
      .sections.map(({ images }) => sectionOf(images.flatMap(({ id }) => entries.get(id) ?? [])));
  }
}

function sectionOf(photos: readonly PlaceablePhoto[]): Section {
  return { id: newUuid(), items: photos.map(({ id }) => id), selected: true };
}

function reversed(section: Section): Section {
  return { ...section, items: section.items.toReversed() };
}
