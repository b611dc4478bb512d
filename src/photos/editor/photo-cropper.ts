import { computed, signal, type WritableSignal } from '@angular/core';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import { type Point, type Size, wrapToRange, type XywhRect } from '@/core/geometry/geometry';
import {
  IDENTITY_MATRIX,
  matrixRotation,
  multiplyMatrices,
  rotationMatrix,
} from '@/core/geometry/matrix';
import { boundsOf } from '@/core/geometry/polygon';
import { Degree } from '@/core/geometry/units';
import { ImagePlacement } from '@/model/image-placement';
import {
  AspectRatioMode,
  type CropOption,
  detectCropOption,
  FIXED_ASPECT_RATIO,
  nearestCropOption,
  OPTIONS,
  ORIGINAL_CROP,
} from './crop-option';
import { type CropHandle, dragCropWindow } from './crop-window';
import { TransformationEditor } from './transformation-editor';

/** So little that every photo ends where it just covers the frame. */
const FAR_OUT = 2 ** -10;

export interface CropperOptions {
  /** The frame keeps its shape. */
  readonly isFixed: boolean;
  /** Turns belong to the frame of the placement and not to its matrix. */
  readonly useFrameRotation: boolean;
  /** The shapes that the frame may get; without any given it may get every one. */
  readonly cropOptions?: readonly CropOption[];
}

interface Crop {
  readonly editor: TransformationEditor;
  readonly ratio: AspectRatio;
}

/** The crop of one photo while it is edited. Lengths are those of `TransformationEditor`. */
export class PhotoCropper {
  private readonly crop: WritableSignal<Crop>;
  private readonly draggedWindow = signal<XywhRect | undefined>(undefined);
  private pinched: TransformationEditor | undefined;
  /** Whether it has changed bit by bit; what changes in one step may be shown as a movement. */
  readonly followsHand = signal(false);

  private readonly editor = computed(() => this.crop().editor);
  readonly matrix = computed(() => this.editor().matrix);
  readonly frame = computed(() => this.frameOf(this.crop().ratio));
  /** What will be left of the photo. Only while it is dragged it differs from the frame. */
  readonly window = computed((): XywhRect => {
    const { width, height } = this.frame();
    return this.draggedWindow() ?? { x: -width / 2, y: -height / 2, width, height };
  });
  private readonly photoBounds = computed(() => {
    const [x, y] = [this.photo.width / 2, this.photo.height / 2];
    const corners = [
      { x, y },
      { x: -x, y },
      { x, y: -y },
      { x: -x, y: -y },
    ];
    return boundsOf(corners.map((corner) => this.editor().transformPoint(corner)));
  });

  constructor(
    private readonly photo: Size,
    private readonly placement: ImagePlacement,
    private readonly options: CropperOptions,
  ) {
    const ratio = placement.frameAspectRatio;
    const editor = new TransformationEditor(placement.imageTransformation, photo);
    this.crop = signal({ editor: editor.correctTransformation(this.frameOf(ratio)), ratio });
    if (options.useFrameRotation) this.turn(placement.frameRotation, false);
  }

  /** The option that fits what is seen. */
  get selectedCrop(): CropOption {
    if (this.options.isFixed) return FIXED_ASPECT_RATIO;
    const { min, max } = this.photoBounds();
    const photo = { width: max.x - min.x, height: max.y - min.y };
    return detectCropOption(this.frame(), photo, this.options.cropOptions);
  }

  get imagePlacement(): ImagePlacement {
    const { editor, ratio } = this.crop();
    const { placement } = this;
    if (!this.options.useFrameRotation) {
      const imageTransformation = editor.matrix;
      return new ImagePlacement({ ...placement, imageTransformation, frameAspectRatio: ratio });
    }
    const frameRotation = this.frameRotationOf(editor);
    const back = Degree(-frameRotation);
    return new ImagePlacement({
      ...placement,
      imageTransformation: { ...editor.rotate(back, this.frame()).matrix, b: 0, c: 0 },
      frameAspectRatio: new AspectRatio(editor.turnedFrame(back, this.frame())),
      frameRotation,
    });
  }

  selectCrop({ mode, ratio }: CropOption): void {
    if (mode === AspectRatioMode.Original) this.showAll();
    if (ratio) this.setAspectRatio(ratio);
  }

