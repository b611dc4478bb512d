import { inject, Injectable } from '@angular/core';
import { OnlineCheck } from '@/backend/http/online-check';
import { SilentLine } from '@/backend/http/silent-line';
import { UnauthenticatedDialogComponent } from '@/backend/session/unauthenticated-dialog';
import { UserLoginIfNeededActions } from '@/backend/session/user-login-if-needed-actions';
import type { ProjectModel } from '@/model/project/stored-project';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { UnknownErrorRetryDialog } from '@/ui/dialogs/offline-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import {
  AutosaveOpenPermission,
  type PreAutosaveOpenHandler,
} from '../contracts/pre-autosave-open-handler';
import { CloudNotFoundDialog } from './cloud-project-dialogs';
import { CloudListFailure } from './list/cloud-saved-project-store';
import {
  CloudSavedProjectsListActions,
  CloudSavedProjectsListQuery,
} from './list/cloud-saved-projects-list';

const { Granted, Unknown, Refused } = AutosaveOpenPermission;

/** An autosaved cloud project goes on only for its customer, and only while the shop has it. */
@Injectable({ providedIn: 'root' })
export class CloudProjectOpenGuard implements PreAutosaveOpenHandler {
  private readonly listQuery = inject(CloudSavedProjectsListQuery);
  private readonly listActions = inject(CloudSavedProjectsListActions);
  private readonly userLoginIfNeededActions = inject(UserLoginIfNeededActions);
  private readonly onlineCheck = inject(OnlineCheck);
  private readonly silentLine = inject(SilentLine);
  private readonly portalService = inject(PortalService);

  async canOpen({ id }: ProjectModel): Promise<AutosaveOpenPermission> {
    if (!(await this.askForList())) return Unknown;
    if (this.listQuery.owns(id)) return Granted;
    await this.portalService.openDialog(CloudNotFoundDialog);
    return Refused;
  }

  /** Answers whether the list is the customer's; only then does a missing project mean anything. */
  private async askForList(): Promise<boolean> {
    if (!(await this.onlineCheck.askUntilOnline())) return false;
    if (!(await this.userLoginIfNeededActions.loginIfNeeded())) return false;
    // Until there is an answer the start offers nothing else.
    await this.silentLine.giveUpSoonDuring(() => this.listActions.loadProjectList());
    while (await this.wantsAnotherTry()) await this.listActions.loadProjectList();
    return this.listQuery.getValue().failure === undefined;
  }

  private async wantsAnotherTry(): Promise<boolean> {
    const { failure } = this.listQuery.getValue();
    if (failure === undefined) return false;
    if (failure === CloudListFailure.SignedOut) {
      return (await this.portalService.openDialog(UnauthenticatedDialogComponent)) !== undefined;
    }
    const answer = await this.portalService.openDialog(UnknownErrorRetryDialog, {
      showCancel: true,
    });
    return answer === DialogResult.Confirm;
  }
}
