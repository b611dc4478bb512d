import { Component, inject } from '@angular/core';
import { ActivatedRoute } from '@angular/router';
import { WithSidebarLayout } from '@/ui/controls/layouts/page-layouts';
import { IsDisplayService } from '@/ui/display/is-display-service';
import type { SidebarMode } from '@/ui/navigation/sidebar-mode';
import { DesktopWebSidebar } from './desktop-web-sidebar';

/** Its content, on large displays beside the sidebar in the mode that the route asks for. */
@Component({
  selector: 'lv-with-web-sidebar',
  imports: [DesktopWebSidebar, WithSidebarLayout],
  template: `
    <lv-with-sidebar-layout>
      @if (isDesktop()) {
        <lv-desktop-web-sidebar lv-with-sidebar-layout-sidebar [sidebarMode]="sidebarMode" />
      }
      <div class="screen" lv-with-sidebar-layout-content><ng-content /></div>
    </lv-with-sidebar-layout>
  `,
  styles: `
    :host {
      display: block;
      height: var(--screen-height, 100dvh);
    }

    .screen {
      height: 100%;
    }
  `,
})
export class WithWebSidebar {
  protected readonly isDesktop = inject(IsDisplayService).isDesktopSignal;
  protected readonly sidebarMode = inject(ActivatedRoute).snapshot.data[
    'sidebarMode'
  ] as SidebarMode;
}
