import type { DndPreview } from './dnd-preview';

/** A payload by its kind. The receiver may know the rest itself, then there is no data. */
export interface DndData<Data = unknown> {
  readonly type: string;
  readonly data?: Data;
}

/** Photos dragged from a gallery; their receiver reads the gallery's selection. */
export const ADD_IMAGE = 'addImage';

export type DndEffect = DataTransfer['dropEffect'];

interface DndEventOf<Type extends string> {
  readonly type: Type;
  /** The platform's event behind it. */
  readonly originalEvent: Event;
  /** The dragged element; with a mouse, the zone in events of a zone. */
  readonly target: EventTarget | null;
  readonly clientX: number;
  readonly clientY: number;
  readonly cancelable: boolean;
  readonly defaultPrevented: boolean;
  readonly dropEffect: DndEffect;
  /** The finger that drags. */
  readonly relevantTouch?: Touch;
  /** Refuses the drag at its start, accepts it in a zone. */
  preventDefault(): void;
}

interface CarriesData {
  getData<Data>(type: string): DndData<Data> | undefined;
}

interface ChoosesEffect {
  setDropEffect(effect: DndEffect): void;
}

export interface DndStartEvent extends DndEventOf<'dndstart'> {
  setData(data: DndData): void;
  setPreview(preview: DndPreview): void;
}

export type DndDragEvent = DndEventOf<'dnddrag'> & CarriesData;
export type DndEndEvent = DndEventOf<'dndend'> & CarriesData;
export type DndEnterEvent = DndEventOf<'dndenter'> & CarriesData & ChoosesEffect;
export type DndOverEvent = DndEventOf<'dndover'> & CarriesData & ChoosesEffect;
export type DndLeaveEvent = DndEventOf<'dndleave'> & CarriesData;
export type DndDropEvent = DndEventOf<'dnddrop'> & CarriesData;

export type DndEvent =
  | DndStartEvent
  | DndDragEvent
  | DndEndEvent
  | DndEnterEvent
  | DndOverEvent
  | DndLeaveEvent
  | DndDropEvent;

export type DndEventType = DndEvent['type'];

/** @public */
export function isDndOver(event: DndEvent): event is DndOverEvent {
  return event.type === 'dndover';
}

/** @public */
export function isDndDrop(event: DndEvent): event is DndDropEvent {
  return event.type === 'dnddrop';
}
