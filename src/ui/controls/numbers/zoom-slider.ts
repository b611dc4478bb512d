import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { clamp } from '@/core/geometry/geometry';
import { AnalyticsTrackingClick } from '../../directives/analytics-tracking-click';
import { IconZoomIn, IconZoomOut } from '../../icons/editor-icons';

const STEP = 0.5;

@Component({
  selector: 'lv-zoom-slider',
  imports: [AnalyticsTrackingClick, IconZoomIn, IconZoomOut, TranslatePipe],
  template: `
    <button
      type="button"
      lv-button-unstyled
      [attr.aria-label]="'CONTROLS.ZOOM_OUT' | translate"
      [disabled]="zoom() <= 1"
      (click)="step(-1)"
    >
      <icon-zoom-out />
    </button>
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
    <button
      type="button"
      lv-button-unstyled
      [attr.aria-label]="'CONTROLS.ZOOM_IN' | translate"
      [disabled]="zoom() >= maxZoom()"
      (click)="step(1)"
    >
      <icon-zoom-in />
    </button>
  `,
  styles: `
    :host {
      --icon-width: 20px;
      --icon-height: 20px;

      display: inline-flex;
      gap: var(--space-2);
      align-items: center;
      min-width: 0;
    }

    button {
      padding: var(--space-2);
      margin: calc(-1 * var(--space-2)) 0;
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

  protected step(direction: 1 | -1): void {
    this.zoomChange.emit(clamp(this.zoom() + direction * STEP, 1, this.maxZoom()));
  }
}
