import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ProductConfigSpecialBottomBar } from '@/ui/controls/bottom-bars/special-bottom-bar';
import { ButtonPrimary } from '@/ui/controls/buttons/buttons';

/** Says how many photos are chosen, in the words between its tags, and leads on. */
@Component({
  selector: 'lv-mobile-image-preselection-bottom-bar',
  imports: [ButtonPrimary, ProductConfigSpecialBottomBar, TranslatePipe],
  template: `
    <lv-product-config-special-bottom-bar>
      <p role="status"><ng-content /></p>
      <button
        type="button"
        lv-button-primary
        [lightBackground]="true"
        [disabled]="disabled()"
        (click)="confirm.emit()"
      >
        {{ 'COMMON.NEXT' | translate }}
      </button>
    </lv-product-config-special-bottom-bar>
  `,
  styles: `
    lv-product-config-special-bottom-bar {
      gap: var(--space-5);
      justify-content: center;
      padding-bottom: calc(16px + var(--safe-area-bottom));
    }

    /* Its words may go on after others elsewhere, and begin small for that. */
    p::first-letter {
      text-transform: uppercase;
    }

    button {
      min-width: 120px;
    }
  `,
})
export class MobileImagePreselectionBottomBar {
  readonly disabled = input(false);
  readonly confirm = output();
}
