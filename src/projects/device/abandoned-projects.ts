import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { ProjectModel } from '@/model/project/stored-project';
import { NativeProjectCacheService } from '@/platform/projects/native-project-cache-service';
import { ToastService } from '@/ui/toast/toast-service';
import { nameOfCopy } from '../saving/name-of-copy';
import { LocalProjectSaveHandler } from './local-project-save-handler';
import { OwnPhotos } from './own-photos';
import { toDeviceCopy } from './project-file';

/** Keeps autosaved work that had to make room, and says where it is. */
@Injectable({ providedIn: 'root' })
export class AbandonedProjects {
  private readonly ownPhotos = inject(OwnPhotos);
  private readonly saveHandler = inject(LocalProjectSaveHandler);
  private readonly projectCacheService = inject(NativeProjectCacheService);
  private readonly translateService = inject(TranslateService);
  private readonly toastService = inject(ToastService);

  async keep(abandoned: ProjectModel): Promise<void> {
    const project = await this.besideWhatIsSaved(abandoned);
    (await this.saveHandler.saveProject(project)).unwrap();
    const { name } = project;
    this.toastService.displayMessage(
      String(this.translateService.instant('PROJECTS.AUTOSAVE.KEPT', { name })),
    );
  }

  /** What the customer saved under the same id stays as it was. */
  private async besideWhatIsSaved(abandoned: ProjectModel): Promise<ProjectModel> {
    const isSaved = (await this.projectCacheService.getProjectIds(true)).has(abandoned.id);
    const defaultName: string = this.translateService.instant('COMMON.DEFAULT_SAVE_FILENAME');
    const name = isSaved ? nameOfCopy(abandoned, this.translateService) : abandoned.name;
    const project = await this.ownPhotos.findFor(abandoned);
    const copy = toDeviceCopy({ ...project, name: name || defaultName });
    return isSaved || abandoned.contentVersion !== 0 ? copy : { ...copy, id: abandoned.id };
  }
}
