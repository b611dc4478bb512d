import { Shapes, SquareDashed } from 'lucide';
import type { IconNode } from 'lucide';

/** Drawings that the icon set lacks, on its grid of 24 units. */

const path = (d: string): IconNode => [['path', { d }]];

const box = (x: number, y: number, width: number, height: number, rx = 1.5): IconNode => [
  ['rect', { x, y, width, height, rx }],
];

const SMALL_PLUS = path('M19 15.5v6M16 18.5h6');

/** A picture frame with the sides' ratio, as large as the grid allows. */
export function ratioFrame(width: number, height: number): IconNode {
  const unit = 18 / Math.max(width, height);
  const [w, h] = [width * unit, height * unit];
  return box(12 - w / 2, 12 - h / 2, w, h);
}

export const thin = (drawing: IconNode): IconNode =>
  drawing.map(([name, attributes]) => [name, { ...attributes, 'stroke-width': 1.25 }]);

export const ADD_CUSTOM_DESIGN: IconNode = [...Shapes.slice(0, 2), ...SMALL_PLUS];
export const ADD_PAGE_AFTER: IconNode = [...box(3, 4, 9, 16), ...path('M19 9v6M16 12h6')];
export const ADD_PAGE_BEFORE: IconNode = [...box(12, 4, 9, 16), ...path('M5 9v6M2 12h6')];
export const ADD_PLACEHOLDER: IconNode = [...SquareDashed, ...path('M12 9v6M9 12h6')];
export const ADD_TEXT: IconNode = [
  ...path('M3 6V5a1 1 0 0 1 1-1h12a1 1 0 0 1 1 1v1M10 4v15M7.5 19h5'),
  ...SMALL_PLUS,
];
export const BRING_BACKWARD: IconNode = path('m3 8 9-4 9 4-9 4zM12 15v6M9.5 18.5 12 21l2.5-2.5');
export const BRING_FORWARD: IconNode = path('m3 16 9-4 9 4-9 4zM12 9V3M9.5 5.5 12 3l2.5 2.5');
export const CHANGE_ORIENTATION: IconNode = [
  ...box(3, 3, 9, 14),
  ...path('M15.5 11h4A1.5 1.5 0 0 1 21 12.5v7a1.5 1.5 0 0 1-1.5 1.5h-11M16 3.5a5 5 0 0 1 4 4'),
];
export const CHECKED_BOX: IconNode = [
  [
    'path',
    {
      d: 'M5 2.1h14A2.9 2.9 0 0 1 21.9 5v14a2.9 2.9 0 0 1-2.9 2.9H5A2.9 2.9 0 0 1 2.1 19V5A2.9 2.9 0 0 1 5 2.1zm5.7 14.8 7.2-7.6-1.5-1.4-5.7 6.2-3.2-3.2-1.4 1.4z',
      fill: '#000',
      'fill-rule': 'evenodd',
      stroke: 'none',
    },
  ],
];
export const COLOR_WHEEL: IconNode = [
  ['circle', { cx: 12, cy: 12, r: 9 }],
  ['circle', { cx: 12, cy: 12, r: 3 }],
  ...path('M12 3v6M12 15v6M4.2 7.5l5.2 3M14.6 13.5l5.2 3M19.8 7.5l-5.2 3M9.4 13.5l-5.2 3'),
];
export const GRID_SMALL: IconNode = [
  ...box(3, 3, 18, 18, 2),
  ...path('M7.5 3v18M12 3v18M16.5 3v18M3 7.5h18M3 12h18M3 16.5h18'),
];
export const ONE_COLUMN: IconNode = [...box(3, 4, 18, 6.5), ...box(3, 13.5, 18, 6.5)];
export const OVERLAPPING_CIRCLES: IconNode = [
  ['circle', { cx: 12, cy: 8.5, r: 5.5 }],
  ['circle', { cx: 8, cy: 15, r: 5.5 }],
  ['circle', { cx: 16, cy: 15, r: 5.5 }],
];
export const PHOTO_WITH_MAGNIFIER: IconNode = [
  ...path('M11 21H5a2 2 0 0 1-2-2V5a2 2 0 0 1 2-2h14a2 2 0 0 1 2 2v6'),
  ...path('m3 16 4.1-4.1a2 2 0 0 1 2.8 0l1.1 1.1M21.5 21.5 19.4 19.4'),
  ['circle', { cx: 8.5, cy: 7.5, r: 1.25 }],
  ['circle', { cx: 17, cy: 17, r: 3.4 }],
];
export const RAISED_PRINT: IconNode = [
  ...box(3, 3, 18, 18, 2),
  ...path('M12 7c.6 3 2 4.4 5 5-3 .6-4.4 2-5 5-.6-3-2-4.4-5-5 3-.6 4.4-2 5-5z'),
];
export const REMOVE_PAGE: IconNode = [...box(3, 4, 9, 16), ...path('M16 12h6')];
export const TWO_COLUMNS: IconNode = [
  ...box(3, 3, 7.5, 7.5),
  ...box(13.5, 3, 7.5, 7.5),
  ...box(3, 13.5, 7.5, 7.5),
  ...box(13.5, 13.5, 7.5, 7.5),
];
