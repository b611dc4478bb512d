import { Injectable, type Signal, type Type } from '@angular/core';
import type { AnalyticsEvent } from '@/core/analytics-events';
import type { ManualModeTabId } from '../../model/manual-mode-active-tabs';

/** A panel beside the page: a gallery to take things from, or settings. */
export interface SidebarPanel {
  readonly id: ManualModeTabId;
  readonly icon: Type<unknown>;
  readonly text: string;
  readonly analyticsEvent: AnalyticsEvent;
  /** Without one, every project offers it. */
  readonly feature?: Signal<boolean>;
  /** Made when the customer first opens it; then it lives as long as the designer. */
  readonly component: Type<unknown>;
}

@Injectable({ providedIn: 'root' })
export class SidebarPanels {
  /** In the order of their buttons. */
  readonly all: readonly SidebarPanel[] = [];
}
