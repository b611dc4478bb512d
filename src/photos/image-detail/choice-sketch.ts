import { Component, input } from '@angular/core';

type Box = readonly [x: number, y: number, width: number, height: number];

/** A line drawing of printed sheets, 69 high, with the places of their photos. */
export interface ChoiceSketch {
  readonly width: number;
  /** What else there is to see, such as a spine or a binding, as the path of an SVG. */
  readonly lines: string;
  readonly photos: readonly Box[];
}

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
      <path class="sheet" [attr.d]="drawing.lines" />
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
      overflow: visible;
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
