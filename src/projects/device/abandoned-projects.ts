import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import type { ProjectModel } from '@/model/project/stored-project';
import { NativeProjectCacheService } from '@/platform/projects/native-project-cache-service';
import { ToastService } from '@/ui/toast/toast-service';
import { UnfinishedOrders } from '../checkout/unfinished-orders';
import { nameOfCopy } from '../saving/name-of-copy';
import { ProjectCrudService } from '../saving/project-crud-service';
import { isMarkedAsSaved } from '../saving/saved-content';
import { LocalProjectSaveHandler } from './local-project-save-handler';
import { LocalSavedProjectsListQuery } from './local-saved-projects-list';
import { OwnPhotos } from './own-photos';
import { toDeviceCopy } from './project-file';

/** Keeps autosaved work that had to make room, and says where it is. */
@Injectable({ providedIn: 'root' })
export class AbandonedProjects {
  private readonly ownPhotos = inject(OwnPhotos);
  private readonly saveHandler = inject(LocalProjectSaveHandler);
  private readonly projectCrudService = inject(ProjectCrudService);
  private readonly unfinishedOrders = inject(UnfinishedOrders);
  private readonly listQuery = inject(LocalSavedProjectsListQuery);
  private readonly projectCacheService = inject(NativeProjectCacheService);
  private readonly translateService = inject(TranslateService);
  private readonly toastService = inject(ToastService);

  async keep(abandoned: ProjectModel): Promise<void> {
    if (await this.isStillSaved(abandoned)) return;
    const project = await this.besideWhatIsSaved(abandoned);
    (await this.saveHandler.saveProject(project)).unwrap();
    // It may lie in the cart already.
    await this.unfinishedOrders.follow(abandoned.id, project.id);
    const { name } = project;
    this.toastService.displayMessage(
      String(this.translateService.instant('PROJECTS.AUTOSAVE.KEPT', { name })),
    );
  }

  /** A project can leave its customer's account, on another device or with time. */
  private async isStillSaved(project: ProjectModel): Promise<boolean> {
    return (
      isMarkedAsSaved(project) && (await this.projectCrudService.hasExistingSave(project.id, true))
    );
  }

  /** What the customer saved under the same id stays as it was. */
  private async besideWhatIsSaved(abandoned: ProjectModel): Promise<ProjectModel> {
    const isSaved = (await this.projectCacheService.getProjectIds(true)).has(abandoned.id);
    const defaultName: string = this.translateService.instant('COMMON.DEFAULT_SAVE_FILENAME');
    const name = isSaved
      ? nameOfCopy(abandoned, this.listQuery, this.translateService)
      : abandoned.name;
    const copy = await this.ownPhotos.findFor(
      toDeviceCopy({ ...abandoned, name: name || defaultName }),
    );
    return isSaved || abandoned.contentVersion !== 0 ? copy : { ...copy, id: abandoned.id };
  }
}
