import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PageOrHalf } from '@/canvas/document/page-nodes';
import { IconPlus } from '@/ui/icons/common-icons';
import { IconBook } from '@/ui/icons/project-icons';
import { ManualModeQuery } from '../../document/query';

/** Lies over a tile, which is chosen for the whole page or for one of its halves. */
@Component({
  selector: 'lv-page-side-choice',
  imports: [IconBook, IconPlus, TranslatePipe],
  template: `
    @for (side of sides(); track side) {
      <button
        type="button"
        lv-button-unstyled
        [class]="isWhole() ? 'whole' : side"
        [attr.aria-label]="(texts()[side] | translate) + ': ' + name()"
        [attr.aria-pressed]="usedSides()?.includes(side)"
        (click)="chosen.emit(side)"
      >
        <span class="sign">
          @if (side === 'Full' && isBook()) {
            <icon-book />
          } @else {
            <icon-plus />
          }
        </span>
      </button>
    }
    @for (side of usedSides(); track side) {
      <span class="mark" [class]="isWhole() ? 'whole' : side"></span>
    }
  `,
  styleUrl: './page-side-choice.css',
})
export class PageSideChoice {
  readonly sides = input.required<readonly PageOrHalf[]>();
  /** What is chosen. */
  readonly name = input.required<string>();
  readonly texts = input.required<Readonly<Record<PageOrHalf, string>>>();
  /** Which parts of the page have it already, if that is told. */
  readonly usedSides = input<readonly PageOrHalf[]>();
  readonly chosen = output<PageOrHalf>();

  protected readonly isBook = inject(ManualModeQuery).isPhotobookProduct;
  protected readonly isWhole = computed(() => this.sides().length === 1);
}
