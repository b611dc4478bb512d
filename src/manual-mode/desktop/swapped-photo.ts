import { Component, computed, DestroyRef, ElementRef, inject } from '@angular/core';
import { isFilledPhotoNode } from '@/canvas/document/node-kinds';
import { cropInFrame } from '@/canvas/document/photo-fit';
import { Degree } from '@/core/geometry/units';
import { BorderType, ImagePlacement, noBorder } from '@/model/image-placement';
import type { ImageProps } from '@/photos/images/image-props';
import { ImageLoadingComponent } from '@/photos/loading/image-loading';
import { photosOfProject } from '../document/photos-of-project';
import { ManualModeQuery } from '../document/query';
import { ManualModeSwapQuery } from '../view/swap';

const LARGEST_SIDE = 80;

/** The photo that waits for another one to change places with hangs on the mouse. */
@Component({
  selector: 'lv-swap-images-preview-image-popup',
  imports: [ImageLoadingComponent],
  template: `
    @if (picture(); as picture) {
      <div [style.width.px]="picture.width" [style.height.px]="picture.height">
        <lv-image-loading [imageProps]="picture.imageProps" />
      </div>
    }
  `,
  styles: `
    :host {
      position: fixed;
      top: 0;
      left: 0;
      z-index: var(--layer-menu);
      pointer-events: none;
    }

    div {
      box-sizing: content-box;
      border: 2px solid var(--color-surface);
      opacity: 0.7;
      background: var(--color-surface);
      box-shadow: var(--shadow-raised);
      translate: -50% 5px;
    }
  `,
})
export class SwappedPhoto {
  private readonly query = inject(ManualModeQuery);
  private readonly swapQuery = inject(ManualModeSwapQuery);
  private readonly photoOf = photosOfProject();

  protected readonly picture = computed(() => {
    const node = this.query.nodes().get(this.swapQuery.swapNodeId() ?? '');
    if (!node || !isFilledPhotoNode(node)) return undefined;
    const { common, custom } = node;
    const image = this.photoOf(custom.projectPageResource.resourceId);
    if (!image) return undefined;
    // The picture hangs on the mouse without a frame that consists of pictures itself.
    const isDrawn = custom.borderStyle.type === BorderType.COMPLEX;
    const { width, height } = common.position;
    const scale = LARGEST_SIDE / Math.max(width, height);
    const imagePlacement = new ImagePlacement({
      ...cropInFrame(custom, image, common.position),
      frameRotation: Degree(0),
      border: isDrawn ? noBorder : custom.borderStyle,
    });
    const { filters } = custom.projectPageResource.imageStyle;
    const imageProps: ImageProps = { image, imagePlacement, filters };
    return { width: width * scale, height: height * scale, imageProps };
  });

  constructor() {
    const { style } = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
    const follow = ({ clientX, clientY }: MouseEvent) => {
      style.translate = `${clientX}px ${clientY}px`;
    };
    addEventListener('mousemove', follow, { passive: true });
    inject(DestroyRef).onDestroy(() => removeEventListener('mousemove', follow));
  }
}
