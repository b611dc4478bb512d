import { Component, inject, input, resource } from '@angular/core';
import { StaticResourceService } from '@/resources/static-resource-service';

/** The id of a file of the shop, or what finds the address of another picture. */
export type DesignPicture = string | (() => Promise<string | undefined>);

/** The picture by which a design is chosen. */
@Component({
  selector: 'lv-design-preview',
  template: `
    @if (address.hasValue()) {
      <img alt="" draggable="false" [src]="address.value()" />
    }
  `,
  styles: `
    :host {
      display: block;
      width: 100%;
      height: 100%;
    }

    img {
      display: block;
      width: 100%;
      height: 100%;
      object-fit: var(--preview-fit, contain);
    }
  `,
})
export class DesignPreview {
  private readonly staticResourceService = inject(StaticResourceService);

  readonly picture = input.required<DesignPicture>();

  protected readonly address = resource({
    params: () => ({ picture: this.picture() }),
    loader: ({ params: { picture } }) =>
      typeof picture === 'string' ? this.staticResourceService.getResourceUrl(picture) : picture(),
  });
}
