import { inject, Injectable } from '@angular/core';
import type {
  LogoutHandlerResult,
  LogoutProjectHandler,
} from '@/backend/session/user-logout-actions';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { hasContent } from '@/model/project/cloud-marks';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { ProjectUnsavedChangesDialog } from '@/ui/dialogs/unsaved-changes-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import type { OpenProject } from '../contracts/open-project';
import { ProjectSaveStatus } from '../contracts/storage-place';
import { OpenProjectHolder } from '../current-project/open-project-holder';

/** An open cloud project is left with its customer, saved if they like. */
@Injectable({ providedIn: 'root' })
export class CloudProjectLogoutHandler implements LogoutProjectHandler {
  private readonly holder = inject(OpenProjectHolder);
  private readonly autosavePersistenceApi = inject(AutosavePersistenceApi);
  private readonly portalService = inject(PortalService);

  async handleLogout(): Promise<LogoutHandlerResult | undefined> {
    const { current, record } = this.holder;
    if (!current || !record) return undefined;
    if (!hasContent(await current.toStored())) return { proceedLogout: true };
    if (!current.isDirty()) return { proceedLogout: true, navigateToHome: true };
    const isDone = await this.settleChanges(current, record.projectId);
    return isDone ? { proceedLogout: true, navigateToHome: true } : { proceedLogout: false };
  }

  /** Whoever wanted to save and could not stays signed in. */
  private async settleChanges(project: OpenProject, projectId: string): Promise<boolean> {
    const answer = await this.portalService.openDialog(ProjectUnsavedChangesDialog);
    if (answer === DialogResult.Cancel) return false;
    if (answer === DialogResult.Deny) {
      // Else the next customer of this device would be asked to go on with it.
      await this.autosavePersistenceApi.deleteAutosave(projectId);
      return true;
    }
    const result = await project.save(AnalyticsEventSource.LOGOUT_HANDLER);
    return result.type === 'ok' && result.value.status === ProjectSaveStatus.Saved;
  }
}
