import { computed, inject, Injectable } from '@angular/core';
import { isPageTag } from '@/photos/library/library-store';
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
  /** Absent where the layout decides. */
  readonly pageTag = computed(() => this.selectedPhoto()?.tags.find(isPageTag));
}
