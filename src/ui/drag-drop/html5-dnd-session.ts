import type { DndEffect, DndEventType } from './dnd-event';
import type { DndZone } from './dnd-registry';
import { DndSession, type DndSessionOptions, SessionEvent } from './dnd-session';

const transparentImage = new Image();
transparentImage.src =
  'data:image/gif;base64,R0lGODlhAQABAIAAAAAAAP///yH5BAEAAAAALAAAAAABAAEAAAIBRAA7';

interface Point {
  readonly x: number;
  readonly y: number;
}

/** A drag by mouse, driven by the drag events of the web view. */
export class Html5DndSession extends DndSession {
  /** Not every browser gives the events of the dragged element a position of their own. */
  private dndPosition: Point = { x: 0, y: 0 };

  constructor(options: DndSessionOptions) {
    super(options);
    this.listen(options.eventTarget, 'drag', (event) => this.drag(event));
    this.listen(options.eventTarget, 'dragend', (event) => this.end(event));
    this.listen(document, 'pointermove', () => this.endWithoutSource());
    this.listen(document, 'dragenter', (event) =>
      this.forZones(event, (zone) => zone.onDndEnter(this.zoneEvent('dndenter', event, zone))),
    );
    this.listen(document, 'dragover', (event) => {
      this.follow(event);
      this.forZones(event, (zone) => zone.onDndOver(this.zoneEvent('dndover', event, zone)));
    });
    this.listen(document, 'dragleave', (event) =>
      this.forZones(event, (zone) => zone.onDndLeave(this.zoneEvent('dndleave', event, zone))),
    );
    this.listen(document, 'drop', (event) =>
      this.forZones(event, (zone) => zone.onDndDrop(this.zoneEvent('dnddrop', event, zone))),
    );
  }

  handleDragStart(event: DragEvent): void {
    const { draggedTarget, onStart } = this.options;
    const start = new Html5DndEvent('dndstart', this, event, draggedTarget);
    onStart(start);
    if (start.defaultPrevented) {
      this.cleanup();
      return;
    }
    // Safari drops only what carries data.
    event.dataTransfer?.setData('text/plain', '');
    event.dataTransfer?.setDragImage(transparentImage, 0, 0);
    this.initPreview(event.clientX, event.clientY);
  }

  private listen(target: EventTarget, type: string, react: (event: DragEvent) => void): void {
    const { signal } = this.listening;
    target.addEventListener(type, react as EventListener, { capture: true, signal });
  }

  private follow(event: DragEvent): void {
    this.dndPosition = { x: event.clientX, y: event.clientY };
    this.movePreview(event.clientX, event.clientY);
  }

  private drag(event: DragEvent): void {
    const { x, y } = this.dndPosition;
    if (x <= 0 && y <= 0) return;
    const { draggedTarget, onDrag } = this.options;
    onDrag(new Html5DndEvent('dnddrag', this, event, draggedTarget, this.dndPosition));
  }

  private end(event: DragEvent): void {
    const { draggedTarget, onEnd } = this.options;
    onEnd(new Html5DndEvent('dndend', this, event, draggedTarget));
    this.cleanup();
  }

  /**
   * An element that left the page, such as a tile that scrolled out of a long list, never hears of
   * the end. Pointers move again only when the drag is over.
   */
  private endWithoutSource(): void {
    if (!(this.options.eventTarget as Node).isConnected) this.end(new DragEvent('dragend'));
  }

  private forZones(event: DragEvent, tell: (zone: DndZone) => void): void {
    this.options.zonesOf(event.composedPath()).forEach(tell);
  }

  private zoneEvent<Type extends DndEventType>(type: Type, event: DragEvent, zone: DndZone) {
    return new Html5DndEvent(type, this, event, zone.element);
  }
}

/** Accepting and refusing is left to the platform's own event. */
class Html5DndEvent<Type extends DndEventType> extends SessionEvent<Type> {
  readonly clientX: number;
  readonly clientY: number;

  constructor(
    type: Type,
    session: DndSession,
    readonly originalEvent: DragEvent,
    readonly target: EventTarget,
    position: Point = { x: originalEvent.clientX, y: originalEvent.clientY },
  ) {
    super(type, session);
    this.clientX = position.x;
    this.clientY = position.y;
  }

  get cancelable(): boolean {
    return this.originalEvent.cancelable;
  }

  get defaultPrevented(): boolean {
    return this.originalEvent.defaultPrevented;
  }

  get dropEffect(): DndEffect {
    return this.originalEvent.dataTransfer?.dropEffect ?? 'none';
  }

  preventDefault(): void {
    this.originalEvent.preventDefault();
  }

  setDropEffect(effect: DndEffect): void {
    if (this.originalEvent.dataTransfer) this.originalEvent.dataTransfer.dropEffect = effect;
  }
}
