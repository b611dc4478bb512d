import { A11yModule } from '@angular/cdk/a11y';
import { ChangeDetectionStrategy, Component, inject } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { DeviceBackService } from '@/core/dom/device-back';
import { SidebarListElement } from '@/ui/controls/sidebar-list-element';
import { AppMenuActions } from './app-menu-actions';
import { AppMenuPanel } from './app-menu-panel';

/** The menu that covers any screen of a phone or tablet. */
@Component({
  selector: 'lv-app-menu',
  imports: [A11yModule, AppMenuPanel, SidebarListElement, TranslatePipe],
  template: `
    <button
      class="backdrop"
      type="button"
      tabindex="-1"
      aria-hidden="true"
      (click)="actions.closeSidebar()"
    ></button>
    <div
      class="menus"
      role="dialog"
      aria-modal="true"
      cdkTrapFocus
      cdkTrapFocusAutoCapture
      [attr.aria-label]="'SIDEBAR.MENU' | translate"
      (keydown.escape)="actions.closeSidebar()"
    >
      <lv-app-menu-panel closeIcon="designer-icon-menu" (closed)="actions.closeSidebar()">
        @if (actions.isRateAppEnabled()) {
          <lv-sidebar-list-element
            icon="designer-icon-heart"
            [title]="'SIDEBAR.RATE' | translate"
            (clicked)="actions.rateAppClick()"
          />
        }
        <lv-sidebar-list-element
          icon="designer-icon-settings"
          [title]="'SIDEBAR.SETTINGS' | translate"
          (clicked)="actions.settingsClicked()"
        />
        <lv-sidebar-list-element
          icon="designer-icon-help"
          [title]="'SIDEBAR.HELP' | translate"
          (clicked)="actions.helpClicked()"
        />
        <lv-sidebar-list-element
          icon="designer-icon-info"
          [title]="'SIDEBAR.INFO' | translate"
          (clicked)="actions.infoClicked()"
        />
      </lv-app-menu-panel>
    </div>
  `,
  styleUrl: './app-menu.css',
  changeDetection: ChangeDetectionStrategy.OnPush,
})
export class AppMenu {
  protected readonly actions = inject(AppMenuActions);

  constructor() {
    inject(DeviceBackService).registerDialogCallback(() => this.actions.closeSidebar());
  }
}
