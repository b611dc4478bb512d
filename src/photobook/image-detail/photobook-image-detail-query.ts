import { computed, inject, Injectable } from '@angular/core';
import { pageTagOf } from '@/model/project/library';
import {
  type Covers,
  PagedImageDetailQuery,
} from '@/projects/paged-projects/image-detail/paged-image-detail-query';
import { PhotobookPersistedDesignSettingsQuery } from '../design-settings/persisted-design-settings';

@Injectable()
export class PhotobookImageDetailQuery extends PagedImageDetailQuery {
  private readonly settings = inject(PhotobookPersistedDesignSettingsQuery).settings;

  override readonly covers = computed((): Covers => {
    const { frontCoverResourceIds, backCoverResourceIds } = this.settings();
    return { front: frontCoverResourceIds, back: backCoverResourceIds };
  });
  /** Absent where the photo shares pages with others. */
  readonly pageTag = computed(() => {
    const photo = this.selectedPhoto();
    return photo && pageTagOf(photo);
  });
}
