import { DestroyRef, Directive, ElementRef, Output, inject, input, output } from '@angular/core';
import { throttleToAnimationFrame } from '@/core/async/animation-frame';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import type { DndDragEvent, DndEndEvent, DndStartEvent } from './dnd-event';
import { DndRegistry } from './dnd-registry';
import type { DndSessionOptions } from './dnd-session';
import { EdgeScrolling, type EdgeScrollingProps } from './edge-scrolling';
import { Html5DndSession } from './html5-dnd-session';
import { LastingOutput } from './lasting-output';
import { TouchDndSession } from './touch-dnd-session';
import { type TouchStartStrategy, UsualDndConfig } from './touch-start';

const usualDndConfig = new UsualDndConfig();

/** Makes its element draggable. A `dndStart` handler fills the payload and the preview. */
@Directive({ selector: '[lvDrag]', host: { '[style.-webkit-touch-callout]': '"none"' } })
export class DragDirective {
  private readonly element = inject<ElementRef<HTMLElement>>(ElementRef).nativeElement;
  private readonly registry = inject(DndRegistry);
  private readonly listening = new AbortController();

  /** Scrolls while something is dragged near its upper or lower edge. */
  readonly scrollContainer = input<HTMLElement>();
  /** When a touch becomes a drag, if that is not as usual. */
  readonly dndConfig = input<TouchStartStrategy>();
  readonly edgeScrollingProps = input<Partial<EdgeScrollingProps>>();
  readonly dndStart = output<DndStartEvent>();
  /** Also heard when the dragged element has left the page, as tiles of long lists do. */
  @Output() readonly dndEnd = new LastingOutput<DndEndEvent>();

  constructor() {
    this.listenToMouse(dragsByLongPress(inject(PlatformInformationService)));
    this.listenToTouch();
    inject(DestroyRef).onDestroy(() => this.listening.abort());
  }

  private listenToMouse(onlyByMouse: boolean): void {
    const { signal } = this.listening;
    this.element.draggable = !onlyByMouse;
    this.element.addEventListener('dragstart', (event) => this.startByMouse(event), { signal });
    if (!onlyByMouse) return;
    const prepare = ({ pointerType }: PointerEvent): void => {
      this.element.draggable = pointerType === 'mouse';
    };
    this.element.addEventListener('pointerdown', prepare, { signal });
  }

  /** Not passive, so that the browser asks before it scrolls with a finger that drags. */
  private listenToTouch(): void {
    const start = (event: TouchEvent): void => this.startByTouch(event);
    const onTouchStart = (event: TouchEvent): void =>
      (this.dndConfig() ?? usualDndConfig).onTouchStart(event.target ?? this.element, event, start);
    this.element.addEventListener('touchstart', onTouchStart, {
      passive: false,
      signal: this.listening.signal,
    });
  }

  private startByMouse(event: DragEvent): void {
    if (this.registry.isDragging()) return;
    const session = new Html5DndSession(this.sessionOptions(event));
    this.registry.startDnd(session);
    session.handleDragStart(event);
  }

  private startByTouch(event: TouchEvent): void {
    if (this.registry.isDragging()) return;
    const session = new TouchDndSession(this.sessionOptions(event));
    this.registry.startDnd(session);
    session.handleTouchStart(event);
  }

  private sessionOptions(event: Event): DndSessionOptions {
    const scrollTarget = this.scrollContainer();
    const edgeScrolling = new EdgeScrolling({ scrollTarget, ...this.edgeScrollingProps() });
    return {
      draggedTarget: this.element,
      eventTarget: event.target ?? this.element,
      zonesOf: (elements) => this.registry.zonesOf(elements),
      onStart: (start) => {
        this.dndStart.emit(start);
        if (!start.defaultPrevented) edgeScrolling.start();
      },
      onDrag: throttleToAnimationFrame<[DndDragEvent]>((drag, frameTime) =>
        edgeScrolling.handleEdgeAutoscroll(drag.clientY, frameTime),
      ),
      onEnd: this.dndEnd.toPresentListeners(),
      onDone: () => {
        edgeScrolling.stop();
        this.registry.stopDnd();
      },
    };
  }
}

/** Where a finger that rests on a draggable element starts a drag of the system's own. */
function dragsByLongPress(platform: PlatformInformationService): boolean {
  const isApple = navigator.userAgent.includes('Mac OS');
  return platform.isMobileNative() || (isApple && navigator.maxTouchPoints > 0);
}
