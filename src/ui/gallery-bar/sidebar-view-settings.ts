import { Component, inject, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { NamedLogger } from '@/core/logger/logger';
import { Tooltip } from '../controls/labels/tooltip';
import { IconViewOneColumn, IconViewTwoColumn } from '../icons/list-icons';
import { ManualModeSidebarSettingsActions, SidebarListView, SidebarTab } from './sidebar-settings';

/** Switches one gallery of the sidebar between one and two columns. */
@NamedLogger('SidebarViewSettingsComponent')
@Component({
  selector: 'lv-sidebar-view-settings',
  imports: [IconViewOneColumn, IconViewTwoColumn, Tooltip, TranslatePipe],
  template: `
    <lv-tooltip [text]="'SIDEBAR_VIEW_SETTINGS.COLUMNS_1' | translate">
      <button
        type="button"
        lv-button-unstyled
        [disabled]="disabled()"
        [attr.aria-pressed]="!isTwoColumnView()"
        (click)="setOneColumnView()"
      >
        <icon-view-one-column />
      </button>
    </lv-tooltip>
    <lv-tooltip [text]="'SIDEBAR_VIEW_SETTINGS.COLUMNS_2' | translate">
      <button
        type="button"
        lv-button-unstyled
        [disabled]="disabled()"
        [attr.aria-pressed]="isTwoColumnView()"
        (click)="setTwoColumnView()"
      >
        <icon-view-two-column />
      </button>
    </lv-tooltip>
  `,
  styles: `
    :host {
      --icon-width: 24px;
      --icon-height: 24px;

      display: inline-flex;
      height: 24px;
    }

    @media (pointer: coarse) {
      :host {
        height: 44px;
      }

      button {
        min-width: var(--view-button-width, 44px);
        min-height: 44px;
      }
    }

    [aria-pressed='true'] {
      --icon-color: var(--color-primary);
    }

    [aria-pressed='false'] {
      --icon-color: var(--color-ink-faint);
    }
  `,
})
export class SidebarViewSettingsComponent {
  private readonly settings = inject(ManualModeSidebarSettingsActions);

  readonly sidebarTab = input.required<SidebarTab>();
  readonly disabled = input(false);

  protected readonly isTwoColumnView = this.settings.isTwoColumnView(this.sidebarTab);

  protected setOneColumnView(): Promise<void> {
    return this.settings.setListViewForSidebarTab(this.sidebarTab(), SidebarListView.ONE_COLUMN);
  }

  protected setTwoColumnView(): Promise<void> {
    return this.settings.setListViewForSidebarTab(this.sidebarTab(), SidebarListView.TWO_COLUMN);
  }
}
