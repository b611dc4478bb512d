import { repeatEachFrame } from '@/core/async/animation-frame';
import type { DndEffect, DndEventType } from './dnd-event';
import type { DndZone } from './dnd-registry';
import { DndSession, type DndSessionOptions, SessionEvent } from './dnd-session';
import { keepPageStill } from './still-page';
import { findTouchById } from './touch';

/** A drag by finger. It finds the drop zones beneath the finger by itself. */
export class TouchDndSession extends DndSession {
  private touch: Touch | undefined;
  private currentDropTarget: DndZone | undefined;
  private currentDropOperation: DndEffect = 'none';
  private previousOverZones: readonly DndZone[] = [];
  private stopRepeating: (() => void) | undefined;

  constructor(options: DndSessionOptions) {
    super(options);
    const { eventTarget } = options;
    const { signal } = this.listening;
    const listen = (type: string, react: (event: TouchEvent, touch: Touch) => void): void =>
      eventTarget.addEventListener(type, (event) => this.track(event as TouchEvent, react), {
        passive: false,
        signal,
      });
    listen('touchmove', (event, touch) => this.follow(event, touch));
    listen('touchend', (event) => this.drop(event));
    listen('touchcancel', (event) => this.cancel(event));
    this.keepBrowserOut(['contextmenu', 'dragstart']);
    document.addEventListener('keydown', (event) => this.cancelByKey(event), {
      capture: true,
      signal,
    });
    document.addEventListener('touchstart', (event) => this.cancelWithoutFinger(event), {
      capture: true,
      passive: true,
      signal,
    });
    signal.addEventListener('abort', keepPageStill());
    signal.addEventListener('abort', () => this.stopRepeating?.());
  }

  handleTouchStart(event: TouchEvent): void {
    this.touch = event.changedTouches[0];
    if (!this.touch) {
      this.cleanup();
      return;
    }
    const start = this.eventOf('dndstart', event);
    this.options.onStart(start);
    if (start.defaultPrevented) this.cleanup();
    else this.initPreview(this.touch.clientX, this.touch.clientY);
  }

  /** To some browsers the same long press means a menu or a drag of their own. */
  private keepBrowserOut(types: readonly string[]): void {
    const { signal } = this.listening;
    for (const type of types) {
      document.addEventListener(type, (event) => event.preventDefault(), { capture: true, signal });
    }
  }

  /** The page neither scrolls nor zooms meanwhile, and no tap follows the release. */
  private track(event: TouchEvent, react: (event: TouchEvent, touch: Touch) => void): void {
    event.stopPropagation();
    if (event.cancelable) event.preventDefault();
    const touch = this.touch && findTouchById(event, this.touch.identifier);
    if (!touch) return;
    this.touch = touch;
    react(event, touch);
  }

  /** A finger that rests sends nothing, though the list may scroll on beneath it. */
  private follow(event: TouchEvent, touch: Touch): void {
    this.stopRepeating?.();
    this.stopRepeating = repeatEachFrame(() => this.move(event, touch));
    this.move(event, touch);
  }

  private move(event: TouchEvent, { clientX, clientY }: Touch): void {
    this.options.onDrag(this.eventOf('dnddrag', event));
    this.movePreview(clientX, clientY);
    const overZones = this.options.zonesOf(document.elementsFromPoint(clientX, clientY));
    this.enter(event, overZones);
    this.stayOver(event, overZones);
    this.previousOverZones = overZones;
  }

  private enter(event: TouchEvent, overZones: readonly DndZone[]): void {
    const enter = this.eventOf('dndenter', event, 'copy');
    const entered = overZones
      .filter((zone) => !this.previousOverZones.includes(zone))
      .find((zone) => {
        zone.onDndEnter(enter);
        return enter.defaultPrevented;
      });
    const isTargetLeft = this.currentDropTarget && !overZones.includes(this.currentDropTarget);
    if (entered) this.changeTarget(event, entered, enter.dropEffect);
    else if (isTargetLeft) this.changeTarget(event, undefined, 'none');
  }

  /** The topmost zone that accepts becomes the target; if none does, the target stays. */
  private stayOver(event: TouchEvent, overZones: readonly DndZone[]): void {
    const over = this.eventOf('dndover', event, 'copy');
    const accepting = overZones.find((zone) => {
      zone.onDndOver(over);
      return over.defaultPrevented;
    });
    if (accepting) this.changeTarget(event, accepting, over.dropEffect);
  }

  private changeTarget(event: Event, target: DndZone | undefined, operation: DndEffect): void {
    const left = this.presentDropTarget();
    this.currentDropTarget = target;
    this.currentDropOperation = operation;
    if (left && left !== target) left.onDndLeave(this.eventOf('dndleave', event));
  }

  /** The zone may have left the page while the finger rested on it. */
  private presentDropTarget(): DndZone | undefined {
    const target = this.currentDropTarget;
    return target && this.options.zonesOf([target.element]).find((zone) => zone === target);
  }

  private drop(event: TouchEvent): void {
    const target = this.presentDropTarget();
    if (!target || this.currentDropOperation === 'none') {
      this.cancel(event);
      return;
    }
    const drop = this.eventOf('dnddrop', event, this.currentDropOperation);
    target.onDndDrop(drop);
    this.end(event, drop.defaultPrevented ? this.currentDropOperation : 'none');
  }

  private cancel(event: Event): void {
    this.changeTarget(event, undefined, 'none');
    this.end(event, 'none');
  }

  private cancelByKey(event: KeyboardEvent): void {
    if (event.key !== 'Escape' || !this.touch) return;
    event.preventDefault();
    event.stopImmediatePropagation();
    this.cancel(event);
  }

  /** A finger that the system has taken for a gesture of its own may never say that it left. */
  private cancelWithoutFinger(event: TouchEvent): void {
    const isThere = [...event.touches].some(
      ({ identifier }) => identifier === this.touch?.identifier,
    );
    if (!isThere) this.cancel(event);
  }

  private end(event: Event, operation: DndEffect): void {
    this.options.onEnd(this.eventOf('dndend', event, operation));
    this.cleanup();
  }

  private eventOf<Type extends DndEventType>(type: Type, event: Event, effect?: DndEffect) {
    return new TouchDndEvent(type, this, event, this.options.draggedTarget, this.touch, effect);
  }
}

const FINAL_EVENTS: readonly DndEventType[] = ['dndend', 'dndleave'];

class TouchDndEvent<Type extends DndEventType> extends SessionEvent<Type> {
  readonly clientX: number;
  readonly clientY: number;
  readonly cancelable: boolean;
  defaultPrevented = false;

  constructor(
    type: Type,
    session: DndSession,
    readonly originalEvent: Event,
    readonly target: EventTarget,
    readonly relevantTouch: Touch | undefined,
    public dropEffect: DndEffect = 'none',
  ) {
    super(type, session);
    this.clientX = relevantTouch?.clientX ?? 0;
    this.clientY = relevantTouch?.clientY ?? 0;
    this.cancelable = !FINAL_EVENTS.includes(type);
  }

  preventDefault(): void {
    this.defaultPrevented ||= this.cancelable;
  }

  setDropEffect(effect: DndEffect): void {
    this.dropEffect = effect;
  }
}
