import { Component, computed, input } from '@angular/core';
import { type PhotoFormat, PhotoFormatType } from '@/model/photo-formats';

const LENGTHS: Readonly<Record<PhotoFormatType, readonly number[]>> = {
  [PhotoFormatType.IDEAL]: [30, 40, 35],
  [PhotoFormatType.CLASSIC]: [34, 34, 34],
};

/** Three prints that say what a format is: as long as their photos, or all alike. */
@Component({
  selector: 'lv-photo-format-stack',
  template: `
    <svg viewBox="0 0 48 44" aria-hidden="true">
      @for (length of lengths(); track $index) {
        <rect
          rx="2"
          height="24"
          [attr.width]="length"
          [attr.x]="$index * 4 + 1"
          [attr.y]="$index * 9 + 1"
        />
      }
    </svg>
  `,
  styles: `
    :host {
      display: block;
      width: 60px;
    }

    svg {
      display: block;
      width: 100%;
    }

    rect {
      fill: var(--color-surface);
      stroke: currentcolor;
      stroke-width: 1.5;
    }
  `,
})
export class PhotoFormatStack {
  readonly photoFormat = input.required<PhotoFormat>();

  protected readonly lengths = computed(() => LENGTHS[this.photoFormat().type]);
}
