import { inject, Injectable, type Signal, type Type } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { IconTextPlaceholder } from '@/ui/icons/design-icons';
import type { Command } from '../../commands/command';
import { EditCommands } from '../../commands/edit-commands';
import { ManualModeTabId } from '../../model/manual-mode-active-tabs';
import { ManualModeFeatureAvailableQuery } from '../../model/manual-mode-features';
import { BottomFontSelection } from '../../texts/bottom-font-selection';

/** A gallery under the page from which customers take things, or settings. */
export interface BottomTab {
  readonly id: ManualModeTabId;
  readonly icon: Type<unknown>;
  readonly text: string;
  readonly analyticsEvent: AnalyticsEvent;
  /** Without one, every project offers it. */
  readonly feature?: Signal<boolean>;
  /** Made when the customer first opens it; then it lives as long as the editor. */
  readonly component: Type<unknown>;
  /** Galleries learn here that they are a row: `{ form: 'row' }`. */
  readonly inputs?: Readonly<Record<string, unknown>>;
  /** Offered under the page while nothing is selected. */
  readonly command?: Command;
}

@Injectable({ providedIn: 'root' })
export class BottomTabs {
  private readonly features = inject(ManualModeFeatureAvailableQuery);

  /** In the order of their buttons. */
  readonly all: readonly BottomTab[] = [
    {
      id: ManualModeTabId.TEXT_TAB,
      icon: IconTextPlaceholder,
      text: 'MANUAL_MODE.BOTTOM_BAR.TEXT',
      analyticsEvent: AnalyticsEvent.MANUAL_MOBILE_BOTTOM_BAR_TEXT,
      feature: this.features.isTextFeatureActive,
      component: BottomFontSelection,
      command: inject(EditCommands).addText,
    },
  ];
}
