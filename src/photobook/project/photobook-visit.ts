import { inject, Injectable } from '@angular/core';
import { PagedProjectVisit } from '@/projects/paged-projects/paged-project-visit';
import { PhotobookHistory } from './photobook-history';
import { ApplyPhotobookProjectLayoutActions } from './photobook-layout';
import { PhotobookProjectQuery } from './photobook-project-store';

@Injectable({ providedIn: 'root' })
export class PhotobookVisit extends PagedProjectVisit {
  constructor() {
    super(
      inject(PhotobookHistory).project,
      inject(PhotobookProjectQuery),
      inject(ApplyPhotobookProjectLayoutActions),
    );
  }
}
