import { Component, computed, input } from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import type { LayoutStyle } from '@/model/design-settings';

/** Says in words what a style does. */
@Component({
  selector: 'lv-style-preview',
  imports: [TranslatePipe],
  template: `
    @for (line of lines(); track line.name) {
      <p>{{ line.name | translate }}: {{ line.value | translate }}</p>
    }
  `,
  styles: `
    :host {
      display: block;
      color: var(--color-ink-soft);
      font-size: var(--text-xs);
    }
  `,
})
export class StylePreviewComponent {
  readonly style = input.required<LayoutStyle>();
  /** Some products have one photo on each page anyway. */
  readonly hasPicturesPerPage = input(true);

  protected readonly lines = computed(() => {
    const { picturesPerPage, spaceBetweenImages, borderThickness, font } = this.style();
    const pictures = { name: 'LAYOUT.NOF_IMGS_PER_PAGE.NAME', value: picturesPerPage };
    return [
      ...(this.hasPicturesPerPage() ? [pictures] : []),
      { name: 'LAYOUT.SPACE_BETW_IMGS.SHORT_NAME', value: spaceBetweenImages },
      { name: 'IMAGE_DESIGN.FRAME.NAME', value: borderThickness },
      { name: 'FONTS.NAME', value: font },
    ];
  });
}
