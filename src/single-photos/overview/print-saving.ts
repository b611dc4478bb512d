import { computed, inject, Injectable } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { hasContent } from '@/model/project/cloud-marks';
import { AutomaticModeSavingService } from '@/projects/saving/automatic-mode-saving-service';
import { SinglePhotoProjectQuery } from '../project/single-photo-project-store';

/** What the bars above the prints say of saving, and how they do it. */
@Injectable({ providedIn: 'root' })
export class PrintSaving {
  private readonly projectQuery = inject(SinglePhotoProjectQuery);
  private readonly savingService = inject(AutomaticModeSavingService);

  readonly hasUnsavedChanges = this.projectQuery.hasUnsavedChanges;
  readonly isLocalSaveAvailable = this.savingService.isLocalSaveAvailable;
  readonly defaultWillSaveAsCloudProject = toSignal(
    this.savingService.defaultWillSaveAsCloudProject$,
    { initialValue: false },
  );
  readonly isCloudProject = computed(() => {
    const info = this.projectQuery.info();
    return !info || hasContent(info);
  });

  async handleDefaultSave(): Promise<void> {
    await this.savingService.handleDefaultSave();
  }

  async handleSaveAsLocal(): Promise<void> {
    await this.savingService.handleSaveAsLocal();
  }

  async handleCloudSave(): Promise<void> {
    await this.savingService.handleCloudSave();
  }
}
