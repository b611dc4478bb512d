import { Component, computed, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconBack } from '../icons/arrow-icons';
import { IconCancel, IconCheckmark } from '../icons/common-icons';
import { IconSelectAll } from '../icons/list-icons';
import { IconPreview } from '../icons/project-icons';
import { NavbarActionType } from './navbar-modes';

const names: Readonly<Record<NavbarActionType, string>> = {
  [NavbarActionType.DEVICE_BACK]: 'COMMON.BACK',
  [NavbarActionType.BACK]: 'COMMON.BACK',
  [NavbarActionType.CANCEL]: 'COMMON.CANCEL',
  [NavbarActionType.CONFIRM]: 'COMMON.FINISHED',
  [NavbarActionType.DETAIL_VIEW]: 'CONTROLS.DETAIL_VIEW',
  [NavbarActionType.SELECT]: 'CONTROLS.SELECT',
  [NavbarActionType.DESELECT]: 'CONTROLS.DESELECT',
};

/** An action whose icon and name follow from its kind. */
@Component({
  selector: 'lv-navbar-action',
  imports: [IconBack, IconCancel, IconCheckmark, IconPreview, IconSelectAll, TranslatePipe],
  template: `
    <button
      type="button"
      lv-button-unstyled
      [attr.aria-label]="name() | translate"
      (click)="dispatch.emit()"
    >
      @switch (type()) {
        @case (NavbarActionType.CONFIRM) {
          <icon-checkmark />
        }
        @case (NavbarActionType.DETAIL_VIEW) {
          <icon-preview />
        }
        @case (NavbarActionType.SELECT) {
          <icon-select-all />
        }
        @case (NavbarActionType.CANCEL) {
          <icon-cancel />
        }
        @case (NavbarActionType.DESELECT) {
          <icon-cancel />
        }
        @default {
          <icon-back />
        }
      }
    </button>
  `,
  styleUrl: './navbar-action.css',
  host: { '[hidden]': '!visible()' },
})
export class NavbarAction {
  readonly type = input.required<NavbarActionType>();
  readonly visible = input(true);
  readonly dispatch = output();

  protected readonly NavbarActionType = NavbarActionType;
  protected readonly name = computed(() => names[this.type()]);
}

/** An action that shows the icon, and perhaps a text, placed inside it. */
@Component({
  selector: 'lv-navbar-action-v2',
  template: `
    <button
      type="button"
      lv-button-unstyled
      [attr.aria-disabled]="disabled() || null"
      [attr.aria-label]="label()"
      (click)="disabled() || dispatch.emit()"
    >
      <ng-content />
    </button>
  `,
  styleUrl: './navbar-action.css',
  host: { '[attr.aria-label]': 'null' },
})
export class NavbarActionV2 {
  readonly disabled = input(false);
  readonly label = input<string | null>(null, { alias: 'aria-label' });
  readonly dispatch = output();
}

/** An icon with its label below it, or beside it in one row. */
@Component({
  selector: 'lv-navbar-action-with-icon',
  template: `
    <button
      type="button"
      lv-button-unstyled
      [class.active]="active()"
      [class.stacked]="!oneRow()"
      [attr.aria-disabled]="disabled() || null"
      [attr.aria-label]="label()"
      [attr.aria-pressed]="pressed()"
      (click)="disabled() || dispatch.emit($event)"
    >
      <ng-content select="[lv-navbar-action-icon]" />
      <span class="label"><ng-content select="[lv-navbar-action-label]" /></span>
    </button>
  `,
  styleUrl: './navbar-action.css',
  host: { '[attr.aria-label]': 'null' },
})
export class NavbarActionWithIcon {
  readonly active = input(false);
  readonly disabled = input(false);
  readonly oneRow = input(false);
  /** For what is switched on and off; other actions have none. */
  readonly pressed = input<boolean>();
  readonly label = input<string | null>(null, { alias: 'aria-label' });
  readonly dispatch = output<MouseEvent>();
}
