import type { KonvaEventObject } from 'konva/lib/Node';

export type PointerEvent = KonvaEventObject<MouseEvent | TouchEvent>;
