import { computed, inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { RouteNames } from '@/core/routes';
import { assertDefined } from '@/core/util/assertions';
import type { FrontendProject } from '@/model/project/project';
import { MOBILE_MANUAL_MODE, SWITCH_TO_MANUAL_MODE } from '@/products/features/feature-names';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { DialogOutcome } from '@/ui/dialogs/dialog-result';
import { waitCovered } from '@/ui/dialogs/loading-overlay';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { PortalService } from '@/ui/portal/portal-service';
import { FailureNotice } from '@/ui/toast/failure-notice';
import { AutomaticModeToManualModeActions } from '../contracts/automatic-mode-to-manual-mode-actions';
import { AutosavePersistenceApi } from '../contracts/autosave-persistence-api';
import { ActiveProjectQueryBridge } from '../current-project/active-project-query-bridge';
import { OpenProjectHolder } from '../current-project/open-project-holder';
import { SKIP_SAVE } from '../current-project/open-project-session';

/** Takes the open project over into the manual mode. */
@Injectable({ providedIn: 'root' })
export class ManualModeSwitch {
  private readonly actions = inject(AutomaticModeToManualModeActions, { optional: true });
  private readonly projectQuery = inject(ActiveProjectQueryBridge);
  private readonly openProjectHolder = inject(OpenProjectHolder);
  private readonly autosavePersistenceApi = inject(AutosavePersistenceApi);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  private readonly portalService = inject(PortalService);
  private readonly failureNotice = inject(FailureNotice);
  private readonly router = inject(Router);

  readonly isOffered = computed(() => {
    const features = this.selectedProductQuery.selectedProduct()?.allowedFeatures ?? [];
    const needed = [SWITCH_TO_MANUAL_MODE, ...(this.isDesktop() ? [] : [MOBILE_MANUAL_MODE])];
    return this.actions !== null && needed.every((feature) => features.includes(feature));
  });

  async switchToManualMode(): Promise<void> {
    const project = this.projectQuery.project$.value;
    assertDefined(project, 'No project found');
    await this.failureNotice.watch(() =>
      waitCovered(this.portalService, () => this.convert(project)),
    );
  }

  /** What the customer cancels leaves everything as it was. */
  private async convert(project: FrontendProject): Promise<void> {
    const product = this.selectedProductQuery.getSelectedProduct();
    const outcome = await this.actions?.initializeFromAutomaticMode(project, product, true);
    if (outcome?.type !== 'ok' || outcome.value !== DialogOutcome.Success) return;
    const hasLeft = await this.router.navigate(['/', RouteNames.ManualMode], {
      queryParams: { [SKIP_SAVE]: true },
    });
    if (hasLeft) await this.forgetAutomaticWork(project.id);
  }

  /** Once it is saved as a manual one, the next start would still offer what it was before. */
  private async forgetAutomaticWork(projectId: string): Promise<void> {
    if (this.openProjectHolder.current?.isDirty() !== false) return;
    await this.autosavePersistenceApi.deleteAutosave(projectId);
  }
}
