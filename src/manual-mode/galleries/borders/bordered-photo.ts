import { Component, computed, inject, input, resource } from '@angular/core';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { Size } from '@/core/geometry/geometry';
import { IDENTITY_MATRIX } from '@/core/geometry/matrix';
import { Degree } from '@/core/geometry/units';
import { type Border, BorderType, ImagePlacement, noBorder } from '@/model/image-placement';
import { NO_FILTERS } from '@/model/project/library';
import type { PhotoResource } from '@/model/project/photo';
import {
  borderVariantForAspectRatio,
  DesignedBorderService,
} from '@/photos/design-pictures/designed-border-service';
import { ImageLoadingComponent } from '@/photos/loading/image-loading';
import { StaticResourceService } from '@/resources/static-resource-service';
import type { BorderTile } from '../../offered-designs/borders';

interface DrawnBorder extends Size {
  /** Addresses of pictures. The photo is seen only where the mask is opaque. */
  readonly border: string;
  readonly mask: string;
}

/** A photo as it looks with a border. It takes the shape for which the border was drawn. */
@Component({
  selector: 'lv-bordered-photo',
  imports: [ImageLoadingComponent],
  template: `
    <div class="frame" [style.aspect-ratio]="shape().value" [class.upright]="shape().value < 1">
      <lv-image-loading
        [imageProps]="imageProps()"
        [placeholder]="false"
        [style.mask]="maskStyle()"
      />
      @if (drawn.hasValue()) {
        <img alt="" draggable="false" [src]="drawn.value().border" />
      }
    </div>
  `,
  styles: `
    :host {
      display: grid;
      place-items: center;
      width: 100%;
      height: 100%;
    }

    .frame {
      position: relative;
      width: 100%;

      &.upright {
        width: auto;
        height: 100%;
      }
    }

    img {
      position: absolute;
      inset: 0;
      width: 100%;
      height: 100%;
    }
  `,
})
export class BorderedPhoto {
  private readonly borderService = inject(DesignedBorderService);
  private readonly staticResourceService = inject(StaticResourceService);

  readonly photo = input.required<PhotoResource>();
  readonly border = input.required<BorderTile>();
  /** How wide a millimetre of a plain border is drawn, in px. */
  readonly scale = input(1);

  protected readonly drawn = resource({
    params: () => {
      const border = this.border();
      if (border.type !== BorderType.COMPLEX) return undefined;
      return { metadataId: border.borderBundle.fileIds.metadataId, size: this.photo().exif };
    },
    loader: ({ params: { metadataId, size } }) => this.load(metadataId, size),
  });

  protected readonly shape = computed(
    () => new AspectRatio(this.drawn.hasValue() ? this.drawn.value() : this.photo().exif),
  );
  protected readonly maskStyle = computed(() =>
    this.drawn.hasValue() ? `url("${this.drawn.value().mask}") 0 0 / 100% 100%` : null,
  );
  protected readonly imageProps = computed(() => ({
    image: this.photo(),
    filters: NO_FILTERS,
    imagePlacement: new ImagePlacement({
      imageTransformation: IDENTITY_MATRIX,
      frameAspectRatio: this.shape(),
      frameRotation: Degree(0),
      border: this.plainBorder(),
    }),
  }));

  private plainBorder(): Border {
    const border = this.border();
    if (border.type !== BorderType.SIMPLE) return noBorder;
    return { ...border, width: border.width * this.scale() };
  }

  private async load(metadataId: string, photo: Size): Promise<DrawnBorder> {
    const metadata = await this.borderService.loadMetadata(metadataId);
    const variant = borderVariantForAspectRatio(metadata, photo);
    const addressOf = (fileId: string) => this.staticResourceService.getResourceUrl(fileId);
    const mask = await addressOf(variant.maskFileId);
    const { width, height } = variant;
    return { width, height, border: await addressOf(variant.borderFileId), mask };
  }
}
