import {
  type Border,
  BorderType,
  type ComplexBorder,
  defaultSimpleBorder,
} from '@/model/image-placement';

/** What a gallery marks as the border of several photos. Colours and widths may differ. */
export function combinedBorder(borders: readonly Border[]): Border | undefined {
  const border = commonBorder(borders);
  if (border?.type !== BorderType.SIMPLE) return border;
  const { color, width } = defaultSimpleBorder;
  return { ...border, color: border.color || color, width: border.width || width };
}

/**
 * The same for photos that get it: they keep their colours and widths where those differ here. One
 * of the plain borders stands for photos without any.
 */
export function commonBorder(borders: readonly Border[]): Border | undefined {
  const plain = borders.filter(({ type }) => type === BorderType.SIMPLE);
  const alike = plain.length > 0 && !borders.some(isDesigned) ? plain : borders;
  const [first] = alike;
  if (!first || !isSameFor(alike, designOf)) return undefined;
  return {
    ...first,
    color: isSameFor(alike, ({ color }) => color) ? first.color : '',
    width: isSameFor(alike, ({ width }) => width) ? first.width : 0,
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
