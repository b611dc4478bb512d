import { Component, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconCancel, IconCheckmark } from '@/ui/icons/common-icons';
import { IconReset } from '@/ui/icons/project-icons';
import { NavbarActionV2 } from '@/ui/navigation/navbar-actions';
import { NavbarTitle, NavbarV2 } from '@/ui/navigation/navbar-v2';

/** The bar of the photo editor on phones and tablets. */
@Component({
  selector: 'lv-navbar-edit-dark',
  imports: [
    IconCancel,
    IconCheckmark,
    IconReset,
    NavbarActionV2,
    NavbarTitle,
    NavbarV2,
    TranslatePipe,
  ],
  template: `
    <lv-navbar-v2>
      <lv-navbar-action-v2
        lv-navbar-section-start
        data-cy="navbar-back-button"
        [aria-label]="'COMMON.CANCEL' | translate"
        (dispatch)="lvCancel.emit()"
      >
        <icon-cancel />
      </lv-navbar-action-v2>
      <div lv-navbar-section-center class="center">
        <lv-navbar-title id="image-editor-title">
          {{ 'IMAGE.EDIT.NAME' | translate }}
        </lv-navbar-title>
        <lv-navbar-action-v2
          class="reset"
          data-cy="image-editor-reset"
          (dispatch)="resetToInitial.emit()"
        >
          <icon-reset /><span>{{ 'IMAGE.EDIT.RESET_SHORT' | translate }}</span>
        </lv-navbar-action-v2>
      </div>
      <lv-navbar-action-v2
        lv-navbar-section-end
        data-cy="image-editor-confirm"
        [aria-label]="'COMMON.FINISHED' | translate"
        (dispatch)="confirm.emit()"
      >
        <icon-checkmark />
      </lv-navbar-action-v2>
    </lv-navbar-v2>
  `,
  styles: `
    lv-navbar-v2 {
      border-color: var(--color-dark-line);
      background: var(--color-dark);
    }

    .center {
      display: flex;
      gap: var(--space-3);
      align-items: center;
      min-width: 0;
    }

    icon-reset {
      --icon-width: 20px;
      --icon-height: 20px;
    }

    .reset {
      color: var(--color-on-dark-soft);
      font-size: var(--text-sm);
    }

    /* Only the title has room for its words. */
    @media (width < 420px) {
      .reset span {
        position: absolute;
        clip-path: inset(50%);
      }
    }
  `,
})
export class NavbarEditDark {
  readonly lvCancel = output();
  readonly confirm = output();
  readonly resetToInitial = output();
}
