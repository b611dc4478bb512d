import {
  Component,
  computed,
  ElementRef,
  inject,
  input,
  output,
  signal,
  viewChildren,
} from '@angular/core';
import { toSignal } from '@angular/core/rxjs-interop';
import { elementSize$ } from '@/core/dom/element-size';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { roundSize } from '@/core/geometry/geometry';
import { croppedSizeOf, type PlaceablePhoto } from '@/model/project/library';
import { imagePropsOf } from '../images/image-props';
import { ImageLoadingComponent } from '../loading/image-loading';
import { isSwipe } from './swipe-decision';

/** So little does a photo give way where none follows. */
const RESISTANCE = 0.25;

interface Press {
  readonly x: number;
  readonly time: number;
}

/** A photo as large as possible. Those beside it wait at the edges, to follow a finger at once. */
@Component({
  selector: 'lv-photo-slides',
  imports: [ImageLoadingComponent],
  template: `
    @for (slide of slides(); track slide.photo.id) {
      <div class="slide" [style.--place]="slide.place" [attr.aria-hidden]="slide.place !== 0">
        <lv-image-loading
          [imageProps]="slide.props"
          [predefinedImageDimensions]="slide.size"
          [borderSize]="0"
          [placeholder]="false"
        />
        @if (slide.place === 0 && note()) {
          <div
            class="photo"
            [style.width.px]="slide.size.width"
            [style.height.px]="slide.size.height"
          >
            <p>{{ note() }}</p>
          </div>
        }
      </div>
    }
  `,
  styleUrl: './photo-slides.css',
  host: {
    '[class.dragging]': 'press() !== undefined',
    '[style.--drag.px]': 'distance()',
    '(pointerdown)': 'begin($event)',
    '(pointermove)': 'move($event)',
    '(pointerup)': 'end($event)',
    '(pointercancel)': 'cancel()',
  },
})
export class PhotoSlides {
  private readonly host = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly size = toSignal(elementSize$(this.host));

  readonly photo = input.required<PlaceablePhoto>();
  readonly previous = input<PlaceablePhoto>();
  readonly next = input<PlaceablePhoto>();
  /** Lies over the lower edge of the photo. */
  readonly note = input<string>();
  readonly gotoNext = output();
  readonly gotoPrevious = output();

  protected readonly press = signal<Press | undefined>(undefined);
  protected readonly distance = signal(0);

  protected readonly slides = computed(() => {
    const room = this.size();
    if (!room || room.width === 0 || room.height === 0) return [];
    return [this.previous(), this.photo(), this.next()].flatMap((photo, index) => {
      if (!photo) return [];
      const size = roundSize(new AspectRatio(croppedSizeOf(photo)).objectFitContain(room));
      return [{ photo, props: imagePropsOf(photo), size, place: index - 1 }];
    });
  });

  private readonly pictures = viewChildren(ImageLoadingComponent);
  /** Whether the photo itself cannot be shown. */
  readonly hasFailed = computed(() => {
    const shown = this.slides().findIndex(({ place }) => place === 0);
    return this.pictures()[shown]?.hasFailed() ?? false;
  });

  /** Two fingers want a larger photo, not another one. */
  protected begin(event: PointerEvent): void {
    if (!event.isPrimary) return this.cancel();
    if (event.button !== 0) return;
    this.host.setPointerCapture(event.pointerId);
    this.press.set({ x: event.clientX, time: event.timeStamp });
  }

  protected move({ clientX, isPrimary }: PointerEvent): void {
    const press = this.press();
    if (!press || !isPrimary) return;
    const distance = clientX - press.x;
    const follower = distance < 0 ? this.next() : this.previous();
    this.distance.set(follower ? distance : distance * RESISTANCE);
  }

  /** A second finger on the photo is no swipe, however far from the first. */
  protected end({ clientX, timeStamp, isPrimary }: PointerEvent): void {
    if (!isPrimary) return;
    const press = this.press();
    this.cancel();
    if (!press) return;
    const distance = ((clientX - press.x) / this.host.clientWidth) * 100;
    if (!isSwipe({ distance, duration: timeStamp - press.time })) return;
    if (distance < 0) this.gotoNext.emit();
    else this.gotoPrevious.emit();
  }

  protected cancel(): void {
    this.press.set(undefined);
    this.distance.set(0);
  }
}
