import { inject, Injectable } from '@angular/core';
import { firstValueFrom } from 'rxjs';
import { TextOverflow } from '@/canvas/rich-text/pictures/text-overflow';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { ProjectOpenException } from '@/core/errors';
import { blockingWarnings, type ProjectWarning } from '@/model/project-warnings';
import { isPagedProduct } from '@/model/project/product';
import { isPageBasedProjectModel } from '@/model/project/project-guards';
import type { PageBasedProjectModel } from '@/model/project/stored-project';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import {
  CommonShoppingCartService,
  ValidationDialogResult,
} from '@/projects/checkout/common-shopping-cart-service';
import {
  HardDeleteAction,
  ProjectHardDeleteService,
} from '@/projects/design-bundles/project-hard-delete-service';
import { withSavedContent } from '@/projects/saving/saved-content';
import { ProjectWarningsQuery } from '@/projects/warnings/project-warnings-query';
import { DialogResult } from '@/ui/dialogs/dialog-result';
import { PortalService } from '@/ui/portal/portal-service';
import { SelectWarningAction } from '../../actions/select-warning-action';
import { UserActionRunner } from '../../actions/user-action-runner';
import { ManualModeHistory } from '../../document/history';
import { ManualModePrunedStateQuery } from '../../document/pruned-state-query';
import { ManualModeQuery } from '../../document/query';
import { StoredManualProject } from '../../document/stored-manual-project';
import { ManualModeRichTextNormalizerActions } from '../../texts/rich-text-normalizer-actions';
import { ManualModePageChangeActions } from '../../view/page-change';
import { ManualModeWarningPersistor } from '../../view/warning-settings';
import { displayableWarnings } from '../../warnings/displayable-warnings';
import { ManualModeInitializationActions } from '../manual-mode-initialization-actions';
import { CheckProjectDialog } from './check-project-dialog';

/** Brings a project into a form that the shop can take. Nothing is answered when that has to wait. */
@Injectable({ providedIn: 'root' })
export class ManualModeBeforeSaveProjectAction {
  private readonly query = inject(ManualModeQuery);
  private readonly prunedStateQuery = inject(ManualModePrunedStateQuery);
  private readonly normalizerActions = inject(ManualModeRichTextNormalizerActions);
  private readonly textOverflow = inject(TextOverflow);
  private readonly warningPersistor = inject(ManualModeWarningPersistor);
  private readonly warningsQuery = inject(ProjectWarningsQuery);
  private readonly commonShoppingCartService = inject(CommonShoppingCartService);
  private readonly hardDeleteService = inject(ProjectHardDeleteService);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly initializationActions = inject(ManualModeInitializationActions);
  private readonly storedProject = inject(StoredManualProject);
  private readonly history = inject(ManualModeHistory);
  private readonly pageChangeActions = inject(ManualModePageChangeActions);
  private readonly portalService = inject(PortalService);
  private readonly runner = inject(UserActionRunner);
  private readonly selectWarningAction = inject(SelectWarningAction);

  async forCloud(): Promise<PageBasedProjectModel | undefined> {
    this.warningPersistor.clearEmptyPageIdsToIgnore();
    const warnings = await this.findWarnings();
    return this.withoutWithdrawnDesigns(warnings);
  }

  /** What is ordered has no empty texts, and nothing that its customer has not been told about. */
  async forShoppingCart(): Promise<PageBasedProjectModel | undefined> {
    const document = await this.prunedStateQuery.prunedStateOf(this.query.persistedData());
    const texts = await this.normalizerActions.normalizeRichTextUnsupportedStylesIfNeeded(document);
    if (texts === 'normalized') return undefined;
    await this.textOverflow.requireMeasured(document.nodes);
    this.warningPersistor.clearEmptyPageIdsToIgnore();
    this.warningPersistor.setCheckForEmptyPlaceholderWarnings(true);
    const warnings = await this.findWarnings();
    const answer = await this.commonShoppingCartService.handleValidationWarnings(warnings);
    if (answer === ValidationDialogResult.Cancel) {
      this.showMostUrgent(warnings);
      return undefined;
    }
    if (!(await this.withoutWithdrawnDesigns(warnings))) return undefined;
    const ordered = await this.prunedStateQuery.prunedStateOf(this.query.persistedData());
    return this.storedProject.current(ordered, warnings);
  }

  /** Shows as soon as the order has ended what the customer was told about. */
  private showMostUrgent(warnings: readonly ProjectWarning[]): void {
    const [error] = blockingWarnings(warnings.map(({ warning }) => warning));
    const placed = displayableWarnings(warnings, this.query.persistedData());
    const shown = placed.find(({ warning }) => warning === error) ?? placed[0];
    if (!shown) return;
    const event = { source: AnalyticsEventSource.WARNING };
    void this.runner.run(this.selectWarningAction, event, shown);
  }

  /** Looks for every file again. */
  private findWarnings(): Promise<readonly ProjectWarning[]> {
    return firstValueFrom(
      this.warningsQuery.warningsForProjectWithId$(this.query.projectId(), false),
    );
  }

  /** They leave the open project, too, in a step that can be undone. */
  private async withoutWithdrawnDesigns(
    warnings: readonly ProjectWarning[],
  ): Promise<PageBasedProjectModel | undefined> {
    const project = await this.storedProject.current(undefined, warnings);
    const product = await this.productDataRepository.getProduct(project.productKey);
    const result = await this.hardDeleteService.hardDeleteOnline(project, product);
    if (result.action === HardDeleteAction.Cancel) return undefined;
    const { modifiedProject } = result;
    if (!isPageBasedProjectModel(modifiedProject)) return undefined;
    if (result.action === HardDeleteAction.NoAction) return modifiedProject;
    if (!isPagedProduct(product)) {
      throw new ProjectOpenException(`Cannot use product of type ${product.type} in manual mode.`);
    }
    const prepared = await this.initializationActions.prepare(modifiedProject, product);
    if (!prepared) return undefined;
    this.history.step(() => this.initializationActions.fillStores(prepared, true));
    this.pageChangeActions.navigateToPageByIndex(result.affectedPageIndices[0] ?? 0);
    // Who wants to look at the changed pages first saves or orders again afterwards.
    const answer = await this.portalService.openDialog(CheckProjectDialog);
    return answer === DialogResult.Confirm
      ? undefined
      : withSavedContent(modifiedProject, this.query.contentToSave());
  }
}
