import { inject, Injectable } from '@angular/core';
import { PagedProjectPostSaveHandler } from '@/projects/paged-projects/paged-project-post-save-handler';
import { PhotobookProjectPersistor } from '../project/photobook-project-store';

@Injectable({ providedIn: 'root' })
export class PhotobookPostSaveHandler extends PagedProjectPostSaveHandler {
  constructor() {
    super(inject(PhotobookProjectPersistor));
  }
}
