import { Component, inject, signal } from '@angular/core';
import { AnalyticsEvent, AnalyticsEventSource } from '@/core/analytics-events';
import { throttleToAnimationFrame } from '@/core/async/animation-frame';
import { MAX_ZOOM_LEVEL } from '@/core/limits';
import type { ProjectWarning } from '@/core/project-warnings';
import { ProductInfoComponent } from '@/products/project-price/product-info';
import { ValidationErrorBox } from '@/projects/warnings/validation-error-box';
import { ShoppingCartButton } from '@/ui/controls/buttons/shopping-cart-button';
import { ZoomSlider } from '@/ui/controls/numbers/zoom-slider';
import { AnalyticsTrackingClick } from '@/ui/directives/analytics-tracking-click';
import { ManualModeShoppingCartAction } from '../actions/saving/shopping-cart-action';
import { SelectAllAction } from '../actions/select-warning-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeProductInfoQuery } from '../model/manual-mode-product-info-query';
import { ManualModeZoomPersistor, ManualModeZoomQuery } from '../model/manual-mode-zoom';
import { ManualModeWarningsQuery } from '../warnings/manual-mode-warnings-query';

/** What is wrong, how large the page is shown, what it costs and the way to order. */
@Component({
  selector: 'lv-manual-mode-bottom-bar',
  imports: [
    AnalyticsTrackingClick,
    ProductInfoComponent,
    ShoppingCartButton,
    ValidationErrorBox,
    ZoomSlider,
  ],
  template: `
    <lv-validation-error-box
      [warnings]="warnings()"
      [selected]="selectedWarning()"
      (selectedChange)="selectWarning($event)"
    />
    <lv-zoom-slider
      [zoom]="zoom()"
      [maxZoom]="maxZoom"
      [analyticsEvent]="events.MANUAL_BOTTOMBAR_ZOOM"
      (zoomChange)="changeZoom($event)"
    />
    <lv-product-info [productInfo]="productInfo()" />
    <lv-shopping-cart-button
      lvAnalyticsTrackingClick
      [analyticsEvent]="events.MANUAL_BOTTOMBAR_SHOPPING_CART"
      (click)="order()"
    />
  `,
  styles: `
    :host {
      display: flex;
      gap: var(--space-6);
      align-items: center;
      min-height: 64px;
      padding: var(--space-2) var(--space-4);
      border-top: 1px solid var(--color-line);
      background: var(--color-surface);
    }

    lv-zoom-slider {
      margin-right: auto;
    }
  `,
})
export class BottomBar {
  private readonly runner = inject(UserActionRunner);
  private readonly selectWarningAction = inject(SelectAllAction);
  private readonly shoppingCartAction = inject(ManualModeShoppingCartAction);
  private readonly zoomPersistor = inject(ManualModeZoomPersistor);

  protected readonly events = AnalyticsEvent;
  protected readonly warnings = inject(ManualModeWarningsQuery).warnings;
  protected readonly selectedWarning = signal<ProjectWarning | undefined>(undefined);
  protected readonly zoom = inject(ManualModeZoomQuery).zoom;
  protected readonly maxZoom = MAX_ZOOM_LEVEL;
  protected readonly productInfo = inject(ManualModeProductInfoQuery).productInfo;

  protected readonly changeZoom = throttleToAnimationFrame<[number]>((level) =>
    this.zoomPersistor.setZoom({ level, source: 'external' }),
  );

  protected selectWarning(warning: ProjectWarning): void {
    this.selectedWarning.set(warning);
    const event = { source: AnalyticsEventSource.WARNING };
    void this.runner.run(this.selectWarningAction, event, warning);
  }

  protected order(): void {
    const event = { source: AnalyticsEventSource.ACTION_MENU };
    void this.runner.run(this.shoppingCartAction, event);
  }
}
