import {
  booleanAttribute,
  Component,
  computed,
  effect,
  ElementRef,
  inject,
  input,
  linkedSignal,
  output,
  signal,
  untracked,
} from '@angular/core';
import { CancellationToken } from '@/core/async/cancellation-token';
import { ElementResizeListener } from '@/core/dom/element-size';
import { roundSize, type Size, toPxSize } from '@/core/geometry/geometry';
import type { PX } from '@/core/geometry/units';
import { Logger, NamedLogger } from '@/core/logger/logger';
import type { ImageResourceData } from '@/core/resource-kinds';
import { shallowEqual } from '@/core/util/equality';
import type { ImageProps } from '../images/image-props';
import type { ThumbnailRequest } from '../images/image-provider';
import { ImageService } from '../images/image-service';
import { triesOfPicture } from '../images/returned-images';
import { RuntimeImageErrorPersistor } from '../images/runtime-image-errors';
import { ImagePlaceholderComponent } from './image-placeholder';
import { NearViewObserver } from './near-view-observer';
import { needsNewPicture, turnBack } from './picture-size';
import { TransformedImageComponent } from './transformed-image';

type SizeOrNone = Size<PX> | undefined;

/** Shows a picture in its frame, loaded once it comes near the visible part of the screen. */
@Component({
  selector: 'lv-image-loading',
  imports: [ImagePlaceholderComponent, TransformedImageComponent],
  template: `
    @if (isShown() && box(); as box) {
      <lv-transformed-image
        [src]="picture()"
        [imagePlacement]="props().imagePlacement"
        [contentRect]="box"
        [adjustImageDimensions]="adjustImageDimensions()"
        [borderSize]="borderSize()"
        [imageWarning]="hasFailed() || enforceDisplayOfWarningIcon()"
        (imageLoadError)="fail($event)"
      />
    } @else if (placeholder()) {
      <lv-image-placeholder
        [rotation]="adjustImageDimensions() ? 0 : props().imagePlacement.frameRotation"
      />
    }
  `,
  styles: `
    :host {
      display: block;
      width: 100%;
      height: 100%;
    }
  `,
})
@NamedLogger('ImageLoadingComponent')
export class ImageLoadingComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly imageService = inject(ImageService);
  private readonly nearViewObserver = inject(NearViewObserver);
  private readonly runtimeImageErrorPersistor = inject(RuntimeImageErrorPersistor);
  private readonly logger = inject(Logger);
  private hasLoaded = false;

  readonly imageProps = input.required<ImageProps>();
  /** Takes the place of the measured size of the element. */
  readonly predefinedImageDimensions = input<Size<PX>>();
  /** The element is as large as the turned frame; the frame itself is drawn inside it. */
  readonly adjustImageDimensions = input(true, { transform: booleanAttribute });
  /** The width of the border as a part of the frame's width; else the border's own. */
  readonly borderSize = input<number>();
  readonly placeholder = input(true, { transform: booleanAttribute });
  /** Shows the warning sign although the picture has loaded. */
  readonly enforceDisplayOfWarningIcon = input(false, { transform: booleanAttribute });

  readonly startedLoading = output();
  /** Also after a failure. */
  readonly loaded = output();

  /** A new record that says the same loads nothing. */
  protected readonly props = computed(() => this.imageProps(), { equal: shallowEqual });
  /** A border lies around the picture, so a new one needs no other picture. */
  private readonly withinBorder = computed(() => this.props(), { equal: showSamePicture });

  private readonly measuredSize = signal<Size<PX> | undefined>(undefined);
  /** The last size at which there was something to see. */
  protected readonly box = linkedSignal<SizeOrNone, SizeOrNone>({
    source: () => this.predefinedImageDimensions() ?? this.measuredSize(),
    computation: (size, previous) =>
      size && size.width > 0 && size.height > 0 ? size : previous?.value,
    equal: shallowEqual,
  });
  private readonly loadedSize = linkedSignal<SizeOrNone, SizeOrNone>({
    source: this.box,
    computation: (box, previous) => {
      const loaded = previous?.value;
      return box && loaded && !needsNewPicture(loaded, box) ? loaded : box;
    },
  });

  private readonly request = computed((): ThumbnailRequest | undefined => {
    const [props, size] = [this.withinBorder(), this.loadedSize()];
    if (!size || !this.adjustImageDimensions()) return size && { ...props, dimensions: size };
    const frame = turnBack(size, props.imagePlacement.frameRotation);
    return { ...props, dimensions: roundSize(frame) };
  });

  /** Stays while the same is loaded at another size. */
  protected readonly picture = linkedSignal<ImageProps, ImageResourceData | undefined>({
    source: this.withinBorder,
    computation: () => undefined,
  });
  readonly hasFailed = linkedSignal({ source: this.request, computation: () => false });
  private readonly tries = triesOfPicture(this.hasFailed);
  protected readonly isShown = computed(() => this.hasFailed() || this.picture() !== undefined);

  constructor() {
    effect((onCleanup) => {
      if (this.predefinedImageDimensions()) return;
      const listener = new ElementResizeListener();
      listener.onResize(this.element, (rect) => this.measuredSize.set(toPxSize(rect)));
      onCleanup(() => listener.disconnect());
    });
    effect((onCleanup) => {
      const request = this.request();
      this.tries();
      if (!request) return;
      const token = new CancellationToken();
      onCleanup(() => token.setCancelled());
      void untracked(() => this.load(request, token));
    });
  }

  protected fail(error: unknown): void {
    const { id } = this.props().image;
    this.hasFailed.set(true);
    this.picture.set(undefined);
    this.logger.warn(this, 'Error while loading image', id, error);
    this.loaded.emit();
    this.runtimeImageErrorPersistor.addLoadError(id, error);
  }

  /** A picture that the customer has just seen vanish is missed at once. */
  private isReplacedInView(): boolean {
    return this.hasLoaded && !this.picture() && this.nearViewObserver.isInView(this.element);
  }

  private async load(request: ThumbnailRequest, token: CancellationToken): Promise<void> {
    if (!this.isReplacedInView()) await this.nearViewObserver.whenNear(this.element, token);
    this.startedLoading.emit();
    const load = this.imageService.loadThumbnail(request);
    token.onCancel(() => load.cancel());
    try {
      const picture = await load;
      if (token.cancelled) return;
      this.hasLoaded = true;
      this.hasFailed.set(false);
      this.picture.set(picture);
      this.loaded.emit();
    } catch (error) {
      if (!token.cancelled) this.fail(error);
    }
  }
}

function showSamePicture(one: ImageProps, other: ImageProps): boolean {
  return shallowEqual(partsOfPicture(one), partsOfPicture(other));
}

function partsOfPicture({ image, filters, imagePlacement }: ImageProps) {
  const { imageTransformation, frameAspectRatio, frameRotation } = imagePlacement;
  return { image, filters, imageTransformation, frameAspectRatio, frameRotation };
}
