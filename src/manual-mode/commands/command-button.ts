import { Component, computed, input } from '@angular/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { isSecondTap } from '@/core/dom/double-taps';
import { Tooltip } from '@/ui/controls/labels/tooltip';
import { Icon } from '@/ui/icons/icon';
import { NavbarActionWithIcon } from '@/ui/navigation/navbar-actions';
import { NavbarActionWithIconAndSubmenu } from '@/ui/navigation/navbar-submenu';
import type { Command } from './command';
import { CommandMenu } from './command-menu';

/** A command in a toolbar, or a menu of some. Without its label, the tooltip says what it is. */
@Component({
  selector: 'lv-command-button',
  imports: [CommandMenu, Icon, NavbarActionWithIcon, NavbarActionWithIconAndSubmenu, Tooltip],
  template: `
    @if (command().submenu; as submenu) {
      <lv-navbar-action-with-icon-and-submenu
        [aria-label]="showsLabel() ? null : command().name()"
        [disabled]="!command().canRun()"
      >
        <lv-icon lv-navbar-action-icon [icon]="command().icon" />
        @if (showsLabel()) {
          <span lv-navbar-action-label>{{ command().name() }}</span>
        }
        <lv-command-menu lv-navbar-action-submenu [groups]="submenu" [source]="source()" />
      </lv-navbar-action-with-icon-and-submenu>
    } @else {
      <lv-tooltip placement="bottom" [text]="tooltip()">
        <lv-navbar-action-with-icon
          [active]="command().isOn?.() ?? false"
          [pressed]="command().isOn?.()"
          [disabled]="!command().canRun()"
          [aria-label]="command().name()"
          (dispatch)="run($event)"
        >
          <lv-icon lv-navbar-action-icon [icon]="command().icon" />
          @if (showsLabel()) {
            <span lv-navbar-action-label>{{ command().name() }}</span>
          }
        </lv-navbar-action-with-icon>
      </lv-tooltip>
    }
  `,
})
export class CommandButton {
  readonly command = input.required<Command>();
  readonly showsLabel = input(true);
  readonly source = input(AnalyticsEventSource.TOP_MENU);

  protected readonly tooltip = computed(() => {
    const { name, hint } = this.command();
    return [...(this.showsLabel() ? [] : [name()]), hint()].filter(Boolean).join('. ');
  });

  protected run(click: Event): void {
    const { isOnceInDoubleClick, run } = this.command();
    if (!isOnceInDoubleClick || !isSecondTap(click)) run(this.source());
  }
}
