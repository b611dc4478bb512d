import { inject, Injectable } from '@angular/core';
import type { ProjectModel } from '@/model/project/stored-project';
import { PRE_CLOUD_UPLOAD } from '../../contracts/pre-cloud-upload';
import { ServiceLoader } from '../../entries/service-loader';

/** Asks the products whether a project is fit for the cloud. */
@Injectable({ providedIn: 'root' })
export class PreCloudUploadService {
  private readonly entries = inject(PRE_CLOUD_UPLOAD, { optional: true }) ?? [];
  private readonly loader = inject(ServiceLoader);

  /** The first that refuses has told the customer; nobody else is asked then. */
  async canUpload(project: ProjectModel): Promise<boolean> {
    for (const handler of await this.loader.loadAllFor(this.entries, project)) {
      if (!(await handler.canUpload(project))) return false;
    }
    return true;
  }
}
