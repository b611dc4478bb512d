import { inject, Injectable } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { NamedLogger } from '@/core/logger/logger';
import { EditingAction } from '../actions/editing-action';
import { ManualModeFeatureAvailableQuery } from '../document/features';
import { VariantContextQuery } from '../page-layouts/variant-context-query';
import { ManualModeSmartLayoutActions } from '../smart-layout/manual-mode-smart-layout-actions';
import { withPageMovedBehind } from './page-structure';

export interface MovePagesArgs {
  readonly source: string;
  /** The page behind which it comes. */
  readonly target: string;
}

@Injectable({ providedIn: 'root' })
@NamedLogger('MovePagesAction')
export class MovePagesAction extends EditingAction<MovePagesArgs> {
  private readonly contextQuery = inject(VariantContextQuery);
  private readonly smartLayout = inject(ManualModeSmartLayoutActions);

  protected readonly analyticsEvent = AnalyticsEvent.MOVE_PAGES;
  readonly canExecute = inject(ManualModeFeatureAvailableQuery).isMovePageFeatureActive;

  protected override async edit({ source, target }: MovePagesArgs): Promise<void> {
    const document = this.query.persistedData();
    const product = this.query.selectedProduct();
    const context = await this.contextQuery.contextFor(document.nodes, product);
    const moved = withPageMovedBehind(document, source, target, context);
    if (moved === document) return;
    this.history.step(() => this.persistor.setPersistedState(moved));
    this.smartLayout.smartLayoutExecuted();
  }
}
