import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { OwnDesign } from './edited-design';

/** Lives as long as a design is edited, whichever of its screens is open. */
@Component({
  selector: 'lv-design-settings',
  imports: [RouterOutlet],
  template: '<router-outlet />',
  styles: ':host { display: contents; }',
  providers: [OwnDesign],
})
export class DesignSettingsShell {}
