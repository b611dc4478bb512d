import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsTrackingClick } from '../../directives/analytics-tracking-click';
import { IconZoomIn, IconZoomOut } from '../../icons/editor-icons';

@Component({
  selector: 'lv-zoom-slider',
  imports: [AnalyticsTrackingClick, IconZoomIn, IconZoomOut, TranslatePipe],
  template: `
    <icon-zoom-out />
    <input
      #slider
      type="range"
      min="1"
      step="0.01"
      lvAnalyticsTrackingClick
      [analyticsEvent]="analyticsEvent()"
      [max]="maxZoom()"
      [value]="zoom()"
      [attr.aria-label]="'CONTROLS.ZOOM' | translate"
      (input)="zoomChange.emit(slider.valueAsNumber)"
    />
    <icon-zoom-in />
  `,
  styles: `
    :host {
      --icon-width: 20px;
      --icon-height: 20px;

      display: inline-flex;
      gap: var(--space-2);
      align-items: center;
    }

    input {
      width: 140px;
      min-width: 60px;
      height: 32px;
      margin: 0;
      border-radius: var(--radius-sm);
      accent-color: var(--color-primary);
      cursor: pointer;
    }
  `,
})
export class ZoomSlider {
  readonly zoom = input.required<number>();
  readonly maxZoom = input.required<number>();
  readonly analyticsEvent = input<string>();
  readonly zoomChange = output<number>();
}
