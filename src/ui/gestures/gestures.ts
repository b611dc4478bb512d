import { AnimationFrameExecutor } from '@/core/async/animation-frame';
import { clamp, distance, type Point } from '@/core/geometry/geometry';

interface Pinch {
  /** The distance between the fingers, compared with the beginning. */
  readonly scale: number;
  /** The same, compared with the last report. */
  readonly factor: number;
  /** The middle between the fingers. */
  readonly center: Point;
}

/** What an element wants to hear of. Points are those of the viewport, work comes once a frame. */
export interface Gestures {
  /** Two fingers lie on the element; what one of them has been dragging must let go. */
  pinchStart?(center: Point): void;
  pinch?(pinch: Pinch): void;
  pinchEnd?(): void;
  /** One finger or the mouse has gone on by so much. */
  pan?(way: Point): void;
  /** That finger is lifted, or no longer alone. */
  panEnd?(): void;
  /** Turned down or pinched together it is above 0. */
  wheel?(deltaY: number, pointer: Point): void;
}

/** Follows fingers, mouse and wheel on the element until the answered function is called. */
export function followGestures(element: HTMLElement, gestures: Gestures): () => void {
  const listening = new AbortController();
  const { signal } = listening;
  if (gestures.pan ?? gestures.pinch) followFingers(element, gestures, signal);
  if (gestures.pinch) keepPinchToItself(element, signal);
  if (gestures.wheel) followWheel(element, gestures.wheel.bind(gestures), signal);
  return () => listening.abort();
}

function followFingers(element: HTMLElement, gestures: Gestures, signal: AbortSignal): void {
  const fingers = new Fingers(gestures, signal);
  const options = { capture: true, signal };
  element.addEventListener('pointerdown', (event) => fingers.add(event), options);
  addEventListener('pointermove', (event) => fingers.move(event), options);
  addEventListener('pointerup', (event) => fingers.remove(event), options);
  addEventListener('pointercancel', (event) => fingers.remove(event), options);
  // Else the browser would scroll or zoom the page and tell no more of the fingers.
  const { touchAction } = element.style;
  element.style.touchAction = 'none';
  signal.addEventListener('abort', () => (element.style.touchAction = touchAction));
  // A mouse that pans on beside the element would mark the texts there.
  if (gestures.pan) {
    element.addEventListener('selectstart', (event) => event.preventDefault(), options);
  }
}

/** A canvas library in the element would take the second finger for another drag. */
function keepPinchToItself(element: HTMLElement, signal: AbortSignal): void {
  const keep = (event: TouchEvent): void => {
    if (event.touches.length > 1) event.stopPropagation();
  };
  for (const type of ['touchstart', 'touchmove'] as const) {
    element.addEventListener(type, keep, { capture: true, passive: true, signal });
  }
}

/** The fingers on one element, or the mouse with its button pressed. */
class Fingers {
  private readonly frame = new AnimationFrameExecutor();
  private readonly points = new Map<number, Point>();
  private start: Grip | undefined;
  private last: Grip | undefined;

  constructor(
    private readonly gestures: Gestures,
    private readonly signal: AbortSignal,
  ) {}

  add({ pointerId, button, clientX: x, clientY: y }: PointerEvent): void {
    if (button === 0) this.change(() => this.points.set(pointerId, { x, y }));
  }

  remove({ pointerId }: PointerEvent): void {
    if (this.points.has(pointerId)) this.change(() => this.points.delete(pointerId));
  }

  move({ pointerId, clientX: x, clientY: y }: PointerEvent): void {
    if (!this.points.has(pointerId)) return;
    this.points.set(pointerId, { x, y });
    this.frame.execute(() => this.report());
  }

  /** With every finger that comes or goes the gesture begins anew, so that nothing jumps. */
  private change(addOrRemove: () => void): void {
    this.report();
    if (this.start?.span) this.gestures.pinchEnd?.();
    else if (this.start) this.gestures.panEnd?.();
    addOrRemove();
    this.start = this.last = gripOf([...this.points.values()]);
    if (this.start?.span) this.gestures.pinchStart?.(this.start.center);
  }

  private report(): void {
    const { start, last } = this;
    const grip = gripOf([...this.points.values()]);
    if (!start || !last || !grip || this.signal.aborted) return;
    const way = { x: grip.center.x - last.center.x, y: grip.center.y - last.center.y };
    const { span, center } = grip;
    if (way.x === 0 && way.y === 0 && span === last.span) return;
    this.last = grip;
    if (span === 0) this.gestures.pan?.(way);
    else this.gestures.pinch?.({ scale: span / start.span, factor: span / last.span, center });
  }
}

interface Grip {
  readonly center: Point;
  /** The distance between the first two fingers, 0 with one. */
  readonly span: number;
}

function gripOf([first, second = first]: readonly Point[]): Grip | undefined {
  if (!first || !second) return undefined;
  const center = { x: (first.x + second.x) / 2, y: (first.y + second.y) / 2 };
  return { center, span: first === second ? 0 : Math.max(distance(first, second), 1) };
}

function followWheel(
  element: HTMLElement,
  turn: NonNullable<Gestures['wheel']>,
  signal: AbortSignal,
): void {
  const frame = new AnimationFrameExecutor();
  let turned = 0;
  const collect = (event: WheelEvent): void => {
    event.preventDefault();
    event.stopPropagation();
    turned += paceOf(event);
    frame.execute(() => {
      if (!signal.aborted) turn(turned, { x: event.clientX, y: event.clientY });
      turned = 0;
    });
  };
  element.addEventListener('wheel', collect, { passive: false, signal });
}

/** A pinch on a trackpad arrives as a wheel with the ctrl key that hardly turns. */
function paceOf({ deltaY, ctrlKey }: WheelEvent): number {
  return ctrlKey ? 10 * clamp(deltaY, -10, 10) : deltaY;
}
