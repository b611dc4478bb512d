import { Component, computed, input } from '@angular/core';
import {
  BorderThickness,
  ImagesPerPage,
  type LayoutStyle,
  SpaceBetweenImages,
} from '@/model/design-settings';

/** Columns of photos with their shares of the height. */
type Page = readonly (readonly number[])[];

const SPREADS: Readonly<Record<ImagesPerPage, readonly Page[]>> = {
  [ImagesPerPage.one]: [[[0.35]], [[1]]],
  [ImagesPerPage.few]: [[[1]], [[1, 1, 1]]],
  [ImagesPerPage.more]: [
    [[1, 1]],
    [
      [1, 1],
      [1, 1],
    ],
  ],
  [ImagesPerPage.most]: [
    [
      [1, 1],
      [1, 1],
    ],
    [
      [1, 1, 1, 1, 1],
      [1, 3, 1, 1],
    ],
  ],
};

const MARGINS: Readonly<Record<SpaceBetweenImages, number>> = {
  [SpaceBetweenImages.small]: 2,
  [SpaceBetweenImages.medium]: 4,
  [SpaceBetweenImages.large]: 6,
};

/** Finer lines would not be seen at this size. */
const LINES = new Map([
  [BorderThickness.thin, 1],
  [BorderThickness.medium, 2],
  [BorderThickness.thick, 3],
]);

/** Sketches how photos lie on the pages of a style. */
@Component({
  selector: 'lv-style-preview-visual',
  template: `
    @for (page of spread(); track $index) {
      <div class="page">
        @for (column of page; track $index) {
          <div class="column">
            @for (share of column; track $index) {
              <div class="photo" [style.flex-grow]="share"></div>
            }
          </div>
        }
      </div>
    }
  `,
  styleUrl: './style-preview-visual.css',
  host: {
    'aria-hidden': 'true',
    '[class.selected]': 'selected()',
    '[style.--margin.px]': 'margin()',
    '[style.--line.px]': 'line()',
  },
})
export class StylePreviewVisualComponent {
  readonly style = input.required<LayoutStyle>();
  readonly selected = input(false);
  /** Where the number of photos is not what matters, one page says it all. */
  readonly isSinglePage = input(false);

  protected readonly spread = computed(() => {
    const pages = SPREADS[this.style().picturesPerPage];
    return this.isSinglePage() ? pages.slice(-1) : pages;
  });
  protected readonly margin = computed(() => MARGINS[this.style().spaceBetweenImages]);
  protected readonly line = computed(() => LINES.get(this.style().borderThickness) ?? 0);
}
