import { Component, computed, inject } from '@angular/core';
import { SidebarQuery } from '@/ui/navigation/sidebar-store';
import { AppMenu } from './app-menu';

/** Waits in the root for any screen's menu button; the menu itself is loaded in a quiet moment. */
@Component({
  selector: 'lv-sidebar',
  imports: [AppMenu],
  template: `
    @defer (when isOpen(); prefetch on idle) {
      @if (isOpen()) {
        <lv-app-menu />
      }
    }
  `,
})
export class SidebarComponent {
  private readonly query = inject(SidebarQuery);

  protected readonly isOpen = computed(() => this.query.isOpen() && !this.query.isShownByScreen());
}
