import { inject, Injectable } from '@angular/core';
import { UploadCancelledException } from '@/core/errors';
import { err, ok, type Result } from '@/core/result';
import type { ProjectModel } from '@/model/project/stored-project';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { SaveProjectOptionalDialog } from '@/ui/dialogs/unsaved-changes-dialogs';
import { PortalService } from '@/ui/portal/portal-service';
import {
  type CheckoutSaveMode,
  ShouldSaveProjectBeforeCheckoutService,
} from '../../contracts/should-save-project-before-checkout-service';
import { OpenProjectHolder } from '../../current-project/open-project-holder';

@Injectable({ providedIn: 'root' })
export class MobileUploadSaveDecisionService extends ShouldSaveProjectBeforeCheckoutService {
  private readonly holder = inject(OpenProjectHolder);
  private readonly portalService = inject(PortalService);

  override async shouldSave(
    _project: ProjectModel,
    mode: CheckoutSaveMode,
  ): Promise<Result<boolean, UploadCancelledException>> {
    if (!this.holder.current?.isDirty()) return ok(false);
    if (mode === 'MANDATORY') return ok(true);
    const answer = await this.portalService.openDialog(SaveProjectOptionalDialog);
    return answer === DialogResult.Cancel
      ? err(new UploadCancelledException())
      : ok(answer === DialogResult.Confirm);
  }
}
