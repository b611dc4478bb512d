import { inject, Injectable } from '@angular/core';
import { PagedProjectVisit } from '@/projects/paged-projects/paged-project-visit';
import { PHOTOBOOK_HISTORY_KEY, PhotobookHistory } from './photobook-history';
import { ApplyPhotobookProjectLayoutActions } from './photobook-layout';
import { PhotobookProjectQuery } from './photobook-project-store';

@Injectable({ providedIn: 'root' })
export class PhotobookVisit extends PagedProjectVisit {
  constructor() {
    inject(PhotobookHistory);
    super(
      PHOTOBOOK_HISTORY_KEY,
      inject(PhotobookProjectQuery),
      inject(ApplyPhotobookProjectLayoutActions),
    );
  }
}
