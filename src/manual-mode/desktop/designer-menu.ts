import { Component, inject } from '@angular/core';
import { DesktopWebSidebarSecondary } from '@/dashboard/web-sidebar/desktop-web-sidebar-secondary';
import { SidebarPersistor } from '@/ui/navigation/sidebar-store';

@Component({
  selector: 'lv-designer-menu',
  imports: [DesktopWebSidebarSecondary],
  template: '<lv-desktop-web-sidebar-secondary (closeSecondSidebar)="persistor.closeSidebar()" />',
  styles: ':host { display: contents; }',
})
export class DesignerMenu {
  protected readonly persistor = inject(SidebarPersistor);
}
