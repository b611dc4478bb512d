import type { KonvaEventObject } from 'konva/lib/Node';

export type PointerEvent = KonvaEventObject<MouseEvent | TouchEvent>;

/** Whether a node comes to what is selected already. */
export function keepsSelection({ ctrlKey, metaKey, shiftKey }: MouseEvent | TouchEvent): boolean {
  return ctrlKey || metaKey || shiftKey;
}
