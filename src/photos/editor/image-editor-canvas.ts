import {
  ChangeDetectorRef,
  Component,
  computed,
  DestroyRef,
  ElementRef,
  inject,
  input,
  output,
  signal,
} from '@angular/core';
import { TranslatePipe } from '@ngx-translate/core';
import { ElementResizeListener } from '@/core/dom/element-size';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { clamp, type Point, type Size } from '@/core/geometry/geometry';
import type { ImageFilter } from '@/model/project/image-filter';
import type { LoadedPhoto } from '@/model/project/photo';
import { followGestures } from '@/ui/gestures/gestures';
import { CORNERS, SIDES, WHOLE_WINDOW } from './crop-handles';
import type { CropHandle } from './crop-window';
import { EditedPhotoComponent } from './edited-photo';
import type { PhotoCropper } from './photo-cropper';

/** Room around the frame, for the handles. */
const MARGIN = 25;
/** The photo is always drawn at one size: in a movement only its matrix may change. */
const DRAWN_AREA: Size = { width: 1000, height: 1000 };
const KEY_STEP = 10;
const KEY_ZOOM = 1.1;

const keyWays: Readonly<Record<string, Point>> = {
  ArrowLeft: { x: -KEY_STEP, y: 0 },
  ArrowRight: { x: KEY_STEP, y: 0 },
  ArrowUp: { x: 0, y: -KEY_STEP },
  ArrowDown: { x: 0, y: KEY_STEP },
};
const keyZooms: Readonly<Record<string, number>> = { '+': KEY_ZOOM, '-': 1 / KEY_ZOOM };

function wheelZoomFactor(deltaY: number): number {
  return clamp(1 - 0.001 * deltaY, 0.1, 10);
}

/** The photo under its crop window, to be zoomed, moved and cut by hand. */
@Component({
  selector: 'lv-image-editor-canvas',
  imports: [EditedPhotoComponent, TranslatePipe],
  templateUrl: './image-editor-canvas.html',
  styleUrl: './image-editor-canvas.css',
  host: { '[class.follows]': 'cropper().followsHand()' },
})
export class ImageEditorCanvasComponent {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly changeDetectorRef = inject(ChangeDetectorRef);

  readonly photo = input.required<LoadedPhoto>();
  readonly cropper = input.required<PhotoCropper>();
  readonly filters = input.required<readonly ImageFilter[]>();
  /** Without it the photo can only be zoomed with the wheel. */
  readonly cropperEnabled = input(true);
  readonly sideControlsEnabled = input(false);
  readonly failed = output<unknown>();

  protected readonly wholeWindow = WHOLE_WINDOW;
  protected readonly handles = computed(() =>
    this.sideControlsEnabled() ? [...CORNERS, ...SIDES] : CORNERS,
  );

  private readonly area = signal<Size>({ width: 0, height: 0 });
  /** Pixels of the screen for each of the photo that is not zoomed. */
  private readonly scale = computed(() => {
    const { width, height } = this.cropper().frame();
    const area = this.area();
    return Math.min((area.width - 2 * MARGIN) / width, (area.height - 2 * MARGIN) / height);
  });
  protected readonly isReady = computed(() => this.scale() > 0);
  protected readonly photoSize = computed(() =>
    new AspectRatio(this.photo().exif).objectFitContain(DRAWN_AREA),
  );
  protected readonly photoMatrix = computed(() => {
    const { a, b, c, d, e, f } = this.cropper().matrix();
    const scale = this.scale();
    const zoom = (scale * this.photo().exif.width) / this.photoSize().width;
    return { a: a * zoom, b: b * zoom, c: c * zoom, d: d * zoom, e: e * scale, f: f * scale };
  });
  protected readonly window = computed(() => {
    const { x, y, width, height } = this.cropper().window();
    const [scale, area] = [this.scale(), this.area()];
    return {
      left: area.width / 2 + x * scale,
      top: area.height / 2 + y * scale,
      width: width * scale,
      height: height * scale,
    };
  });

  private held: { readonly handle: CropHandle; readonly way: Point } | undefined;

  constructor() {
    const listener = new ElementResizeListener();
    listener.onResize(this.element, ({ width, height }) => {
      this.showAtOnce(() => this.area.set({ width, height }));
    });
    const stopFollowing = this.followHands();
    inject(DestroyRef).onDestroy(() => {
      listener.disconnect();
      stopFollowing();
    });
  }

  protected hold({ button }: PointerEvent, handle: CropHandle): void {
    if (button === 0) this.held = { handle, way: { x: 0, y: 0 } };
  }

  protected pressKey(event: KeyboardEvent, handle: CropHandle): void {
    const [way, zoom] = [keyWays[event.key], keyZooms[event.key]];
    if (!way && !zoom) return;
    event.preventDefault();
    event.stopPropagation();
    if (way) this.cropper().drag(handle, this.toFrame(way));
    this.cropper().endDrag();
    if (zoom) this.cropper().zoom(zoom);
  }

  private followHands(): () => void {
    let pinchStart: Point | undefined;
    return followGestures(this.element, {
      pinchStart: (center) => {
        this.held = undefined;
        pinchStart = this.cropperEnabled() ? this.toFramePoint(center) : undefined;
        this.showAtOnce(() => this.cropper().startPinch());
      },
      pinch: ({ scale, center }) => {
        if (!pinchStart) return;
        const start = pinchStart;
        this.showAtOnce(() => this.cropper().pinch(scale, start, this.toFramePoint(center)));
      },
      pan: (way) => this.drag(way),
      panEnd: () => this.letGo(),
      wheel: (deltaY) => this.showAtOnce(() => this.cropper().zoom(wheelZoomFactor(deltaY))),
    });
  }

  private drag({ x, y }: Point): void {
    if (!this.held) return;
    const { handle } = this.held;
    const way = { x: this.held.way.x + x, y: this.held.way.y + y };
    this.held = { handle, way };
    this.showAtOnce(() => this.cropper().drag(handle, this.toFrame(way)));
  }

  private letGo(): void {
    if (!this.held) return;
    this.held = undefined;
    this.cropper().endDrag();
  }

  /** Draws in the same frame, not in the one after it. */
  private showAtOnce(change: () => void): void {
    change();
    this.changeDetectorRef.detectChanges();
  }

  private toFrame({ x, y }: Point): Point {
    return { x: x / this.scale(), y: y / this.scale() };
  }

  private toFramePoint({ x, y }: Point): Point {
    const { left, top, width, height } = this.element.getBoundingClientRect();
    return this.toFrame({ x: x - left - width / 2, y: y - top - height / 2 });
  }
}
