import { computed, inject, Injectable } from '@angular/core';
import { isDefined } from '@/core/values';
import {
  type Covers,
  PagedImageDetailQuery,
} from '@/projects/paged-projects/image-detail/paged-image-detail-query';
import { PersistedCalendarDesignQuery } from '../design-settings/persisted-calendar-design';

@Injectable()
export class CalendarImageDetailQuery extends PagedImageDetailQuery {
  private readonly settings = inject(PersistedCalendarDesignQuery).settings;

  override readonly covers = computed((): Covers => ({
    front: [this.settings().coverImageId].filter(isDefined),
    back: [],
  }));
}
