import { loadImageElement } from '@/core/dom/images';
import type { Size } from '@/core/geometry/geometry';
import type { ColorMatrix } from '@/model/project/image-filter';
import type { PageBasedProjectModel, PageResource } from '@/model/project/stored-project';
import type { StoredResource } from '@/model/project/stored-resources';

type Layer = CanvasRenderingContext2D;
type Picture = HTMLCanvasElement | HTMLImageElement | ImageBitmap;

/** What the shop gets of an order, and the designs that it has itself. */
export interface ReceivedOrder {
  readonly project: PageBasedProjectModel;
  /** Photos, texts and calendar grids, by the ids of their resources. */
  readonly pictures: ReadonlyMap<string, Picture>;
  /** SVGs by the ids of their bundles. The mask of a border is called `<bundle>-mask`. */
  readonly designs: Readonly<Record<string, string>>;
}

/**
 * Prints a page by what is stored of it alone. It shares no code with the designer, or it would
 * print the faults that it is there to find.
 */
export async function printedPage(
  order: ReceivedOrder,
  pageIndex: number,
  page: Size,
  pixelsPerMm: number,
): Promise<HTMLCanvasElement> {
  const { pages, pageResources, resources } = order.project;
  const paper = newLayer(page, pixelsPerMm);
  paper.fillStyle = 'white';
  paper.fillRect(-page.width / 2, -page.height / 2, page.width, page.height);
  for (const id of pages[pageIndex]?.resources ?? []) {
    const place = pageResources.find((each) => each.id === id);
    const resource = resources.find((each) => each.id === place?.resourceId);
    if (!place?.framePlacement || !resource) continue;
    const { centerX, centerY, ...frame } = place.framePlacement;
    const layer = newLayer(frame, pixelsPerMm);
    await printResource(layer, frame, { ...order, place, resource });
    paper.save();
    paper.translate(centerX - page.width / 2, centerY - page.height / 2);
    paper.rotate(toRadian(place.frameRotation));
    stretch(paper, layer.canvas, frame);
    paper.restore();
  }
  return paper.canvas;
}

interface Placed extends Pick<ReceivedOrder, 'pictures' | 'designs'> {
  readonly place: PageResource;
  readonly resource: StoredResource;
}

async function printResource(
  layer: Layer,
  frame: Size,
  { place, resource, pictures, designs }: Placed,
): Promise<void> {
  const picture = pictures.get(resource.id);
  layer.globalAlpha = opacityOf(place);
  switch (resource.type) {
    case 'colorPageBackgroundProjectResource':
      layer.fillStyle = resource.color;
      return layer.fillRect(-frame.width / 2, -frame.height / 2, frame.width, frame.height);
    case 'backgroundProjectResource':
      return showPart(layer, await svgPicture(designs[resource.bundleId]), frame, place);
    case 'clipartProjectResource':
      return stretch(
        layer,
        await svgPicture(designs[resource.bundleId], resource.customColors),
        frame,
      );
    case 'photoProjectResource':
      if (picture) await printPhoto(layer, filtered(picture, place), frame, { place, designs });
      return;
    default:
      if (picture) stretch(layer, picture, frame);
  }
}

async function printPhoto(
  layer: Layer,
  photo: Picture,
  { width, height }: Size,
  { place, designs }: Pick<Placed, 'place' | 'designs'>,
): Promise<void> {
  const border = place.imageStyle.borderStyle;
  const inset = border?.type === 'SIMPLE' ? border.width : 0;
  showPart(layer, photo, { width: width - 2 * inset, height: height - 2 * inset }, place);
  layer.globalAlpha = 1;
  if (border && inset > 0) {
    layer.strokeStyle = border.color;
    layer.lineWidth = inset;
    layer.strokeRect((inset - width) / 2, (inset - height) / 2, width - inset, height - inset);
  }
  if (border?.type === 'COMPLEX') {
    layer.globalCompositeOperation = 'destination-in';
    stretch(layer, await svgPicture(designs[`${border.bundleId}-mask`]), { width, height });
    layer.globalCompositeOperation = 'source-over';
    stretch(layer, await svgPicture(designs[border.bundleId ?? '']), { width, height });
  }
}

/** The picture covers its frame, and is then moved, turned and enlarged around its middle. */
function showPart(
  layer: Layer,
  picture: Picture,
  { width, height }: Size,
  { imageTransform: { offsetX, offsetY, rotation, scaleX, scaleY } }: PageResource,
): void {
  const scale = Math.max(width / picture.width, height / picture.height);
  layer.save();
  layer.beginPath();
  layer.rect(-width / 2, -height / 2, width, height);
  layer.clip();
  layer.scale(scale, scale);
  layer.translate((picture.width * offsetX) / 100, (picture.height * offsetY) / 100);
  layer.rotate(toRadian(rotation));
  layer.scale(scaleX, scaleY);
  stretch(layer, picture, picture);
  layer.restore();
}

function stretch(layer: Layer, picture: Picture, { width, height }: Size): void {
  layer.drawImage(picture, -width / 2, -height / 2, width, height);
}

/** Its origin lies in the middle. */
function newLayer({ width, height }: Size, pixelsPerMm: number): Layer {
  const size = { width: Math.ceil(width * pixelsPerMm), height: Math.ceil(height * pixelsPerMm) };
  const layer = Object.assign(document.createElement('canvas'), size).getContext('2d');
  if (!layer) throw new Error('There is no canvas to print on');
  layer.scale(size.width / width, size.height / height);
  layer.translate(width / 2, height / 2);
  return layer;
}

/** Whatever has the class `lv-color-1` takes on the first colour, and so on. */
function svgPicture(svg = '', colors: readonly string[] = []): Promise<Picture> {
  const rules = colors.map((color, index) => `.lv-color-${index + 1} { fill: ${color} }`);
  const colored = svg.replace('</svg>', `<style>${rules.join(' ')}</style></svg>`);
  return loadImageElement(`data:image/svg+xml,${encodeURIComponent(colored)}`);
}

function opacityOf({ imageStyle: { filters } }: PageResource): number {
  return filters.find((filter) => filter.type === 'Opacity')?.opacity ?? 1;
}

function filtered(picture: Picture, { imageStyle: { filters } }: PageResource): Picture {
  const layer = newLayer(picture, 1);
  stretch(layer, picture, picture);
  const image = layer.getImageData(0, 0, picture.width, picture.height);
  for (const filter of filters) if (filter.type === 'ColorMatrix') recolor(image, filter.matrix);
  layer.putImageData(image, 0, 0);
  return layer.canvas;
}

function recolor({ data }: ImageData, matrix: ColorMatrix): void {
  for (let pixel = 0; pixel < data.length; pixel += 4) {
    const [red = 0, green = 0, blue = 0] = data.subarray(pixel, pixel + 3);
    for (const [channel, [r, g, b, offset]] of matrix.entries()) {
      data[pixel + channel] = r * red + g * green + b * blue + 255 * offset;
    }
  }
}

const toRadian = (degrees: number) => (degrees * Math.PI) / 180;
