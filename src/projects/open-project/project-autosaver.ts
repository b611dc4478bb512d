import { inject, Injectable } from '@angular/core';
import { auditTime, startWith, type Subscription } from 'rxjs';
import { waitForIdle } from '@/core/async/timing';
import { isNoDiskSpaceException } from '@/core/errors';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { ToastService } from '@/ui/toast/toast-service';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import type { OpenProject } from '../contracts/open-project';

/** In milliseconds. However long the customer keeps working, hardly more than this is lost. */
const LONGEST_DELAY = 1000;

/** Keeps the autosave of the open project up to date. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ProjectAutosaver')
export class ProjectAutosaver {
  private readonly autosavePersistenceApi = inject(AutosavePersistenceApi);
  private readonly toastService = inject(ToastService);
  private readonly logger = inject(Logger);
  private project: OpenProject | undefined;
  private changes: Subscription | undefined;
  private isWriting = false;
  private isDue = false;
  private hasToldFailure = false;

  follow(project: OpenProject): void {
    this.project = project;
    this.start();
  }

  leave(project: OpenProject): void {
    if (this.project !== project) return;
    this.stop();
    this.project = undefined;
  }

  /** Also writes what changed while it stood still. */
  start(): void {
    this.stop();
    this.changes = this.project?.changes$
      .pipe(startWith(undefined), auditTime(LONGEST_DELAY))
      .subscribe(() => void this.write());
  }

  stop(): void {
    this.changes?.unsubscribe();
    this.changes = undefined;
  }

  /** Changes during a write lead to one more, with the latest state. */
  private async write(): Promise<void> {
    this.isDue = true;
    if (this.isWriting) return;
    this.isWriting = true;
    while (this.isDue) {
      this.isDue = false;
      await this.writeOnce().catch((error: unknown) => this.tellFailure(error));
    }
    this.isWriting = false;
  }

  private async writeOnce(): Promise<void> {
    const { project } = this;
    await project?.whenIdle();
    // Writing down a large project takes longer than a frame.
    await waitForIdle(LONGEST_DELAY);
    if (!project?.isDirty()) return;
    const stored = await project.toStored();
    // It may have been saved or left meanwhile, and its autosave deleted.
    if (!this.changes || this.project !== project || !project.isDirty()) return;
    await this.autosavePersistenceApi.createAutosave(stored);
    this.hasToldFailure = false;
  }

  /** Once is enough: the next change tries again. */
  private tellFailure(error: unknown): void {
    this.logger.error(this, 'failed to autosave', error);
    if (this.hasToldFailure) return;
    this.hasToldFailure = true;
    this.toastService.translateAndDisplayMessage(
      isNoDiskSpaceException(error)
        ? 'PROJECTS.AUTOSAVE.NO_DISK_SPACE'
        : 'PROJECTS.AUTOSAVE.FAILED',
    );
  }
}
