import { computed, inject, Injectable, type Signal, type Type } from '@angular/core';
import { AnalyticsEvent } from '@/core/analytics-events';
import { ArrangeCommands } from '../../commands/arrange-commands';
import { BackgroundCommands } from '../../commands/background-commands';
import type { Command } from '../../commands/command';
import { CustomDesignCommands } from '../../commands/custom-design-commands';
import { EditCommands } from '../../commands/edit-commands';
import { ExportCommands } from '../../commands/export-commands';
import { PageCommands } from '../../commands/page-commands';
import { PageContentCommands } from '../../commands/page-content-commands';
import { SaveCommands } from '../../commands/save-commands';
import { SmartLayoutCommands } from '../../commands/smart-layout-commands';
import { ViewCommands } from '../../commands/view-commands';
import { GridSettings } from './grid-settings';
import { PageAmount } from './page-amount';

export interface CommandGroup {
  readonly commands: readonly Command[];
  /**
   * Many alike show only their icons, whose tooltips say the rest. Where there is too little room
   * for all names, those stay longest that customers need before they choose.
   */
  readonly look?: 'icons' | 'names';
}

export interface TopMenuTab {
  readonly text: string;
  readonly analyticsEvent?: AnalyticsEvent;
  /** Always, where nothing is said. */
  readonly isOffered?: Signal<boolean>;
  readonly groups: readonly CommandGroup[];
  /** What is no command, behind the groups. */
  readonly controls?: readonly Type<unknown>[];
}

/** Which commands stand where in the top menu. */
@Injectable({ providedIn: 'root' })
export class TopMenuTabs {
  private readonly edit = inject(EditCommands);
  private readonly arrange = inject(ArrangeCommands);
  private readonly page = inject(PageCommands);
  private readonly content = inject(PageContentCommands);
  private readonly background = inject(BackgroundCommands);
  private readonly smartLayout = inject(SmartLayoutCommands);
  private readonly customDesigns = inject(CustomDesignCommands);
  private readonly save = inject(SaveCommands);
  private readonly view = inject(ViewCommands);
  private readonly exports = inject(ExportCommands);

  /** Beside those of every tab. */
  readonly always: readonly CommandGroup[] = [
    { commands: [this.save.saveOnDevice, this.save.saveInCloud, this.edit.undo, this.edit.redo] },
  ];

  private readonly all: readonly TopMenuTab[] = [
    {
      text: 'MANUAL_MODE.TABS.START',
      analyticsEvent: AnalyticsEvent.MANUAL_TAB_START,
      groups: [
        { commands: [this.edit.addText, this.edit.addFrame] },
        { commands: [this.edit.editPhoto, this.edit.editText] },
        { commands: [this.edit.select] },
        { commands: [this.edit.copy, this.edit.cut, this.edit.paste, this.edit.remove] },
        { commands: [this.save.saveAsNewInCloud, this.save.saveAsFile] },
      ],
    },
    {
      text: 'MANUAL_MODE.TABS.OBJECT',
      analyticsEvent: AnalyticsEvent.MANUAL_TAB_OBJECT,
      groups: [
        { commands: [this.edit.editPhoto, this.edit.editText] },
        { commands: this.arrange.stacking },
        { commands: this.arrange.aligning, look: 'icons' },
        { commands: this.arrange.distributing, look: 'icons' },
        { commands: [this.edit.remove] },
      ],
    },
    {
      text: 'MANUAL_MODE.TABS.PAGE',
      analyticsEvent: AnalyticsEvent.MANUAL_TAB_SITE,
      groups: [
        { commands: [this.page.addBefore, this.page.addAfter, this.page.remove], look: 'names' },
        { commands: [this.content.swapHalves, this.content.empty, this.page.turn] },
        {
          commands: [
            this.background.useAsBackground,
            this.smartLayout.onAllPages,
            this.customDesigns.save,
          ],
        },
      ],
      controls: [PageAmount],
    },
    {
      text: 'MANUAL_MODE.TABS.VIEW',
      analyticsEvent: AnalyticsEvent.MANUAL_TAB_VIEW,
      groups: [{ commands: [this.view.snapping] }],
      controls: [GridSettings],
    },
    {
      text: 'MANUAL_MODE.TABS.LAYOUT_EXPORT',
      isOffered: this.exports.areOffered,
      groups: [
        { commands: [this.exports.exportLayout, this.exports.exportTemplate] },
        { commands: [this.exports.designGrid] },
      ],
    },
  ];

  readonly tabs = computed(() => this.all.filter(({ isOffered }) => isOffered?.() ?? true));
}
