import { inject, Injectable } from '@angular/core';
import { merge } from 'rxjs';
import { finishOpenGestures } from '@/canvas/tools/open-gestures';
import { AnalyticsEventSource } from '@/core/analytics-events';
import type { ProjectModel } from '@/model/project/stored-project';
import { RuntimeImageErrorQuery } from '@/photos/images/runtime-image-errors';
import type { OpenProject } from '@/projects/contracts/open-project';
import type { ProjectSaveResult } from '@/projects/contracts/storage-place';
import { OpenProjectSession } from '@/projects/current-project/open-project-session';
import { SaveReminderAction } from '@/projects/save-reminder/save-reminder-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeFeatureAvailableQuery } from '../document/features';
import { ManualModeHistory } from '../document/history';
import { ProjectPhotosQuery } from '../document/project-photos';
import { ManualModeQuery } from '../document/query';
import { StoredManualProject } from '../document/stored-manual-project';
import { DefaultSaveAction } from './saving/save-actions';
import { ManualModeShoppingCartAction } from './saving/shopping-cart-action';

/** A project that is designed by hand, as all that happens to open projects sees it. */
@Injectable({ providedIn: 'root' })
export class ManualModeRegistration implements OpenProject {
  private readonly query = inject(ManualModeQuery);
  private readonly galleryQuery = inject(ProjectPhotosQuery);
  private readonly runtimeImageErrorQuery = inject(RuntimeImageErrorQuery);
  private readonly featureAvailableQuery = inject(ManualModeFeatureAvailableQuery);
  private readonly history = inject(ManualModeHistory);
  private readonly runner = inject(UserActionRunner);
  private readonly defaultSaveAction = inject(DefaultSaveAction);
  private readonly shoppingCartAction = inject(ManualModeShoppingCartAction);
  private readonly storedProject = inject(StoredManualProject);
  private readonly saveReminderAction = inject(SaveReminderAction);
  private readonly session = inject(OpenProjectSession);

  readonly kind = 'page-based';
  readonly changes$ = merge(
    this.query.select('persisted'),
    this.galleryQuery.select(['entities', 'removedIds']),
    this.runtimeImageErrorQuery.select('entities'),
  );

  enter(): void {
    this.history.reset();
    this.session.enter(this);
    if (this.projectId() === undefined) return;
    if (!this.featureAvailableQuery.isSaveReminderFeatureActive()) return;
    void this.saveReminderAction.initScheduler(
      () =>
        void this.runner.run(this.defaultSaveAction, {
          source: AnalyticsEventSource.SAVE_REMINDER_DIALOG,
        }),
    );
  }

  projectId(): string | undefined {
    return this.query.projectId() || undefined;
  }

  isDirty(): boolean {
    return this.query.hasUnsavedChanges();
  }

  toStored(): Promise<ProjectModel> {
    return this.storedProject.current();
  }

  save(source = AnalyticsEventSource.GUARD): Promise<ProjectSaveResult> {
    const event = { source };
    // An order would wait for itself if this had to wait for its turn.
    return this.shoppingCartAction.isOrdering
      ? this.defaultSaveAction.__execute(event)
      : this.runner.run(this.defaultSaveAction, event);
  }

  whenIdle(): Promise<void> {
    finishOpenGestures();
    return this.runner.acquireIdlePromise();
  }
}
