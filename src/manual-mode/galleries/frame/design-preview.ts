import { Component, inject, input, resource } from '@angular/core';
import { StaticResourceService } from '@/resources/static-resource-service';

/** The picture by which a design of the shop is chosen. */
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

  readonly imageId = input.required<string>();

  protected readonly address = resource({
    params: () => this.imageId(),
    loader: ({ params }) => this.staticResourceService.getResourceUrl(params),
  });
}
