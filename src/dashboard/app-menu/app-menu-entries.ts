import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { SidebarListElement } from '@/ui/controls/lists/sidebar-list-element';
import type { MenuEntry } from './menu-entry';

@Component({
  selector: 'lv-app-menu-entries',
  imports: [SidebarListElement, TranslatePipe],
  template: `
    @for (entry of entries(); track $index) {
      <lv-sidebar-list-element
        [class.active]="entry.label === openMenu()"
        [icon]="entry.icon"
        [suffixIcon]="entry.opensMenu ? 'designer-icon-arrow-right' : undefined"
        [title]="entry.label | translate"
        (clicked)="entry.select()"
      />
    }
  `,
  styles: `
    .active {
      border-radius: var(--radius-sm);
      background: var(--color-primary-soft);
    }
  `,
})
export class AppMenuEntries {
  readonly entries = input.required<readonly MenuEntry[]>();
  /** The label of the entry whose menu is open. */
  readonly openMenu = input<string>();
}