  setAspectRatio(ratio: AspectRatio): void {
    this.update(this.editor().refit(this.frame(), this.frameOf(ratio)), ratio);
  }

  rotate(angle: Degree): void {
    this.turn(angle, this.options.isFixed);
  }

  mirrorHorizontally(): void {
    this.update(this.editor().mirrorHorizontally(this.frame()));
  }

  mirrorVertically(): void {
    this.update(this.editor().mirrorVertically(this.frame()));
  }

  zoom(factor: number): void {
    this.follow(this.editor().scale(factor, this.frame()));
  }

  /** The photo as it was taken, or as much of it as the frame can show. */
  reset(): void {
    const ratio = this.options.isFixed ? this.crop().ratio : this.untouchedRatio();
    const untouched = new TransformationEditor(IDENTITY_MATRIX, this.photo);
    this.update(untouched.correctTransformation(this.frameOf(ratio)), ratio);
  }

  startPinch(): void {
    this.pinched = this.editor();
    this.follow(this.pinched);
  }

  /** What lay between the fingers when they came stays between them. */
  pinch(factor: number, start: Point, center: Point): void {
    if (!this.pinched) return;
    const { scaleX, scaleY } = this.pinched.decompose();
    const dx = (center.x / factor - start.x) / scaleX;
    const dy = (center.y / factor - start.y) / scaleY;
    this.follow(this.pinched.scaleAndMove(factor, dx, dy, this.frame()));
  }

  /** The way counts from where the drag has begun. */
  drag(handle: CropHandle, way: Point): void {
    this.draggedWindow.set(dragCropWindow(this.frame(), handle, way, this.photoBounds()));
    this.followsHand.set(true);
  }

  /** The window becomes the new frame. */
  endDrag(): void {
    const window = this.draggedWindow();
    if (!window) return;
    const { x, y, width, height } = window;
    const ratio = new AspectRatio(window);
    const frame = this.frameOf(ratio);
    const { scaleX, scaleY } = this.editor().decompose();
    const [dx, dy] = [-(x + width / 2) / scaleX, -(y + height / 2) / scaleY];
    this.update(this.editor().scaleAndMove(frame.width / width, dx, dy, frame), ratio);
  }

  /** A mirrored photo can be read in two ways; the one nearer to what was given is meant. */
  private frameRotationOf({ matrix }: TransformationEditor): Degree {
    const { frameRotation } = this.placement;
    const asGiven = multiplyMatrices(rotationMatrix(Degree(-frameRotation)), matrix);
    const turn = 90 * Math.round(matrixRotation(asGiven) / 90);
    return turn === 0 ? frameRotation : Degree(wrapToRange(frameRotation + turn, -180, 180));
  }

  private untouchedRatio(): AspectRatio {
    const whole = new AspectRatio(this.photo);
    const { cropOptions = OPTIONS } = this.options;
    if (cropOptions.includes(ORIGINAL_CROP)) return whole;
    return nearestCropOption(whole.value, cropOptions)?.ratio ?? whole;
  }

  private showAll(): void {
    const { rotation } = this.editor().decompose();
    const toUpright = Degree(90 * Math.round(rotation / 90) - rotation);
    const upright = this.editor().rotate(toUpright, this.frame(), true);
    const frame = upright.turnedFrame(Degree(rotation + toUpright), this.photo);
    this.update(upright.scale(FAR_OUT, frame), new AspectRatio(frame));
  }

  private turn(angle: Degree, keepsFrame: boolean): void {
    const editor = this.editor().rotate(angle, this.frame(), keepsFrame);
    if (keepsFrame) this.update(editor);
    else this.update(editor, new AspectRatio(editor.turnedFrame(angle, this.frame())));
  }

  private follow(editor: TransformationEditor): void {
    this.update(editor);
    this.followsHand.set(true);
  }

  private update(editor: TransformationEditor, ratio = this.crop().ratio): void {
    this.crop.set({ editor, ratio });
    this.draggedWindow.set(undefined);
    this.followsHand.set(false);
  }

  private frameOf(ratio: AspectRatio): Size {
    return ratio.objectFitContain(this.photo);
  }
}
