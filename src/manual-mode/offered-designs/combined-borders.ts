import {
  type Border,
  BorderType,
  type ComplexBorder,
  defaultSimpleBorder,
  noBorder,
} from '@/model/image-placement';

/** What a gallery marks as the border of several photos. Colours and widths may differ. */
export function combinedBorder(borders: readonly Border[]): Border | undefined {
  const [first] = borders;
  if (!first || borders.every(({ type }) => type === BorderType.NONE)) return first;
  if (borders.some(isDesigned)) return isSameFor(borders, designOf) ? first : undefined;
  return {
    type: BorderType.SIMPLE,
    color: isSameFor(borders, ({ color }) => color) ? first.color : defaultSimpleBorder.color,
    width: isSameFor(borders, ({ width }) => width) ? first.width : defaultSimpleBorder.width,
  };
}

/** What all of the borders say. Where they differ, the photos that get it keep what they have. */
export function commonBorder(borders: readonly Border[]): Border {
  const [first] = borders;
  if (!first || !isSameFor(borders, designOf)) return noBorder;
  return {
    ...first,
    color: isSameFor(borders, ({ color }) => color) ? first.color : '',
    width: isSameFor(borders, ({ width }) => width) ? first.width : 0,
  };
}

function isDesigned(border: Border): border is ComplexBorder {
  return border.type === BorderType.COMPLEX;
}

/** A kind of plain border, or one of the designs. */
function designOf(border: Border): string {
  return isDesigned(border) ? border.borderBundleId : border.type;
}

function isSameFor(borders: readonly Border[], read: (border: Border) => string | number): boolean {
  return new Set(borders.map(read)).size === 1;
}
