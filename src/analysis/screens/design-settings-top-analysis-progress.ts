import { Component } from '@angular/core';
import { RouterOutlet } from '@angular/router';
import { PageStickySections } from '@/ui/controls/layouts/page-layouts';
import { AnalysisProgressComponent } from './analysis-progress';

/** The design settings of the project to come, below the analysis that goes on. */
@Component({
  selector: 'lv-design-settings-top-analysis-progress',
  imports: [AnalysisProgressComponent, PageStickySections, RouterOutlet],
  template: `
    <lv-page-sticky-sections>
      <lv-analysis-progress lv-page-sticky-header />
      <div class="settings" lv-page-content><router-outlet /></div>
    </lv-page-sticky-sections>
  `,
  styles: `
    :host {
      display: block;
      height: 100dvh;
    }

    .settings {
      --screen-height: 100%;

      height: 100%;
    }
  `,
})
export class DesignSettingsTopAnalysisProgressComponent {}
