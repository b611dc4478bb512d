import type { CropHandle } from './crop-window';

export interface HandleControl extends CropHandle {
  /** The end of its text key. */
  readonly name: string;
  /** How far it is turned from the first of its kind. */
  readonly angle: number;
  readonly cursor: string;
}

export const WHOLE_WINDOW: CropHandle = { x: 0, y: 0 };

export const CORNERS: readonly HandleControl[] = [
  { x: -1, y: -1, name: 'TOP_LEFT', angle: 0, cursor: 'nwse-resize' },
  { x: 1, y: -1, name: 'TOP_RIGHT', angle: 90, cursor: 'nesw-resize' },
  { x: 1, y: 1, name: 'BOTTOM_RIGHT', angle: 180, cursor: 'nwse-resize' },
  { x: -1, y: 1, name: 'BOTTOM_LEFT', angle: 270, cursor: 'nesw-resize' },
];

export const SIDES: readonly HandleControl[] = [
  { x: -1, y: 0, name: 'LEFT', angle: 0, cursor: 'ew-resize' },
  { x: 0, y: -1, name: 'TOP', angle: 90, cursor: 'ns-resize' },
  { x: 1, y: 0, name: 'RIGHT', angle: 180, cursor: 'ew-resize' },
  { x: 0, y: 1, name: 'BOTTOM', angle: 270, cursor: 'ns-resize' },
];
