import { n } from '../svg.ts';

/** How something flat lies before the camera: turned on the table, then foreshortened by the view. */
export interface Pose {
  readonly x: number;
  readonly y: number;
  readonly turn: number;
  /** 1 is seen from above, smaller is seen from further down. */
  readonly tilt: number;
  readonly scale?: number;
}

export function lying({ x, y, turn, tilt, scale = 1 }: Pose): string {
  return `translate(${n(x)} ${n(y)}) scale(${scale} ${(scale * tilt).toFixed(3)}) rotate(${n(turn)})`;
}
