import { Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconArrowDown, IconBack } from '../icons/arrow-icons';
import { IconCancel, IconCheckmark } from '../icons/common-icons';
import { NavbarActionV2 } from './navbar-actions';
import { NavbarTitle, NavbarV2 } from './navbar-v2';

@Component({
  selector: 'lv-navbar-menu',
  imports: [IconBack, NavbarActionV2, NavbarTitle, NavbarV2, TranslatePipe],
  template: `
    <lv-navbar-v2>
      <lv-navbar-action-v2
        lv-navbar-section-start
        [aria-label]="'COMMON.BACK' | translate"
        (dispatch)="back.emit()"
      >
        <icon-back />
      </lv-navbar-action-v2>
      <lv-navbar-title lv-navbar-section-center><ng-content /></lv-navbar-title>
    </lv-navbar-v2>
  `,
  styleUrl: './navbar-bars.css',
})
export class NavbarMenu {
  readonly back = output();
}

/** Stands on a drawer, which never reaches up to the notch. */
@Component({
  selector: 'lv-navbar-closeable',
  imports: [IconArrowDown, NavbarActionV2, NavbarV2, TranslatePipe],
  template: `
    <lv-navbar-v2>
      <div class="row" lv-navbar-section-start>
        <lv-navbar-action-v2
          data-cy="navbar-transaction-close"
          [aria-label]="'CONTROLS.CLOSE' | translate"
          (dispatch)="closeDrawer.emit()"
        >
          <icon-arrow-down />
        </lv-navbar-action-v2>
        <span class="title"><ng-content /></span>
      </div>
    </lv-navbar-v2>
  `,
  styleUrl: './navbar-bars.css',
  host: { '[style.--safe-area-top]': '"0px"' },
})
export class NavbarCloseable {
  readonly closeDrawer = output();
}

@Component({
  selector: 'lv-navbar-transaction',
  imports: [IconCancel, IconCheckmark, NavbarActionV2, NavbarTitle, NavbarV2, TranslatePipe],
  template: `
    <lv-navbar-v2 class="raised">
      <lv-navbar-action-v2
        lv-navbar-section-start
        data-cy="navbar-transaction-cancel"
        [aria-label]="'COMMON.CANCEL' | translate"
        (dispatch)="lvCancel.emit()"
      >
        <icon-cancel />
      </lv-navbar-action-v2>
      <lv-navbar-title lv-navbar-section-center><ng-content /></lv-navbar-title>
      <lv-navbar-action-v2
        lv-navbar-section-end
        data-cy="navbar-transaction-confirm"
        [aria-label]="'COMMON.FINISHED' | translate"
        (dispatch)="confirm.emit()"
      >
        <icon-checkmark />
      </lv-navbar-action-v2>
    </lv-navbar-v2>
  `,
  styleUrl: './navbar-bars.css',
})
export class NavbarTransaction {
  readonly lvCancel = output();
  readonly confirm = output();
}

@Component({
  selector: 'lv-navbar-transaction2',
  imports: [TranslatePipe],
  template: `
    <button
      type="button"
      lv-button-secondary
      data-cy="navbar-transaction-cancel"
      (click)="lvCancel.emit()"
    >
      <span class="designer-icon-cancel" aria-hidden="true"></span>
      {{ 'COMMON.CANCEL' | translate }}
    </button>
    <button
      type="button"
      lv-button-primary
      data-cy="navbar-transaction-confirm"
      (click)="confirm.emit()"
    >
      <span class="designer-icon-checkmark" aria-hidden="true"></span>
      {{ 'COMMON.FINISHED' | translate }}
    </button>
    <ng-content />
  `,
  styles: `
    :host {
      display: flex;
      gap: 1ch;
      align-items: center;
      padding: 10px;
      background: var(--color-surface);
    }

    button {
      flex: 0 1 18ch;
      min-width: fit-content;
      padding-inline: var(--space-4);
    }
  `,
})
export class NavbarTransaction2 {
  readonly lvCancel = output();
  readonly confirm = output();
}
