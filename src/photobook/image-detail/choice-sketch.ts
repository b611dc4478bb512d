import { Component, input } from '@angular/core';

type Box = readonly [x: number, y: number, width: number, height: number];

/** A line drawing of a page, a spread or an open cover, with the places of its photos. */
export interface ChoiceSketch {
  readonly width: number;
  /** The spine or the fold, as distances from the left. */
  readonly lines: readonly number[];
  readonly photos: readonly Box[];
}

const PAGE = 48;
const SPREAD = 95;
const SPINE = [45, 50];

export const sketches = {
  coverFront: { width: SPREAD, lines: SPINE, photos: [[54, 21, 36, 26]] },
  coverBack: { width: SPREAD, lines: SPINE, photos: [[5, 21, 36, 26]] },
  coverNone: { width: SPREAD, lines: SPINE, photos: [] },
  arrangeAuto: {
    width: PAGE,
    lines: [],
    photos: [
      [5, 6, 17, 33],
      [26, 6, 17, 20],
      [5, 43, 17, 20],
      [26, 30, 17, 33],
    ],
  },
  arrangeSingle: { width: PAGE, lines: [], photos: [[5, 18, 38, 33]] },
  arrangeDouble: { width: SPREAD, lines: [47.5], photos: [[5, 18, 85, 33]] },
} satisfies Readonly<Record<string, ChoiceSketch>>;

@Component({
  selector: 'lv-choice-sketch',
  template: `
    @let drawing = sketch();
    <svg
      height="69"
      aria-hidden="true"
      [attr.width]="drawing.width"
      [attr.viewBox]="'0 0 ' + drawing.width + ' 69'"
    >
      <rect class="sheet" x="1" y="1" height="67" rx="2" [attr.width]="drawing.width - 2" />
      @for (x of drawing.lines; track $index) {
        <path class="sheet" [attr.d]="'M' + x + ' 1v67'" />
      }
      @for (photo of drawing.photos; track $index) {
        <rect
          class="photo"
          [attr.x]="photo[0]"
          [attr.y]="photo[1]"
          [attr.width]="photo[2]"
          [attr.height]="photo[3]"
        />
      }
    </svg>
  `,
  styles: `
    svg {
      display: block;
    }

    .sheet {
      fill: none;
      stroke: currentColor;
      stroke-width: 1.5;
    }

    .photo {
      fill: currentColor;
      opacity: 0.35;
    }
  `,
})
export class ChoiceSketchComponent {
  readonly sketch = input.required<ChoiceSketch>();
}
