import { inject, Injectable } from '@angular/core';
import type { FrontendProject } from '@/core/project-model/project';
import { transaction } from '@/core/state/transaction';
import { SelectedProductQuery } from '@/products/selection/selected-product-store';
import { ActiveProjectStoreRegistration } from '@/projects/open-project/active-project-store-registration';
import { SaveReminderAction } from '@/projects/save-reminder/save-reminder-action';
import { PhotobookPersistedDesignSettingsPersistor } from '../design-settings/persisted-design-settings';
import { ProjectDesignSettingsActions } from '../design-settings/project-design-settings-actions';
import { ProjectDesignSettingsPersistor } from '../design-settings/project-design-settings-store';
import { PhotobookHistory } from './photobook-history';
import { ApplyPhotobookProjectLayoutQuery } from './photobook-layout';
import { PhotobookProjectPersistor, PhotobookProjectQuery } from './photobook-project-store';

/** What all projects have in common, done for the open book. */
@Injectable({ providedIn: 'root' })
export class PhotobookRegistration extends ActiveProjectStoreRegistration {
  private readonly layoutQuery = inject(ApplyPhotobookProjectLayoutQuery);
  private readonly projectPersistor = inject(PhotobookProjectPersistor);
  private readonly selectedProductQuery = inject(SelectedProductQuery);
  private readonly persistedDesignSettings = inject(PhotobookPersistedDesignSettingsPersistor);
  private readonly editedDesignSettings = inject(ProjectDesignSettingsPersistor);
  private readonly designSettingsActions = inject(ProjectDesignSettingsActions);
  private readonly saveReminderAction = inject(SaveReminderAction);
  private readonly history = inject(PhotobookHistory);

  override readonly kind = 'book';
  protected override readonly projectQuery = inject(PhotobookProjectQuery);

  /** An undone design must not come back with the next commit of the edited one. */
  override markChanged(): void {
    transaction(() => {
      this.projectPersistor.markChanged();
      this.designSettingsActions.loadDataFromStore(false);
    });
  }

  override reset(): void {
    this.saveReminderAction.destroyScheduler();
    this.editedDesignSettings.reset();
    this.persistedDesignSettings.reset();
    this.projectPersistor.reset();
    this.history.reset();
  }

  /** A book can be stored while chapters are being edited, whose pages are still to come. */
  protected override projectToStore(): FrontendProject | undefined {
    const project = this.projectQuery.project();
    if (!project || this.projectQuery.isLaidOut()) return project;
    const product = this.selectedProductQuery.requireSelectedProduct();
    return this.layoutQuery.calculateLayout(project, product);
  }
}
