import { Component } from '@angular/core';
import {
  PageStickySections,
  PreviewLayout,
  WithSidebarLayout,
} from '../controls/layouts/page-layouts';

@Component({
  selector: 'lv-layout-samples',
  imports: [PageStickySections, PreviewLayout, WithSidebarLayout],
  template: `
    <div class="stage" style="height: 160px">
      <lv-page-sticky-sections>
        <div lv-page-sticky-header class="field">Kopf</div>
        <div lv-page-content class="row" style="align-items: start; height: 300px">
          Inhalt, der scrollt
        </div>
        <div lv-page-sticky-footer class="field">Fuß</div>
      </lv-page-sticky-sections>
    </div>
    <div class="stage" style="height: 120px">
      <lv-preview-layout>
        <div lv-preview-layout-content class="row">Einstellungen</div>
        <div lv-preview-layout-preview class="row">Vorschau</div>
      </lv-preview-layout>
    </div>
    <div class="stage" style="height: 120px">
      <lv-with-sidebar-layout>
        <div lv-with-sidebar-layout-sidebar class="field">Seitenleiste mit Kapiteln</div>
        <lv-page-sticky-sections lv-with-sidebar-layout-content>
          <div lv-page-content class="row" style="align-items: start; height: 300px">Inhalt</div>
          <div lv-page-sticky-footer class="field">Fuß</div>
        </lv-page-sticky-sections>
      </lv-with-sidebar-layout>
    </div>
  `,
  styleUrl: './samples.css',
})
export class LayoutSamples {}
