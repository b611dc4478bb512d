import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { WithWebSidebar } from './with-web-sidebar';

/** For routes whose screens all stand beside the sidebar. */
@Component({
  selector: 'lv-web-sidebar-outlet',
  imports: [RouterOutlet, WithWebSidebar],
  template: '<lv-with-web-sidebar><router-outlet /></lv-with-web-sidebar>',
})
export class WebSidebarOutlet {}
