import { Component, computed, inject } from '@angular/core';
import { takeUntilDestroyed } from '@angular/core/rxjs-interop';
import { NavigationEnd, Router } from '@angular/router';
import { filter } from 'rxjs';
import { LatePart, prefetchPart } from '@/ui/late-part/late-part';
import { SidebarPersistor, SidebarQuery } from '@/ui/navigation/sidebar-store';

/** Waits in the root for any screen's menu button; the menu itself is loaded in a quiet moment. */
@Component({
  selector: 'lv-sidebar',
  imports: [LatePart],
  template: `
    @if (isOpen()) {
      <lv-late-part [load]="loadMenu" [leave]="close" />
    }
  `,
})
export class SidebarComponent {
  private readonly query = inject(SidebarQuery);
  private readonly persistor = inject(SidebarPersistor);

  protected readonly isOpen = computed(() => this.query.isOpen() && !this.query.isShownByScreen());
  protected readonly close = () => this.persistor.closeSidebar();
  protected readonly loadMenu = async () => (await import('./app-menu')).AppMenu;

  constructor() {
    prefetchPart(this.loadMenu);
    // The browser's own way back knows nothing of the menu.
    inject(Router)
      .events.pipe(
        filter((event) => event instanceof NavigationEnd),
        takeUntilDestroyed(),
      )
      .subscribe(this.close);
  }
}
