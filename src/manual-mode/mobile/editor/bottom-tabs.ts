import { inject, Injectable } from '@angular/core';
import { IconTextPlaceholder } from '@/ui/icons/design-icons';
import { CalendariumCommands } from '../../commands/calendarium-commands';
import type { Command } from '../../commands/command';
import { EditCommands } from '../../commands/edit-commands';
import { SelectionCommands } from '../../commands/selection-commands';
import { type SidebarPanel, SidebarPanels } from '../../desktop/sidebar/sidebar-panels';
import { ManualModeFeatureAvailableQuery } from '../../document/features';
import { BottomFontSelection } from '../../texts/bottom-font-selection';
import { ManualModeTabId } from '../../view/active-tabs';

/** A gallery under the page from which customers take things, or settings. */
export interface BottomTab extends Omit<SidebarPanel, 'analyticsEvent'> {
  readonly inputs?: Readonly<Record<string, unknown>>;
  /** Offered under the page while the tab is open. */
  readonly command?: Command;
}

const AS_ROW = { form: 'row' };

@Injectable({ providedIn: 'root' })
export class BottomTabs {
  private readonly panels = inject(SidebarPanels).all;

  /** In the order of their buttons. */
  readonly all: readonly BottomTab[] = [
    ...this.gallery(ManualModeTabId.PICTURE_TAB),
    {
      id: ManualModeTabId.TEXT_TAB,
      icon: IconTextPlaceholder,
      text: 'MANUAL_MODE.BOTTOM_BAR.TEXT',
      feature: inject(ManualModeFeatureAvailableQuery).isTextFeatureActive,
      component: BottomFontSelection,
      command: inject(EditCommands).insertText,
    },
    ...this.gallery(ManualModeTabId.FRAME_TAB, inject(SelectionCommands).applyFrameToAll),
    ...this.gallery(ManualModeTabId.BACKGROUND_TAB, inject(SelectionCommands).applyBackgroundToAll),
    ...this.gallery(ManualModeTabId.LAYOUT_TAB),
    ...this.gallery(ManualModeTabId.CALENDARIUM_TAB, inject(CalendariumCommands).applyToAll),
    ...this.gallery(ManualModeTabId.CLIPART_TAB),
  ];

  /** The same as beside the page on large screens. */
  private gallery(id: ManualModeTabId, command?: Command): BottomTab[] {
    const panel = this.panels.find((each) => each.id === id);
    return panel ? [{ ...panel, inputs: AS_ROW, ...(command && { command }) }] : [];
  }
}
