/** How densely photo tiles lie: their style class and size in pixels. */
export const gridSizeEnum = {
  BIG: { class: 'grid-size-big', size: 150 },
  MIDDLE: { class: 'grid-size-middle', size: 200 },
  SMALL: { class: 'grid-size-small', size: 350 },
} as const;
