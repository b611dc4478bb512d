import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { singleFlight } from '@/core/async/concurrency-pool';
import { RouteNames } from '@/core/routes';
import { ShoppingCartButton } from '@/ui/controls/buttons/shopping-cart-button';
import { IconSetting } from '@/ui/icons/common-icons';
import { IconCalendarium, IconPaintingPalette } from '@/ui/icons/design-icons';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModeFeatureAvailableQuery } from '../document/features';
import { ManualModePageQuery } from '../document/page-query';
import { ManualModeShoppingCartAction } from '../lifecycle/saving/shopping-cart-action';
import { ProductSettings } from '../settings/product-settings';

/** From the pages of a project to the next steps. */
@Component({
  selector: 'lv-manual-mode-bottom-navigation',
  imports: [
    IconCalendarium,
    IconPaintingPalette,
    IconSetting,
    RouterLink,
    ShoppingCartButton,
    TranslatePipe,
  ],
  template: `
    <nav>
      @if (!hasMultiplePages()) {
        <button type="button" lv-button-unstyled [routerLink]="editor">
          <icon-painting-palette />{{ 'MANUAL_MODE.BOTTOM_BAR.ADAPT' | translate }}
        </button>
      } @else if (!areSettingsOffered() && !isCalendar()) {
        <span></span>
      }
      @if (areSettingsOffered()) {
        <button type="button" lv-button-unstyled [routerLink]="productSettings">
          <icon-setting />{{ 'MANUAL_MODE.BOTTOM_BAR.OPTIONS' | translate }}
        </button>
      }
      @if (isCalendar()) {
        <button type="button" lv-button-unstyled [routerLink]="calendarium">
          <icon-calendarium />{{ 'MANUAL_MODE.BOTTOM_BAR.CALENDARIUM' | translate }}
        </button>
      }
      <lv-shopping-cart-button (click)="order()" />
    </nav>
  `,
  styleUrl: '../../ui/navigation/overview-bottom-navigation.css',
})
export class BottomNavigation {
  private readonly runner = inject(UserActionRunner);
  private readonly shoppingCartAction = inject(ManualModeShoppingCartAction);

  protected readonly hasMultiplePages = inject(ManualModePageQuery).hasMultiplePages;
  protected readonly editor = RouteNames.MobileEdit;
  protected readonly productSettings = RouteNames.MobileProductSettings;
  protected readonly calendarium = RouteNames.MobileCalendarium;
  protected readonly areSettingsOffered = inject(ProductSettings).areOffered;
  protected readonly isCalendar = inject(ManualModeFeatureAvailableQuery)
    .isCalendariumFeatureActive;
  protected readonly order = singleFlight(() =>
    this.runner.run(this.shoppingCartAction, { source: AnalyticsEventSource.ACTION_MENU }),
  );
}
