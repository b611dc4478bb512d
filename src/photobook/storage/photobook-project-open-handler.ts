import { inject, Injectable } from '@angular/core';
import type { FrontendProject, PhotoBookProject } from '@/model/project/project';
import { isPhotoBookProject } from '@/model/project/project-guards';
import { PagedProjectOpenHandler } from '@/projects/paged-projects/paged-project-open-handler';
import { ApplyPhotobookProjectLayoutActions } from '../project/photobook-layout';
import { PhotobookProjectPersistor } from '../project/photobook-project-store';

@Injectable({ providedIn: 'root' })
export class PhotobookProjectOpenHandler extends PagedProjectOpenHandler<PhotoBookProject> {
  constructor() {
    super(inject(ApplyPhotobookProjectLayoutActions), inject(PhotobookProjectPersistor));
  }

  protected override requireProject(project: FrontendProject): PhotoBookProject {
    if (isPhotoBookProject(project)) return project;
    throw new Error('Mapped project is not a photobook project!');
  }
}
