import { inject, Injectable } from '@angular/core';
import { MissingProductHandlerAction } from '@/model/missing-product-handler';
import { isPageBasedProjectModel } from '@/model/project/project-guards';
import type { ProductData } from '@/products/catalogue/product-data';
import { MissingFeatureHandlerService } from '@/products/features/missing-feature-handler-service';
import { NewDesignsNotice } from '@/resources/on-demand-download/new-designs-notice';
import { ManualModeFeatureDataPersistor } from '../../document/features';
import { ManualModeQuery } from '../../document/query';
import type { ManualModeDocument } from '../../document/state';
import { StoredManualProject } from '../../document/stored-manual-project';
import { ManualModeActiveTabsPersistor, ManualModeTabId } from '../../view/active-tabs';
import { ManualModeClipboardPersistor } from '../../view/clipboard';
import { ManualModeWarningPersistor } from '../../view/warning-settings';
import {
  ManualModeInitializationActions,
  type PreparedProject,
  withMetadata,
} from '../manual-mode-initialization-actions';

/** Puts the open project into the editor anew, as another product. */
@Injectable({ providedIn: 'root' })
export class ChangedProjectOpener {
  private readonly query = inject(ManualModeQuery);
  private readonly storedProject = inject(StoredManualProject);
  private readonly missingFeatureHandlerService = inject(MissingFeatureHandlerService);
  private readonly initializationActions = inject(ManualModeInitializationActions);
  private readonly warningPersistor = inject(ManualModeWarningPersistor);
  private readonly clipboardPersistor = inject(ManualModeClipboardPersistor);
  private readonly activeTabsPersistor = inject(ManualModeActiveTabsPersistor);
  private readonly featureDataPersistor = inject(ManualModeFeatureDataPersistor);
  private readonly newDesignsNotice = inject(NewDesignsNotice);

  /** Takes out what the other product does not allow, and answers nothing if that may not go. */
  async prepare(
    document: ManualModeDocument,
    target: ProductData,
  ): Promise<PreparedProject | undefined> {
    const stored = await this.storedProject.current(document);
    const checked = await this.missingFeatureHandlerService.checkForMissingProducts(stored);
    if (checked.action === MissingProductHandlerAction.CancelProjectOpen) return undefined;
    const { modifiedProject } = checked;
    if (!isPageBasedProjectModel(modifiedProject)) return undefined;
    const prepared = await this.initializationActions.prepare(modifiedProject, target);
    const { lastSavedDate } = document.app.metadata;
    return prepared && withMetadata(prepared, { lastSavedDate });
  }

  open(
    prepared: PreparedProject,
    templateId: string | undefined,
    selectedTabId: ManualModeTabId | undefined,
  ): void {
    const { pages } = this.query.persistedData().app;
    const added = prepared.document.app.pages.filter((id) => !pages.includes(id));
    this.warningPersistor.addEmptyPageIdsToIgnore(added);
    this.initializationActions.fillStores(prepared, true);
    this.clipboardPersistor.reset();
    this.featureDataPersistor.setSelectedProjectTemplate(templateId);
    const tabId = templateId === undefined ? selectedTabId : ManualModeTabId.TEMPLATE_TAB;
    if (tabId) this.activeTabsPersistor.setActiveTabId(tabId);
    if (templateId !== undefined) this.newDesignsNotice.tellUsed(templateId);
  }
}
