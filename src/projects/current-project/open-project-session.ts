import { inject, Injectable } from '@angular/core';
import { type Navigation, Router, type RouterStateSnapshot } from '@angular/router';
import { beginOpenProject, resetProjectState } from '@/core/state/memories';
import { UndoRedoHistoryPersistor } from '@/core/state/undo-redo-history';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { ProjectUnsavedChangesDialog } from '@/ui/dialogs/unsaved-changes-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import type { OpenProject } from '../contracts/open-project';
import { ProjectSaveStatus } from '../contracts/storage-place';
import { SaveReminderAction } from '../save-reminder/save-reminder-action';
import { afterNavigation } from './after-navigation';
import { OpenProjectHolder } from './open-project-holder';
import { ProjectAutosaver } from './project-autosaver';
import { ProjectReentryService } from './project-reentry-service';

/** The query parameter with which a navigation leaves a designer without a question. */
export const SKIP_SAVE = 'skipSave';

enum Departure {
  Refused,
  Allowed,
  /** Nothing is unsaved, or the customer wants to forget it. */
  Discarding,
}

/** The time between entering and leaving a designer, whichever it is. */
@Injectable({ providedIn: 'root' })
export class OpenProjectSession {
  private readonly holder = inject(OpenProjectHolder);
  private readonly autosaver = inject(ProjectAutosaver);
  private readonly saveReminderAction = inject(SaveReminderAction);
  private readonly autosavePersistenceApi = inject(AutosavePersistenceApi);
  private readonly portalService = inject(PortalService);
  private readonly router = inject(Router);

  constructor() {
    inject(ProjectReentryService).listen();
    const { restored$ } = inject(UndoRedoHistoryPersistor);
    restored$.subscribe(() => this.holder.current?.afterRestoring?.());
  }

  enter(project: OpenProject): void {
    this.holder.enter(project);
    this.autosaver.follow(project);
    const navigation = this.router.currentNavigation();
    if (!navigation) return;
    // Until then the customer may go back and finds every choice as it was.
    afterNavigation(this.router, navigation.id, () => beginOpenProject(`open-${project.kind}`));
  }

  /** Nothing is given up before the next screen is there: it may refuse or fail to load. */
  async mayLeave(target: RouterStateSnapshot): Promise<boolean> {
    const project = this.holder.current;
    const navigation = this.router.currentNavigation();
    if (!project || !navigation) return true;
    const departure = skipsQuestion(navigation, target)
      ? Departure.Allowed
      : await this.ask(project);
    if (departure === Departure.Refused) return false;
    afterNavigation(this.router, navigation.id, () => this.leave(project, departure));
    return true;
  }

  private ask(project: OpenProject): Promise<Departure> {
    return waitCovered(this.portalService, async () => {
      await project.whenIdle();
      // A save that was given up can have left an autosave without any changes in it.
      return project.isDirty() ? this.askAboutChanges(project) : Departure.Discarding;
    });
  }

  private async askAboutChanges(project: OpenProject): Promise<Departure> {
    const answer = await this.portalService.openDialog(ProjectUnsavedChangesDialog);
    if (answer === DialogResult.Cancel) return Departure.Refused;
    if (answer === DialogResult.Deny) return Departure.Discarding;
    const result = await project.save();
    const isSaved = result.type === 'ok' && result.value.status === ProjectSaveStatus.Saved;
    if (!isSaved) return Departure.Refused;
    // Photos can arrive while it is being saved.
    return project.isDirty() ? this.askAboutChanges(project) : Departure.Allowed;
  }

  private leave(project: OpenProject, departure: Departure): void {
    const projectId = project.projectId();
    this.autosaver.leave(project);
    this.saveReminderAction.leave(project);
    this.holder.leave(project);
    // The next designer may have filled already what all of them share.
    if (!this.holder.current) resetProjectState();
    if (departure === Departure.Discarding && projectId) {
      void this.autosavePersistenceApi.deleteAutosave(projectId);
    }
  }
}

/** A step back can lead to an address that once skipped the question for another project. */
function skipsQuestion({ trigger }: Navigation, { root }: RouterStateSnapshot): boolean {
  return trigger !== 'popstate' && root.queryParamMap.get(SKIP_SAVE) === 'true';
}
