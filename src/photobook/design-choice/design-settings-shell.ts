import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { WithWebSidebar } from '@/dashboard/web-sidebar/with-web-sidebar';
import { OwnDesign } from './edited-design';

/** Lives as long as a design is edited, whichever of its screens is open. */
@Component({
  selector: 'lv-design-settings',
  imports: [RouterOutlet, WithWebSidebar],
  template: '<lv-with-web-sidebar><router-outlet /></lv-with-web-sidebar>',
  providers: [OwnDesign],
})
export class DesignSettingsShell {}
