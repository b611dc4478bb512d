import { throttleToAnimationFrame } from '@/core/async/animation-frame';
import type { DndData, DndDragEvent, DndEndEvent, DndEventType, DndStartEvent } from './dnd-event';
import type { DndPreview } from './dnd-preview';
import type { DndZone } from './dnd-registry';

export interface DndSessionOptions {
  readonly draggedTarget: HTMLElement;
  /** Where the drag began; the platform sends all later events of the drag there. */
  readonly eventTarget: EventTarget;
  /** The drop zones among the given elements. */
  readonly zonesOf: (elements: readonly EventTarget[]) => DndZone[];
  readonly onStart: (event: DndStartEvent) => void;
  readonly onDrag: (event: DndDragEvent) => void;
  readonly onEnd: (event: DndEndEvent) => void;
  /** Called once, when the session is over, also when it was refused at its start. */
  readonly onDone: () => void;
}

/** One drag, from its start to its end: its payload and its preview. */
export abstract class DndSession {
  private readonly dataMap = new Map<string, DndData>();
  private previewRef: DndPreview | undefined;

  /** Removes every listener of the session when it ends. */
  protected readonly listening = new AbortController();
  protected readonly movePreview = throttleToAnimationFrame<[x: number, y: number]>((x, y) =>
    this.previewRef?.move(x, y),
  );

  constructor(protected readonly options: DndSessionOptions) {}

  setData(data: DndData): void {
    this.dataMap.set(data.type, data);
  }

  getData<Data>(type: string): DndData<Data> | undefined {
    return this.dataMap.get(type) as DndData<Data> | undefined;
  }

  setPreviewRef(preview: DndPreview): void {
    this.previewRef = preview;
  }

  cleanup(): void {
    if (this.listening.signal.aborted) return;
    this.listening.abort();
    try {
      this.previewRef?.destroy();
    } finally {
      this.previewRef = undefined;
      this.dataMap.clear();
      this.options.onDone();
    }
  }

  protected initPreview(x: number, y: number): void {
    this.previewRef?.init();
    this.movePreview(x, y);
  }
}

/** What the events of both kinds of sessions share: the way to the session's payload. */
export abstract class SessionEvent<Type extends DndEventType> {
  constructor(
    readonly type: Type,
    private readonly session: DndSession,
  ) {}

  getData<Data>(type: string): DndData<Data> | undefined {
    return this.session.getData<Data>(type);
  }

  setData(data: DndData): void {
    this.session.setData(data);
  }

  setPreview(preview: DndPreview): void {
    this.session.setPreviewRef(preview);
  }
}
