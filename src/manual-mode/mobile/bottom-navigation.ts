import { Component, inject } from '@angular/core';
import { RouterLink } from '@angular/router';
import { TranslatePipe } from '@ngx-translate/core';
import { AnalyticsEventSource } from '@/core/analytics-events';
import { singleFlight } from '@/core/async/concurrency-pool';
import { RouteNames } from '@/core/routes';
import { ShoppingCartButton } from '@/ui/controls/buttons/shopping-cart-button';
import { IconPaintingPalette } from '@/ui/icons/design-icons';
import { ManualModeShoppingCartAction } from '../actions/saving/shopping-cart-action';
import { UserActionRunner } from '../actions/user-action-runner';
import { ManualModePageQuery } from '../model/manual-mode-page-query';

/** From the pages of a project to the next steps. */
@Component({
  selector: 'lv-manual-mode-bottom-navigation',
  imports: [IconPaintingPalette, RouterLink, ShoppingCartButton, TranslatePipe],
  template: `
    <nav>
      @if (hasMultiplePages()) {
        <span></span>
      } @else {
        <button type="button" lv-button-unstyled [routerLink]="editor">
          <icon-painting-palette />{{ 'MANUAL_MODE.BOTTOM_BAR.ADAPT' | translate }}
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
  protected readonly order = singleFlight(() =>
    this.runner.run(this.shoppingCartAction, { source: AnalyticsEventSource.ACTION_MENU }),
  );
}
