import { computed, inject, Injectable, type Signal } from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { toSignalSync } from '@/core/state/query';
import { hasContent } from '@/model/project/cloud-marks';
import { ProjectQuery } from '../contracts/project-query';
import type { PagedProjectRecord } from '../paged-projects/paged-project-store';
import { AutomaticModeSavingService } from '../saving/automatic-mode-saving-service';
import { OVERVIEW_KIND } from './overview-kind';

/** What the bars of an overview show of the open project, and what they do with it. */
@Injectable()
export class OverviewActions {
  private readonly projectQuery = inject(ProjectQuery);
  private readonly savingService = inject(AutomaticModeSavingService);
  private readonly history = inject(inject(OVERVIEW_KIND).history).project;

  /** Only projects with pages have an overview. */
  readonly project = toSignalSync(this.projectQuery.project$) as Signal<
    PagedProjectRecord | undefined
  >;
  readonly hasUnsavedChanges = toSignalSync(this.projectQuery.hasUnsavedChanges$);
  readonly isCloudProject = computed(() => {
    const project = this.project();
    return !project || hasContent(project);
  });
  readonly defaultWillSaveAsCloudProject = toSignal(
    this.savingService.defaultWillSaveAsCloudProject$,
    { initialValue: false },
  );
  readonly canUndo = this.history.canUndo;
  readonly canRedo = this.history.canRedo;

  undo(): void {
    this.history.undo();
  }

  redo(): void {
    this.history.redo();
  }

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
