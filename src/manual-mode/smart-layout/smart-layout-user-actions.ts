import { inject, Injectable } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { AnalyticsService } from '@/core/platform-services/analytics-service';
import type { FollowupAction, ManualModeUserActionEvent, UserAction } from '../actions/user-action';
import {
  ManualModeFeatureAvailableQuery,
  ManualModeFeatureDataPersistor,
} from '../document/features';
import { ManualModeHistory } from '../document/history';
import type { SmartLayoutSetting } from '../document/metadata';
import { ManualModeQuery } from '../document/query';
import { ManualModeSmartLayoutActions } from './manual-mode-smart-layout-actions';
import { ManualModeSmartLayoutQuery } from './manual-mode-smart-layout-query';
import {
  initializeSmartLayoutPageSettings,
  type SmartLayoutPlacement,
} from './smart-layout-settings';

export type SidesToChange = readonly {
  readonly placement: SmartLayoutPlacement;
  readonly pageSetting: SmartLayoutSetting;
}[];

/** Follows whatever changes the photos of the shown page, and belongs to its step of undo. */
@Injectable({ providedIn: 'root' })
export class SmartLayoutAction implements FollowupAction {
  private readonly smartLayout = inject(ManualModeSmartLayoutActions);
  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isSmartLayoutFeatureActive;

  async __execute(): Promise<void> {
    if (this.canExecute()) await this.smartLayout.updateSmartLayoutOnActivePage();
  }
}

/** Follows whatever changes the photos of all pages. */
@Injectable({ providedIn: 'root' })
export class SmartLayoutOnAllPagesAction implements FollowupAction {
  private readonly smartLayout = inject(ManualModeSmartLayoutActions);
  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isSmartLayoutFeatureActive;

  async __execute(): Promise<void> {
    if (this.canExecute()) await this.smartLayout.updateSmartLayoutOnAllPages();
  }
}

@Injectable({ providedIn: 'root' })
@NamedLogger('ChangeSmartLayoutStateAction')
export class ChangeSmartLayoutStateAction implements UserAction<SidesToChange> {
  private readonly history = inject(ManualModeHistory);
  private readonly featureDataPersistor = inject(ManualModeFeatureDataPersistor);
  private readonly analyticsService = inject(AnalyticsService);
  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isSmartLayoutFeatureActive;
  readonly followupActions = [inject(SmartLayoutAction)];

  __execute(event: ManualModeUserActionEvent, sides: SidesToChange): void {
    if (!this.canExecute()) return;
    if (sides.some(({ pageSetting }) => pageSetting.enabled)) {
      this.analyticsService.trackAndLogEvent(this, AnalyticsEvent.ENABLE_SMART_LAYOUT, event);
    }
    this.history.step(() => {
      for (const { placement, pageSetting } of sides) {
        this.featureDataPersistor.setSmartLayoutState(placement.pageId, pageSetting);
      }
    });
  }
}

@Injectable({ providedIn: 'root' })
export class SmartLayoutShuffleAction implements UserAction<SidesToChange> {
  private readonly smartLayout = inject(ManualModeSmartLayoutActions);
  private readonly history = inject(ManualModeHistory);
  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isSmartLayoutFeatureActive;

  async __execute(_event: ManualModeUserActionEvent, sides: SidesToChange): Promise<void> {
    if (!this.canExecute()) return;
    const photos = await Promise.all(
      sides.map(({ placement, pageSetting }) =>
        this.smartLayout.shuffleSmartLayoutOnPage(pageSetting, placement.pageId),
      ),
    );
    if (photos.flat().length === 0) return;
    this.history.step(() => this.smartLayout.lay(photos.flat()));
  }
}

/** Follows a change of the product and belongs to its step of undo. */
@Injectable({ providedIn: 'root' })
export class SmartLayoutShuffleAllAction implements FollowupAction {
  private readonly smartLayout = inject(ManualModeSmartLayoutActions);
  private readonly smartLayoutQuery = inject(ManualModeSmartLayoutQuery);
  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isSmartLayoutFeatureActive;

  async __execute(): Promise<void> {
    if (!this.canExecute()) return;
    const sides = Object.entries(this.smartLayoutQuery.smartLayoutState()).flatMap(
      ([pageId, settings]) => settings.map((setting) => ({ pageId, setting })),
    );
    const photos = await Promise.all(
      sides.map(({ pageId, setting }) =>
        this.smartLayout.shuffleSmartLayoutOnPage(setting, pageId),
      ),
    );
    if (photos.flat().length > 0) this.smartLayout.lay(photos.flat());
  }
}

@Injectable({ providedIn: 'root' })
export class ChangeSmartLayoutOnAllPagesAction implements UserAction<boolean> {
  private readonly query = inject(ManualModeQuery);
  private readonly history = inject(ManualModeHistory);
  private readonly featureDataPersistor = inject(ManualModeFeatureDataPersistor);
  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isSmartLayoutFeatureActive;
  readonly followupActions = [inject(SmartLayoutOnAllPagesAction)];

  __execute(_event: ManualModeUserActionEvent, isEnabled: boolean): void {
    if (!this.canExecute()) return;
    const { nodes, app } = this.query.persistedData();
    const product = this.query.selectedProduct();
    const settings = initializeSmartLayoutPageSettings(app.pages, nodes, product, () => isEnabled);
    this.history.step(() => this.featureDataPersistor.setInitialSmartLayoutState(settings));
  }
}
