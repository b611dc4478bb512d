import { Component, computed, inject, signal } from '@angular/core';
import { Router } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEvent, AnalyticsEventSource } from '@/core/analytics-events';
import { throttleToAnimationFrame } from '@/core/async/animation-frame';
import { singleFlight } from '@/core/async/concurrency-pool';
import { MAX_ZOOM_LEVEL } from '@/core/limits';
import { RouteNames } from '@/core/routes';
import type { ProjectWarning } from '@/model/project-warnings';
import { isPageBasedProduct } from '@/model/project/product';
import { ProductInfoComponent } from '@/products/project-price/product-info';
import { ValidationErrorBox } from '@/projects/warnings/validation-error-box';
import { ShoppingCartButton } from '@/ui/controls/buttons/shopping-cart-button';
import { Tooltip } from '@/ui/controls/labels/tooltip';
import { ZoomSlider } from '@/ui/controls/numbers/zoom-slider';
import { AnalyticsTrackingClick } from '@/ui/directives/analytics-tracking-click';
import { IconChangeFormat } from '@/ui/icons/photo-icons';
import { SelectWarningAction } from '../actions/select-warning-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeFeatureAvailableQuery } from '../document/features';
import { ManualModeProductInfoQuery } from '../document/product-info-query';
import { ManualModeQuery } from '../document/query';
import { ManualModeShoppingCartAction } from '../lifecycle/saving/shopping-cart-action';
import { ManualModeZoomPersistor, ManualModeZoomQuery } from '../view/zoom';
import { ManualModeWarningsQuery } from '../warnings/manual-mode-warnings-query';
import { WarningPlaces } from '../warnings/warning-places';

/** What is wrong, how large the page is shown, what it costs and the way to order. */
@Component({
  selector: 'lv-manual-mode-bottom-bar',
  imports: [
    AnalyticsTrackingClick,
    IconChangeFormat,
    ProductInfoComponent,
    ShoppingCartButton,
    Tooltip,
    TranslatePipe,
    ValidationErrorBox,
    ZoomSlider,
  ],
  template: `
    <lv-zoom-slider
      [zoom]="zoom()"
      [maxZoom]="maxZoom"
      [analyticsEvent]="events.MANUAL_BOTTOMBAR_ZOOM"
      (zoomChange)="changeZoom($event)"
    />
    <lv-validation-error-box
      [warnings]="warnings()"
      [selected]="selectedWarning()"
      [placeOf]="placeOf"
      (selectedChange)="selectWarning($event)"
    />
    @if (isChangeOfFormatOffered()) {
      <lv-tooltip [text]="'CHANGE_FORMAT.TITLE' | translate">
        <button type="button" lv-button-unstyled (click)="openChangeFormat()">
          <icon-change-format />
        </button>
      </lv-tooltip>
    }
    <lv-product-info [productInfo]="productInfo()" [projectId]="projectId()" />
    <lv-shopping-cart-button
      lvAnalyticsTrackingClick
      [analyticsEvent]="events.MANUAL_BOTTOMBAR_SHOPPING_CART"
      (click)="order()"
    />
  `,
  styles: `
    :host {
      --icon-width: 24px;
      --icon-height: 24px;

      display: flex;
      gap: var(--space-6);
      align-items: center;
      min-height: 64px;
      padding: var(--space-2) var(--space-4);
      border-top: 1px solid var(--color-line);
      background: var(--color-surface);
    }

    lv-validation-error-box {
      margin-right: auto;
    }
  `,
})
export class BottomBar {
  private readonly runner = inject(UserActionRunner);
  private readonly selectWarningAction = inject(SelectWarningAction);
  private readonly shoppingCartAction = inject(ManualModeShoppingCartAction);
  private readonly zoomPersistor = inject(ManualModeZoomPersistor);

  private readonly router = inject(Router);
  private readonly query = inject(ManualModeQuery);
  private readonly isChangeProductFeatureActive = inject(ManualModeFeatureAvailableQuery)
    .isChangeProductFeatureActive;

  protected readonly events = AnalyticsEvent;
  protected readonly warnings = inject(ManualModeWarningsQuery).warnings;
  protected readonly placeOf = inject(WarningPlaces).placeOf;
  protected readonly selectedWarning = signal<ProjectWarning | undefined>(undefined);
  protected readonly zoom = inject(ManualModeZoomQuery).zoom;
  protected readonly maxZoom = MAX_ZOOM_LEVEL;
  protected readonly productInfo = inject(ManualModeProductInfoQuery).productInfo;
  protected readonly projectId = this.query.projectId;

  protected readonly changeZoom = throttleToAnimationFrame<[number]>((level) =>
    this.zoomPersistor.setZoom({ level, source: 'external' }),
  );

  /** Posters and cards are chosen anew instead. */
  protected readonly isChangeOfFormatOffered = computed(
    () => this.isChangeProductFeatureActive() && !isPageBasedProduct(this.query.selectedProduct()),
  );

  protected openChangeFormat(): void {
    void this.router.navigate([RouteNames.ManualMode, RouteNames.ChangeFormat]);
  }

  protected selectWarning(warning: ProjectWarning): void {
    this.selectedWarning.set(warning);
    const event = { source: AnalyticsEventSource.WARNING };
    void this.runner.run(this.selectWarningAction, event, warning);
  }

  protected readonly order = singleFlight(() =>
    this.runner.run(this.shoppingCartAction, { source: AnalyticsEventSource.ACTION_MENU }),
  );
}
