import { Component, input, output } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { PageOrHalf } from '@/canvas/document/page-nodes';
import type { LayoutContent } from '../../page-layouts/layout-contents';
import { type DesignPicture, DesignPreview } from '../frame/design-preview';
import { PageSideChoice } from '../frame/page-side-choice';

const TEXTS: Readonly<Record<PageOrHalf, string>> = {
  Full: 'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.APPLY_FULL',
  Left: 'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.APPLY_LEFT',
  Right: 'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.APPLY_RIGHT',
};

/** The design of a page to choose, for all of it or for one half. */
@Component({
  selector: 'lv-manual-mode-layout-tile',
  imports: [DesignPreview, PageSideChoice, TranslatePipe],
  template: `
    <div class="tile">
      <lv-design-preview [picture]="picture()" />
      <lv-page-side-choice
        [name]="'MANUAL_MODE.SIDEBAR.PAGE_LAYOUTS.CONTENT' | translate: content()"
        [sides]="sides()"
        [texts]="texts"
        (chosen)="chosen.emit($event)"
      />
    </div>
  `,
  styleUrl: './layout-tile.css',
})
export class LayoutTile {
  readonly picture = input.required<DesignPicture>();
  readonly content = input.required<LayoutContent | undefined>();
  /** For which parts of the page it can be chosen. */
  readonly sides = input<readonly PageOrHalf[]>(['Full']);
  readonly chosen = output<PageOrHalf>();

  protected readonly texts = TEXTS;
}
