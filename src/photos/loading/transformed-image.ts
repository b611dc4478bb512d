import { booleanAttribute, Component, computed, input, output } from '@angular/core';
import { type Size, wrapToRange } from '@/core/geometry/geometry';
import type { Matrix } from '@/core/geometry/matrix';
import type { PX } from '@/core/geometry/units';
import { createNamedLogger } from '@/core/logger/logger';
import type { ImageResourceData } from '@/core/resource-kinds';
import { BorderType, borderWidthOf, type ImagePlacement } from '@/model/image-placement';
import { IllustrationWarningFilled } from '@/ui/illustrations/signs';
import { pictureInFrame } from '../crop/picture-in-frame';
import { turnBack } from './picture-size';

const logger = createNamedLogger('TransformedImageComponent');

/** Draws a loaded picture in its frame: cut, turned, mirrored and with its border. */
@Component({
  selector: 'lv-transformed-image',
  imports: [IllustrationWarningFilled],
  templateUrl: './transformed-image.html',
  styleUrl: './transformed-image.css',
  host: { '[class.turns-inside]': 'adjustImageDimensions()' },
})
export class TransformedImageComponent {
  /** Absent when the picture could not be loaded. */
  readonly src = input.required<ImageResourceData | undefined>();
  readonly imagePlacement = input.required<ImagePlacement>();
  /** The size of the element; a turned frame is drawn inside it. */
  readonly contentRect = input.required<Size<PX>>();
  readonly adjustImageDimensions = input(true, { transform: booleanAttribute });
  /** A part of the frame's width; else the border has its own width. */
  readonly borderSize = input<number>();
  readonly imageWarning = input(false, { transform: booleanAttribute });
  readonly imageLoadError = output<Event>();

  protected readonly frame = computed(() => {
    const { frameRotation } = this.imagePlacement();
    return this.adjustImageDimensions()
      ? turnBack(this.contentRect(), frameRotation)
      : this.contentRect();
  });
  protected readonly rotation = computed(() =>
    wrapToRange(this.imagePlacement().frameRotation, 0, 360),
  );

  protected readonly borderWidth = computed(() => {
    const { border } = this.imagePlacement();
    if (border.type === BorderType.COMPLEX) {
      logger.wtf('COMPLEX border not supported in automatic mode but still got it');
    }
    if (border.type !== BorderType.SIMPLE) return 0;
    const { width } = this.frame();
    const borderSize = this.borderSize();
    return borderSize === undefined ? borderWidthOf(border) : borderSize * width;
  });
  /** Reaches a little under the picture, so that no gap shows between them. */
  protected readonly borderShadow = computed(() => {
    const width = this.borderWidth();
    const { color } = this.imagePlacement().border;
    return width > 0 ? `inset 0 0 0 ${width + 1}px ${color}` : undefined;
  });

  protected readonly picture = computed(() => {
    const source = this.src();
    if (!source) return undefined;
    const { width, height } = this.frame();
    const border = 2 * this.borderWidth();
    const opening = { width: width - border, height: height - border };
    const { size, matrix } = pictureInFrame(source, this.imagePlacement(), opening);
    return {
      address: source.imageRes,
      name: source.originalName || undefined,
      size,
      left: (opening.width - size.width) / 2 + matrix.e,
      top: (opening.height - size.height) / 2 + matrix.f,
      transform: transformOf(matrix),
    };
  });
}

/** None for a photo that is as it was taken: in long lists every transform costs time. */
function transformOf({ a, b, c, d }: Matrix): string | undefined {
  const isUntouched = a === 1 && b === 0 && c === 0 && d === 1;
  return isUntouched ? undefined : `matrix(${a}, ${b}, ${c}, ${d}, 0, 0)`;
}
