import { Component, computed, inject, input, model } from '@angular/core';
import { TranslatePipe, TranslateService } from '@ngx-translate/core';
import { Chips } from '@/ui/controls/choices/chips';
import { type TabTitle, TabTitles } from '@/ui/controls/tabs/tab-titles';
import { IMAGE_RANGES, type ImageRange } from '../../page-layouts/layout-filters';
import { CutOffLastElement } from '../frame/cut-off';
import type { GalleryForm } from '../frame/gallery';

/** For how many photos a page is looked for. */
@Component({
  selector: 'lv-image-range-choice',
  imports: [Chips, CutOffLastElement, TabTitles, TranslatePipe],
  template: `
    @if (form() === 'row') {
      <lv-tab-titles
        lvDesignerForceLastElementCutoff
        [tabs]="tabs()"
        (chosen)="range.set(ranges[$event] ?? range())"
      />
    } @else {
      @for (each of ranges; track each) {
        <lv-chips [selected]="each === range()" (clicked)="range.set(each)">
          {{ each.label | translate }}
        </lv-chips>
      }
    }
  `,
  styles: `
    :host {
      display: flex;
      flex-wrap: wrap;
      gap: var(--space-2);
    }

    lv-tab-titles {
      width: 100%;
    }
  `,
})
export class ImageRangeChoice {
  private readonly translateService = inject(TranslateService);

  readonly form = input<GalleryForm>('sidebar');
  readonly range = model.required<ImageRange>();

  protected readonly ranges = IMAGE_RANGES;
  protected readonly tabs = computed((): readonly TabTitle[] =>
    IMAGE_RANGES.map((each) => ({
      title: String(this.translateService.instant(each.label)),
      dataCy: null,
      active: each === this.range(),
    })),
  );
}
