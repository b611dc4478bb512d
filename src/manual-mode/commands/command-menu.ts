import { NgTemplateOutlet } from '@angular/common';
import { Component, inject, Injectable, input, signal } from '@angular/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { Icon } from '@/ui/icons/icon';
import { ContextMenuContainer } from '@/ui/menus/context-menu-container';
import { ContextMenuOption } from '@/ui/menus/context-menu-option';
import { ContextMenuService } from '@/ui/menus/context-menu-service';
import { type CommandGroups, offeredGroups } from './command';

/** Commands below each other, with a line between their groups. */
@Component({
  selector: 'lv-command-menu',
  imports: [ContextMenuContainer, ContextMenuOption, Icon, NgTemplateOutlet],
  template: `
    <lv-context-menu-container>
      <ng-container [ngTemplateOutlet]="options" [ngTemplateOutletContext]="{ groups: groups() }" />
    </lv-context-menu-container>
    <ng-template #options let-groups="groups">
      @for (group of offeredGroups(groups); track $index) {
        @if (!$first) {
          <hr />
        }
        @for (command of group; track command) {
          <lv-context-menu-option
            [value]="command.name()"
            [hint]="command.hint()"
            [disabled]="!command.canRun()"
            [isSubmenu]="command.submenu !== undefined"
            (optionClicked)="command.run(source())"
          >
            <span icon><lv-icon [icon]="command.icon" /></span>
            <ng-container
              [ngTemplateOutlet]="command.submenu ? options : null"
              [ngTemplateOutletContext]="{ groups: command.submenu }"
            />
          </lv-context-menu-option>
        }
      }
    </ng-template>
  `,
  styles: `
    hr {
      margin: var(--space-1) var(--space-2);
      border: 0;
      border-top: 1px solid var(--color-line);
    }
  `,
})
export class CommandMenu {
  readonly groups = input.required<CommandGroups>();
  readonly source = input.required<AnalyticsEventSource>();

  protected readonly offeredGroups = offeredGroups;
}

@Component({
  selector: 'lv-command-context-menu',
  imports: [CommandMenu],
  template: '<lv-command-menu [groups]="data()" [source]="source" />',
})
class CommandContextMenu {
  readonly data = signal<CommandGroups>([]);
  protected readonly source = AnalyticsEventSource.CONTEXT_MENU;
}

/** Shows commands where the customer has clicked with the other button of the mouse. */
@Injectable({ providedIn: 'root' })
export class CommandMenuService {
  private readonly contextMenuService = inject(ContextMenuService);

  /** Where there are none, the click is left to others. Phones have no menus. */
  open(event: MouseEvent, groups: CommandGroups): boolean {
    if (offeredGroups(groups).length === 0) return false;
    event.preventDefault();
    event.stopPropagation();
    const { clientX: x, clientY: y } = event;
    return !!this.contextMenuService.createContextMenu(CommandContextMenu, groups, { x, y });
  }
}
