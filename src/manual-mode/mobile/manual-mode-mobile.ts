import { Component, computed, inject, signal } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { DeviceBackService } from '@/core/dom/device-back';
import { ProductInfoComponent } from '@/products/project-price/product-info';
import { OverviewWarningBar } from '@/projects/warnings/overview-warning-bar';
import { PageStickySections } from '@/ui/controls/layouts/page-layouts';
import { TakesLostFocus } from '@/ui/directives/takes-lost-focus';
import { IconMoreVertical } from '@/ui/icons/common-icons';
import { IconSidebar } from '@/ui/icons/design-icons';
import { NavbarActionV2 } from '@/ui/navigation/navbar-actions';
import { NavbarV2 } from '@/ui/navigation/navbar-v2';
import { SidebarPersistor } from '@/ui/navigation/sidebar-store';
import { Teleport } from '@/ui/toast/teleport';
import { bleedStepOf } from '@/ui/user-support/ftus-step';
import { CommandButton } from '../commands/command-button';
import { CommandSheet } from '../commands/command-sheet';
import { EditCommands } from '../commands/edit-commands';
import { SaveCommands } from '../commands/save-commands';
import { listenToUndoShortcuts } from '../commands/shortcuts';
import { ManualModeProductInfoQuery } from '../document/product-info-query';
import { ManualModeQuery } from '../document/query';
import { ManualModeHelp } from '../help/manual-mode-help';
import { ManualModeWarningsQuery } from '../warnings/manual-mode-warnings-query';
import { SelectedWarning } from '../warnings/selected-warning';
import { WarningPlaces } from '../warnings/warning-places';
import { BottomNavigation } from './bottom-navigation';
import { PageList } from './pages/page-list';

/** The designer on phones and tablets: all pages, from which each one opens by itself. */
@Component({
  selector: 'lv-manual-mode-mobile',
  imports: [
    BottomNavigation,
    CommandButton,
    CommandSheet,
    IconMoreVertical,
    IconSidebar,
    NavbarActionV2,
    NavbarV2,
    OverviewWarningBar,
    PageList,
    PageStickySections,
    ProductInfoComponent,
    TakesLostFocus,
    Teleport,
    TranslatePipe,
  ],
  providers: [ManualModeHelp, ManualModeWarningsQuery, SelectedWarning],
  templateUrl: './manual-mode-mobile.html',
  styleUrl: './manual-mode-mobile.css',
})
export class ManualModeMobile {
  protected readonly query = inject(ManualModeQuery);
  protected readonly edit = inject(EditCommands);
  protected readonly save = inject(SaveCommands);
  protected readonly sidebarPersistor = inject(SidebarPersistor);
  protected readonly productInfo = inject(ManualModeProductInfoQuery).productInfo;
  protected readonly warnings = inject(ManualModeWarningsQuery).warnings;
  protected readonly selectedWarning = inject(SelectedWarning);
  protected readonly placeOf = inject(WarningPlaces).placeOf;
  protected readonly isMenuOpen = signal(false);
  protected readonly menu = AnalyticsEventSource.ACTION_MENU;
  protected readonly help = inject(ManualModeHelp);
  protected readonly bleedStep = computed(() => bleedStepOf(this.query.selectedProduct()));

  constructor() {
    listenToUndoShortcuts();
    // A project's home has no way back; leaving it is a decision.
    inject(DeviceBackService).registerScreenCallback(() => undefined);
  }
}
