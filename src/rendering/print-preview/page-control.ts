import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconBack } from '@/ui/icons/arrow-icons';

/** From page to page, by press or with the arrow keys. */
@Component({
  selector: 'lv-print-preview-page-control',
  imports: [IconBack, TranslatePipe],
  template: `
    <button
      type="button"
      lv-button-unstyled
      data-cy="print-preview-previous-page"
      [disabled]="isOnFirstPage()"
      [attr.aria-label]="'PREVIEW.PREVIOUS_PAGE' | translate"
      (click)="previousPage.emit()"
    >
      <icon-back />
    </button>
    <button
      type="button"
      lv-button-unstyled
      data-cy="print-preview-next-page"
      [disabled]="isOnLastPage()"
      [attr.aria-label]="'PREVIEW.NEXT_PAGE' | translate"
      (click)="nextPage.emit()"
    >
      <icon-back class="forward" />
    </button>
  `,
  styles: `
    :host {
      --icon-width: 24px;
      --icon-height: 24px;

      display: flex;
      gap: var(--space-2);
    }

    button {
      display: grid;
      place-items: center;
      width: 44px;
      height: 44px;
      border-radius: var(--radius-round);

      @media (hover: hover) {
        &:hover:enabled {
          background: var(--color-hover);
        }
      }
    }

    .forward {
      scale: -1 1;
    }
  `,
  host: {
    '(keyup.arrowLeft)': '!isOnFirstPage() && previousPage.emit()',
    '(keyup.arrowRight)': '!isOnLastPage() && nextPage.emit()',
  },
})
export class PrintPreviewPageControl {
  readonly isOnFirstPage = input.required<boolean>();
  readonly isOnLastPage = input.required<boolean>();
  readonly previousPage = output();
  readonly nextPage = output();
}
