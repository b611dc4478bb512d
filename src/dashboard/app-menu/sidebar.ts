import { Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';
import { SidebarPersistor, SidebarQuery } from '@/ui/navigation/sidebar-store';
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

  constructor() {
    const sidebarPersistor = inject(SidebarPersistor);
    // The browser's own way back knows nothing of the menu.
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(),
      )
      .subscribe(() => sidebarPersistor.closeSidebar());
  }
}
