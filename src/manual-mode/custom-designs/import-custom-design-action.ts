import { computed, inject, Injectable } from '@angular/core';
import { TranslateService } from '@ngx-translate/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { CustomDesignApi } from '@/core/platform-services/custom-design-api';
import { ToastService } from '@/ui/toast/toast-service';
import type { ManualModeUserActionEvent, UserAction } from '../actions/user-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeFeatureAvailableQuery } from '../document/features';
import { ManualModeQuery } from '../document/query';
import type { CustomDesignFile } from './custom-design';
import { CustomDesignMigrationService } from './custom-design-migration-service';
import { ManualModeCustomDesignsPersistor } from './manual-mode-custom-designs';

/** Takes over designs from other files, as far as they are for the product of the project. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ImportCustomDesignAction')
export class ImportCustomDesignAction implements UserAction {
  private readonly api = inject(CustomDesignApi);
  private readonly migrationService = inject(CustomDesignMigrationService);
  private readonly persistor = inject(ManualModeCustomDesignsPersistor);
  private readonly product = inject(ManualModeQuery).selectedProduct;
  private readonly runner = inject(UserActionRunner);
  private readonly toastService = inject(ToastService);
  private readonly translateService = inject(TranslateService);
  private readonly analyticsService = inject(AnalyticsService);

  private readonly isFeatureActive = inject(ManualModeFeatureAvailableQuery)
    .isCustomDesignFeatureActive;
  readonly canExecute = computed(
    () => this.isFeatureActive() && this.api.getUniqueCustomDesignsToImport !== undefined,
  );

  async __execute(event: ManualModeUserActionEvent): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.IMPORT_CUSTOM_DESIGN, event);
    const chosen = await this.runner.withoutLoadingSpinner(async () =>
      this.api.getUniqueCustomDesignsToImport?.(),
    );
    if (!chosen) return;
    const added = this.migrationService.bulkMigrate(chosen.customDesignsToImport);
    const known = this.migrationService.bulkMigrate(chosen.duplicatedDesignsToImport);
    const imported = added.files.filter(this.isForProduct);
    const duplicates = known.files.filter(this.isForProduct);
    if (imported.length > 0) {
      this.persistor.addCustomDesigns((await this.api.importCustomDesigns?.(imported)) ?? []);
    }
    this.tell({
      imported: imported.length,
      duplicates: duplicates.length,
      forOtherProducts:
        added.files.length + known.files.length - imported.length - duplicates.length,
      hasMigrationErrors: added.hasMigrationErrors || known.hasMigrationErrors,
      isClientOutdated: added.isClientOutdated || known.isClientOutdated,
    });
  }

  private readonly isForProduct = ({ customDesignContainer }: CustomDesignFile): boolean =>
    customDesignContainer.designs.some(({ layout }) => layout.productKey === this.product().key);

  /** All at once, since a second message would take the place of the first. */
  private tell(result: ImportResult): void {
    const values = {
      numberOfDesignsForOtherProducts: result.forOtherProducts,
      numberOfDuplicateCustomDesigns: result.duplicates,
    };
    const messages = messagesAbout(result).map((message) =>
      String(this.translateService.instant(`CUSTOM_DESIGNS.IMPORT.${message}`, values)),
    );
    this.toastService.displayMessage(messages.join(' '));
  }
}

interface ImportResult {
  readonly imported: number;
  readonly duplicates: number;
  readonly forOtherProducts: number;
  readonly hasMigrationErrors: boolean;
  readonly isClientOutdated: boolean;
}

/** None where the customer has chosen no files. */
function messagesAbout(result: ImportResult): readonly string[] {
  const { imported, duplicates, forOtherProducts, hasMigrationErrors, isClientOutdated } = result;
  const failures = [
    ...(hasMigrationErrors ? ['ERROR'] : []),
    ...(isClientOutdated ? ['CLIENT_OUTDATED'] : []),
  ];
  if (duplicates + forOtherProducts > 0) return ['OTHER_PRODUCTS_OR_DUPLICATES', ...failures];
  return imported > 0 && failures.length === 0 ? ['ALL_FOR_PRODUCT'] : failures;
}
