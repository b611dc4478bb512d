import { Component, computed, inject, input, resource } from '@angular/core';
import type { Size } from '@/core/geometry/geometry';
import { centerRectToXywhRect } from '@/core/geometry/rectangles';
import type { PageElement } from '@/products/catalogue/page-geometry';
import { StaticResourceService } from '@/resources/static-resource-service';
import { Safe } from '@/ui/pipes/safe';
import { placeStyle } from './page-size';

/** A fixed picture of the page itself, which nobody can touch. */
@Component({
  selector: 'lv-overview-static-resource',
  imports: [Safe],
  template: `
    @if (address.hasValue()) {
      <img alt="" [src]="address.value() | safe: 'url'" />
    }
  `,
  styles: `
    :host {
      display: block;
      position: absolute;
      pointer-events: none;
    }

    img {
      width: 100%;
      height: 100%;
    }
  `,
  host: { '[style]': 'place()' },
})
export class OverviewStaticResource {
  private readonly staticResourceService = inject(StaticResourceService);

  readonly staticPageElement = input.required<PageElement>();
  readonly referenceDimensions = input.required<Size>();

  protected readonly address = resource({
    params: () => this.staticPageElement().resource,
    loader: ({ params }) => this.staticResourceService.getResourceUrl(params),
  });

  protected readonly place = computed(() =>
    placeStyle(centerRectToXywhRect(this.staticPageElement().position), this.referenceDimensions()),
  );
}
