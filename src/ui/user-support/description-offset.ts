import { offset, shift, size } from '@floating-ui/dom';

/** Lets the arrow of a description end at the middle of the element, whatever side it stands on. */
export const besideReference = offset(({ placement, rects: { reference } }) => {
  switch (placement) {
    case 'top-start':
    case 'bottom-start':
      return { crossAxis: reference.width / 2 };
    case 'right-start':
      return { crossAxis: reference.height / 2 };
    case 'right-end':
      return { crossAxis: -reference.height / 2 };
    case 'left-start':
      return { mainAxis: reference.height / 2 };
    default:
      return 0;
  }
});

/** Where there is no room beside the element, a card covers it rather than leave the window. */
export const keptInWindow = (padding: number) => shift({ crossAxis: true, padding });

const NARROWEST = 180;

/** A text beside an element wraps rather than leave the window. */
export const insideWindow = size({
  padding: 8,
  apply: ({ availableWidth, elements }) => {
    elements.floating.style.maxWidth = `${Math.max(availableWidth, NARROWEST)}px`;
  },
});
