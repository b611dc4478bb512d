import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ShoppingCartButton } from '../controls/buttons/shopping-cart-button';
import { IconPicture } from '../icons/common-icons';
import { IconPaintingPalette } from '../icons/design-icons';
import { IconManualModeMobile } from '../icons/project-icons';

/** From the overview of a project on a phone or tablet to its four next steps. */
@Component({
  selector: 'lv-overview-bottom-navigation',
  imports: [
    IconManualModeMobile,
    IconPaintingPalette,
    IconPicture,
    ShoppingCartButton,
    TranslatePipe,
  ],
  template: `
    <nav>
      <button
        type="button"
        lv-button-unstyled
        data-cy="menu-navigation-organize"
        data-ftus-organize
        [disabled]="isOrganizeDisabled()"
        (click)="organizeClicked.emit()"
      >
        <icon-picture />{{ 'STRUCTURE.NAME' | translate }}
      </button>
      <button
        type="button"
        lv-button-unstyled
        data-cy="menu-navigation-design"
        [disabled]="isDesignDisabled()"
        (click)="designClicked.emit()"
      >
        <icon-painting-palette />{{ 'DESIGN.NAME' | translate }}
      </button>
      <button
        type="button"
        lv-button-unstyled
        data-cy="convert-to-manual-mode"
        [disabled]="isManualModeDisabled()"
        (click)="manualModeClicked.emit()"
      >
        <icon-manual-mode-mobile />{{ 'MANUAL.NAME' | translate }}
      </button>
      <lv-shopping-cart-button
        [isShoppingCartDisabled]="isShoppingCartDisabled()"
        (click)="shoppingCartClicked.emit()"
      />
    </nav>
  `,
  styleUrl: './overview-bottom-navigation.css',
})
export class OverviewBottomNavigation {
  readonly isOrganizeDisabled = input(false);
  readonly isDesignDisabled = input(false);
  readonly isManualModeDisabled = input(false);
  readonly isShoppingCartDisabled = input(false);
  readonly organizeClicked = output();
  readonly designClicked = output();
  readonly manualModeClicked = output();
  readonly shoppingCartClicked = output();
}
