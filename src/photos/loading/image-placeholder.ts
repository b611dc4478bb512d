import { Component, input } from '@angular/core';

/** Keeps the place of a picture that is still to come. */
@Component({
  selector: 'lv-image-placeholder',
  template: '',
  host: { '[style.rotate.deg]': 'rotation() || null' },
  styles: `
    :host {
      display: block;
      width: 100%;
      height: 100%;
      background: var(--color-sand);
      outline: 1px solid var(--missing-photo-edge, transparent);
      outline-offset: -1px;
    }
  `,
})
export class ImagePlaceholderComponent {
  readonly rotation = input(0);
}
