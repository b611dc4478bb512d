import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { IconAnchorLeft, IconAnchorRight } from '@/ui/icons/arrow-icons';
import { IconMoreVertical } from '@/ui/icons/common-icons';
import { Icon } from '@/ui/icons/icon';
import { Teleport } from '@/ui/toast/teleport';
import { CommandSheet } from '../../commands/command-sheet';
import { PageCommands } from '../../commands/page-commands';
import { PageContentCommands } from '../../commands/page-content-commands';
import { PageSmartLayoutCommands } from '../../commands/page-smart-layout-commands';
import { ManualModePageQuery } from '../../document/page-query';
import { ManualModePageChangeActions } from '../../view/page-change';
import { OpenBottomTab } from './open-bottom-tab';
import { SmartLayoutSwitch } from './smart-layout-switch';

/** The ways to the neighbours of a page, and between them what it offers. */
@Component({
  selector: 'lv-manual-mode-mobile-page-control',
  imports: [
    CommandSheet,
    Icon,
    IconAnchorLeft,
    IconAnchorRight,
    IconMoreVertical,
    SmartLayoutSwitch,
    Teleport,
    TranslatePipe,
  ],
  templateUrl: './page-row.html',
  styles: `
    :host {
      display: flex;
      align-items: center;
      height: 100%;
    }

    .center {
      flex: 1;
      min-width: 0;
      text-align: center;
    }

    .command {
      padding: 0;
      line-height: var(--leading-tight);
    }

    button[lv-button-unstyled] {
      display: grid;
      flex: none;
      place-items: center;
      width: 44px;
      height: 100%;

      &:disabled {
        opacity: 0.25;
      }
    }
  `,
})
export class PageRow {
  private readonly content = inject(PageContentCommands);
  private readonly pages = inject(PageCommands);
  private readonly smartLayout = inject(PageSmartLayoutCommands);
  private readonly tab = inject(OpenBottomTab).tab;

  protected readonly pageQuery = inject(ManualModePageQuery);
  protected readonly pageChange = inject(ManualModePageChangeActions);
  protected readonly actionButton = AnalyticsEventSource.MOBILE_ACTION_BUTTON;
  protected readonly pageMenu = AnalyticsEventSource.MOBILE_EDIT_PAGE_CONTENT_BUTTON;
  protected readonly isMenuOpen = signal(false);
  /** What is done with the page as a whole, and what a tab's own command has taken the place of. */
  protected readonly pageCommands = computed(() => [
    ...(this.command() ? [this.smartLayout.arrange, this.smartLayout.shuffle] : []),
    this.content.swapHalves,
    this.content.empty,
    this.pages.addAfter,
    this.pages.remove,
  ]);
  protected readonly command = computed(() => {
    const command = this.tab()?.command;
    return command?.canRun() ? command : undefined;
  });
}
