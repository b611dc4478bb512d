import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ProductConfigSpecialBottomBar } from '@/ui/controls/bottom-bars/special-bottom-bar';
import { ButtonPrimary } from '@/ui/controls/buttons/buttons';
import { VerticalDivider } from '@/ui/controls/layouts/vertical-divider';
import { IconArrowCircleLeft, IconArrowCircleRight } from '@/ui/icons/arrow-icons';
import { LvNumberThousandDividerPipe } from '@/ui/pipes/number-thousand-divider';

/** Says how full a month is, and leads to its neighbours. */
@Component({
  selector: 'lv-calendar-manual-assignment-bottom-bar',
  imports: [
    ButtonPrimary,
    IconArrowCircleLeft,
    IconArrowCircleRight,
    LvNumberThousandDividerPipe,
    ProductConfigSpecialBottomBar,
    TranslatePipe,
    VerticalDivider,
  ],
  template: `
    <lv-product-config-special-bottom-bar data-ftus-calendar-manual-assignment-bottom-bar="true">
      <button
        type="button"
        lv-button-unstyled
        [attr.aria-label]="'CALENDAR.ASSIGNMENT.PREVIOUS' | translate"
        [disabled]="!hasPrevious()"
        (click)="goToPrevious.emit()"
      >
        <icon-arrow-circle-left />
      </button>
      <p role="status">
        <strong>{{ name() }}</strong>
        {{ current() | lvNumberThousandDivider }}/{{
          'CALENDAR.ASSIGNMENT.NOF_IMGS' | translate: { nof_images: maxLimit() }
        }}
      </p>
      <button
        type="button"
        lv-button-unstyled
        [attr.aria-label]="'CALENDAR.ASSIGNMENT.NEXT' | translate"
        [disabled]="!hasNext()"
        (click)="goToNext.emit()"
      >
        <icon-arrow-circle-right />
      </button>
      <lv-vertical-divider />
      <button type="button" lv-button-primary [lightBackground]="true" (click)="finish.emit()">
        {{ 'COMMON.FINISHED' | translate }}
      </button>
    </lv-product-config-special-bottom-bar>
  `,
  styles: `
    lv-product-config-special-bottom-bar {
      --icon-width: 32px;
      --icon-height: 32px;

      justify-content: center;
      padding: var(--space-3) var(--space-4) calc(var(--space-3) + var(--safe-area-bottom));
    }

    [lv-button-unstyled] {
      display: grid;
      flex: none;
      place-items: center;
      width: 48px;
      height: 48px;
    }

    [lv-button-primary] {
      flex: none;
    }

    p {
      width: 7.5rem;
      min-width: 0;
      font-size: var(--text-sm);
      line-height: var(--leading-tight);
      text-align: center;
    }

    strong {
      display: block;
      font-size: var(--text-md);
    }

    lv-vertical-divider {
      background: var(--color-on-dark-line);
    }
  `,
})
export class CalendarManualAssignmentBottomBar {
  readonly name = input.required<string>();
  readonly current = input.required<number>();
  readonly maxLimit = input.required<number>();
  readonly hasPrevious = input.required<boolean>();
  readonly hasNext = input.required<boolean>();
  readonly goToPrevious = output();
  readonly goToNext = output();
  readonly finish = output();
}
