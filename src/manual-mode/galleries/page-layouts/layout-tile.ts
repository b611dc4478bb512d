import { Component, computed, inject, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PageSide } from '@/canvas/document/page-nodes';
import { IconPlus } from '@/ui/icons/common-icons';
import { IconBook } from '@/ui/icons/project-icons';
import { ManualModeQuery } from '../../model/manual-mode-query';
import { type DesignPicture, DesignPreview } from '../frame/design-preview';

const TEXTS: Readonly<Record<PageSide, string>> = {
  Full: 'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.APPLY_FULL',
  Left: 'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.APPLY_LEFT',
  Right: 'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.APPLY_RIGHT',
};

/** The design of a page to choose, for all of it or for one half. */
@Component({
  selector: 'lv-manual-mode-layout-tile',
  imports: [DesignPreview, IconBook, IconPlus, TranslatePipe],
  template: `
    <div class="tile">
      <lv-design-preview [picture]="picture()" />
      @for (side of sides(); track side) {
        <button
          type="button"
          lv-button-unstyled
          [class]="isWhole() ? 'whole' : side"
          [attr.aria-label]="texts[side] | translate"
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
    </div>
  `,
  styleUrl: './layout-tile.css',
})
export class LayoutTile {
  readonly picture = input.required<DesignPicture>();
  /** For which parts of the page it can be chosen. */
  readonly sides = input<readonly PageSide[]>(['Full']);
  readonly chosen = output<PageSide>();

  protected readonly texts = TEXTS;
  protected readonly isBook = inject(ManualModeQuery).isPhotobookProduct;
  protected readonly isWhole = computed(() => this.sides().length === 1);
}
