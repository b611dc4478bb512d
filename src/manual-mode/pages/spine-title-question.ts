import { inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { FeatureNotSupportedDialogComponent } from '@/products/features/feature-not-supported-dialog';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeQuery } from '../document/query';
import type { ManualModeDocument } from '../document/state';
import { losesSpineTitle } from './spine-title';

/** Asks before a book gets a spine that is too narrow for its title. */
@Injectable({ providedIn: 'root' })
export class SpineTitleQuestion {
  private readonly query = inject(ManualModeQuery);
  private readonly portalService = inject(PortalService);
  private readonly translateService = inject(TranslateService);
  private readonly runner = inject(UserActionRunner);

  async mayBecome(changed: ManualModeDocument): Promise<boolean> {
    if (!losesSpineTitle(this.query.nodes(), changed.nodes)) return true;
    const text = 'MANUAL_MODE.CHANGE_PRODUCT.NO_SPINE_TEXT.TEXT';
    const dialogContentText = String(this.translateService.instant(text));
    const answer = await this.runner.withoutLoadingSpinner(() =>
      this.portalService.openDialog(FeatureNotSupportedDialogComponent, { dialogContentText }),
    );
    return answer === DialogResult.Confirm;
  }
}
