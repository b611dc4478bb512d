import { inject, Injectable } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import { CustomDesignApi } from '@/core/platform-services/custom-design-api';
import type { ManualModeUserActionEvent, UserAction } from '../actions/user-action';
import { ManualModeFeatureAvailableQuery } from '../document/features';
import { CustomDesignMigrationService } from './custom-design-migration-service';
import {
  type CustomDesignEntry,
  ManualModeCustomDesignsPersistor,
  ManualModeCustomDesignsQuery,
} from './manual-mode-custom-designs';

/** Brings the designs that lie on the computer into the gallery. */
@Injectable({ providedIn: 'root' })
export class LoadCustomDesignsAction implements UserAction {
  private readonly api = inject(CustomDesignApi);
  private readonly migrationService = inject(CustomDesignMigrationService);
  private readonly query = inject(ManualModeCustomDesignsQuery);
  private readonly persistor = inject(ManualModeCustomDesignsPersistor);

  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isCustomDesignFeatureActive;

  async __execute(): Promise<void> {
    const stored = (await this.api.loadCustomDesignsFromFolder()) ?? [];
    const known = new Set(this.query.customDesignsFromAllProducts().map(({ path }) => path));
    const added = stored.filter(({ path }) => !known.has(path));
    this.persistor.addCustomDesigns(this.migrationService.bulkMigrate(added).files);
  }
}

@Injectable({ providedIn: 'root' })
@NamedLogger('DeleteCustomDesignAction')
export class DeleteCustomDesignAction implements UserAction<CustomDesignEntry> {
  private readonly api = inject(CustomDesignApi);
  private readonly persistor = inject(ManualModeCustomDesignsPersistor);
  private readonly analyticsService = inject(AnalyticsService);

  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isCustomDesignFeatureActive;

  async __execute(event: ManualModeUserActionEvent, entry: CustomDesignEntry): Promise<void> {
    this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.DELETE_CUSTOM_DESIGN, event);
    await this.api.deleteCustomDesignFromPath(entry.path);
    this.persistor.deleteCustomDesign(entry);
  }
}
