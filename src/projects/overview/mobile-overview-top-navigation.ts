import { Component, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconMoreVertical } from '@/ui/icons/common-icons';
import { IconSidebar } from '@/ui/icons/design-icons';
import { IconRedo, IconUndo } from '@/ui/icons/editor-icons';
import { ActionMenu } from '@/ui/menus/action-menu';
import { ActionMenuElement } from '@/ui/menus/action-menu-element';
import { NavbarActionV2 } from '@/ui/navigation/navbar-actions';
import { NavbarV2 } from '@/ui/navigation/navbar-v2';
import { ActionMenuElementCloudSaveAsAction, NavbarSaveAction } from '@/ui/navigation/save-actions';
import { SidebarPersistor } from '@/ui/navigation/sidebar-store';
import { Teleport } from '@/ui/toast/teleport';
import { OverviewActions } from './overview-actions';
import { OVERVIEW_KIND } from './overview-kind';
import { OverviewNavigation } from './overview-navigation';
import { OverviewPreviewIcon } from './overview-preview-icon';

/** The bar above an overview on phones and tablets, with a menu for what is seldom needed. */
@Component({
  selector: 'lv-mobile-overview-top-navigation',
  imports: [
    ActionMenu,
    ActionMenuElement,
    ActionMenuElementCloudSaveAsAction,
    IconMoreVertical,
    IconRedo,
    IconSidebar,
    IconUndo,
    NavbarActionV2,
    NavbarSaveAction,
    NavbarV2,
    OverviewPreviewIcon,
    Teleport,
    TranslatePipe,
  ],
  templateUrl: './mobile-overview-top-navigation.html',
})
export class MobileOverviewTopNavigation {
  protected readonly actions = inject(OverviewActions);
  protected readonly navigation = inject(OverviewNavigation);
  protected readonly sidebarPersistor = inject(SidebarPersistor);
  protected readonly previewLabel = inject(OVERVIEW_KIND).previewLabel;
  protected readonly isActionMenuOpen = signal(false);

  protected closeProjectActionMenu(): void {
    this.isActionMenuOpen.set(false);
  }

  protected async handleCloudSave(): Promise<void> {
    await this.actions.handleCloudSave();
    this.closeProjectActionMenu();
  }
}
