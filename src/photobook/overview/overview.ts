import { Component } from '@angular/core';
import { OverviewContent } from './overview-content';
import { OverviewNavigation } from './overview-navigation';

/** The home of a book: all its pages, and the ways to change it. */
@Component({
  selector: 'lv-photobook-overview',
  imports: [OverviewContent],
  template: '<lv-overview-content />',
  styles: `
    :host {
      display: block;
      height: 100dvh;
    }
  `,
  providers: [OverviewNavigation],
})
export class Overview {}
