import type { ImageResourceData } from '@/core/resource-kinds';
import { unreachable } from '@/core/util/assertions';
import { blobToDataUrl } from '@/core/util/blobs';
import type { ImageFilter } from '@/model/project/image-filter';

const SVG_NAMESPACE = 'http://www.w3.org/2000/svg';

const SAME_COLORS = [
  [1, 0, 0, 0, 0],
  [0, 1, 0, 0, 0],
  [0, 0, 1, 0, 0],
];

/** One for each filter, to be applied in this order; a canvas takes them too. */
export function filtersToSvgElements(filters: readonly ImageFilter[]): SVGFEColorMatrixElement[] {
  return filters.map((filter) => {
    const values = colorMatrixOf(filter).flat().join(' ');
    return newSvgElement('feColorMatrix', { type: 'matrix', values });
  });
}

/** Photos are kept as they were taken: their filters are applied to each picture that is shown. */
export async function applyImageFilters(
  thumbnail: ImageResourceData,
  filters: readonly ImageFilter[],
): Promise<ImageResourceData> {
  if (filters.length === 0) return thumbnail;
  const href = await toDataUrl(thumbnail.imageRes);
  const { width, height } = thumbnail.thumbnailDimensions;
  const size = { width: String(width), height: String(height) };
  const filter = newSvgElement('filter', { id: 'filter', 'color-interpolation-filters': 'sRGB' });
  filter.append(...filtersToSvgElements(filters));
  const picture = newSvgElement('svg', size);
  picture.append(filter, newSvgElement('image', { style: 'filter: url(#filter)', href, ...size }));
  const text = new XMLSerializer().serializeToString(picture);
  const imageRes = `data:image/svg+xml;charset=utf-8,${encodeURIComponent(text)}`;
  return { ...thumbnail, imageRes };
}

/** Rows of red, green, blue and alpha; each ends with what is added. */
function colorMatrixOf(filter: ImageFilter): readonly (readonly number[])[] {
  switch (filter.type) {
    case 'ColorMatrix':
      return [...[0, 1, 2].map((row) => withoutAlpha(filter.matrix[row])), [0, 0, 0, 1, 0]];
    case 'Opacity':
      return [...SAME_COLORS, [0, 0, 0, filter.opacity, 0]];
    default:
      return unreachable(filter);
  }
}

function withoutAlpha([red = 0, green = 0, blue = 0, offset = 0]: readonly number[] = []) {
  return [red, green, blue, 0, offset];
}

/** A picture inside an SVG image may not point to another file. */
async function toDataUrl(address: string): Promise<string> {
  if (address.startsWith('data:')) return address;
  const answer = await fetch(address);
  if (!answer.ok) {
    throw new Error(`failed to load image for filter ${answer.status} ${answer.statusText}`);
  }
  const dataUrl = await blobToDataUrl(await answer.blob());
  // Photos from the cloud come without their kind.
  return dataUrl.replace(/^data:binary\/octet-stream/, 'data:image/jpeg');
}

function newSvgElement<Name extends keyof SVGElementTagNameMap>(
  name: Name,
  attributes: Readonly<Record<string, string>>,
): SVGElementTagNameMap[Name] {
  const element = document.createElementNS(SVG_NAMESPACE, name);
  for (const [attribute, value] of Object.entries(attributes)) {
    element.setAttribute(attribute, value);
  }
  return element;
}
