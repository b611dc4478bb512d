import { Component, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { IconCarouselArrowLeft, IconCarouselArrowRight } from '../../icons/arrow-icons';

/** Turns to the next picture or back. Its owner places it and listens to its clicks. */
@Component({
  selector: 'lv-carousel-arrow',
  imports: [IconCarouselArrowLeft, IconCarouselArrowRight, TranslatePipe],
  template: `
    <button type="button" lv-button-unstyled [attr.aria-label]="names[to()] | translate">
      @if (to() === 'previous') {
        <icon-carousel-arrow-left />
      } @else {
        <icon-carousel-arrow-right />
      }
    </button>
  `,
  styles: `
    :host {
      --icon-width: 24px;
      --icon-height: 24px;

      position: absolute;
      top: 50%;
      translate: 0 -50%;
    }

    button {
      display: grid;
      place-items: center;
      width: 44px;
      height: 44px;
      border-radius: var(--radius-round);
      background: var(--color-surface);
      box-shadow: var(--shadow-low);
    }

    button:hover {
      color: var(--color-primary);
      box-shadow: var(--shadow-raised);
    }
  `,
})
export class CarouselArrow {
  readonly to = input.required<'previous' | 'next'>();

  protected readonly names = {
    previous: 'CONTROLS.PREVIOUS_PICTURE',
    next: 'CONTROLS.NEXT_PICTURE',
  };
}
