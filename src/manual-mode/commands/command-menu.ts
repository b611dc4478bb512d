import { Component, computed, inject, Injectable, input, signal } from '@angular/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { Icon } from '@/ui/icons/icon';
import { ContextMenuContainer } from '@/ui/menus/context-menu-container';
import { ContextMenuOption } from '@/ui/menus/context-menu-option';
import { ContextMenuService } from '@/ui/menus/context-menu-service';
import { type Command, offeredGroups } from './command';

/** Commands below each other, with a line between their groups. */
@Component({
  selector: 'lv-command-menu',
  imports: [ContextMenuContainer, ContextMenuOption, Icon],
  template: `
    <lv-context-menu-container>
      @for (group of offered(); track $index) {
        @if (!$first) {
          <hr />
        }
        @for (command of group; track command) {
          <lv-context-menu-option
            [value]="command.name()"
            [disabled]="!command.canRun()"
            (optionClicked)="command.run(source())"
          >
            <span icon><lv-icon [icon]="command.icon" /></span>
          </lv-context-menu-option>
        }
      }
    </lv-context-menu-container>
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
  readonly groups = input.required<readonly (readonly Command[])[]>();
  readonly source = input.required<AnalyticsEventSource>();

  protected readonly offered = computed(() => offeredGroups(this.groups()));
}

@Component({
  selector: 'lv-command-context-menu',
  imports: [CommandMenu],
  template: '<lv-command-menu [groups]="data()" [source]="source" />',
})
class CommandContextMenu {
  readonly data = signal<readonly (readonly Command[])[]>([]);
  protected readonly source = AnalyticsEventSource.CONTEXT_MENU;
}

/** Shows commands where the customer has clicked with the other button of the mouse. */
@Injectable({ providedIn: 'root' })
export class CommandMenuService {
  private readonly contextMenuService = inject(ContextMenuService);

  /** Where there are none, the click is left to others. Answers whether there are. */
  open(event: MouseEvent, groups: readonly (readonly Command[])[]): boolean {
    if (offeredGroups(groups).length === 0) return false;
    event.preventDefault();
    event.stopPropagation();
    const { clientX: x, clientY: y } = event;
    this.contextMenuService.createContextMenu(CommandContextMenu, groups, { x, y });
    return true;
  }
}
