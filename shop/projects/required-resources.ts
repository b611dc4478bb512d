import { hash } from 'node:crypto';
import type { PageResource, ProjectModel, ProjectResource } from './project-model.ts';

interface Size {
  readonly width: number;
  readonly height: number;
}

/** A picture that the project needs, in the pixels it needs it in. */
export interface RequiredResource extends Size {
  readonly resourceId: string;
  readonly isPhoto: boolean;
  /** Whether the device can still send the picture; otherwise the stored one has to do. */
  readonly isOnDevice: boolean;
  /** Tells a rendered picture from that of an earlier text or month under the same id. */
  readonly fingerprint: string;
}

interface Purpose {
  readonly pixelsPerInch: number;
  /** A project that is edited further needs whole photos: a small one may fill a page later. */
  readonly needsWholePhotos: boolean;
}

const renderedTypes = new Set([
  'simpleTextProjectResource',
  'richTextProjectResource',
  'calendariumProjectResource',
  'calendariumV2ProjectResource',
]);

const millimetresPerInch = 25.4;

export function requiredResources(
  model: ProjectModel,
  purpose: Purpose,
): readonly RequiredResource[] {
  const frames = framesByResource(model, purpose.pixelsPerInch);
  const resources = new Map(model.resources.map((resource) => [resource.id, resource]));
  return [...resources.values()].flatMap((resource) => {
    const placed = frames.get(resource.id) ?? [];
    if (resource.type === 'photoProjectResource') return requiredPhoto(resource, placed, purpose);
    return renderedTypes.has(resource.type) ? requiredPicture(model, resource, placed) : [];
  });
}

function requiredPhoto(
  resource: ProjectResource,
  frames: readonly Frame[],
  { needsWholePhotos }: Purpose,
): readonly RequiredResource[] {
  const { id, url, originalWidth, originalHeight } = resource;
  const own = { width: originalWidth ?? 0, height: originalHeight ?? 0 };
  const isSizeKnown = own.width > 0 && own.height > 0;
  const scale = Math.min(
    readableScale(own),
    needsWholePhotos ? 1 : highest(frames.map((frame) => scaleInFrame(own, frame))),
  );
  // Of a long strip, hardly anything may be left.
  const scaled = (length: number) => Math.max(1, Math.round(length * scale));
  const size = isSizeKnown
    ? { width: scaled(own.width), height: scaled(own.height) }
    : largest(frames);
  if (size.width === 0) return [];
  return [{ resourceId: id, isPhoto: true, isOnDevice: Boolean(url), fingerprint: '', ...size }];
}

/** Photos with more pixels can't be read here, so they have to come with far fewer. */
const mostPixels = 0x3fff ** 2;
const reducedPixels = 50e6;

function readableScale({ width, height }: Size): number {
  const pixels = width * height;
  return pixels > mostPixels ? Math.sqrt(reducedPixels / pixels) : 1;
}

function requiredPicture(
  model: ProjectModel,
  resource: ProjectResource,
  frames: readonly Frame[],
): readonly RequiredResource[] {
  if (frames.length === 0) return [];
  const size = largest(frames);
  const { holidays, personalDays, featureData } = model;
  const days = resource.type.startsWith('calendarium') ? [holidays, personalDays, featureData] : [];
  const fingerprint = hash('sha256', JSON.stringify([resource, size, days]));
  return [{ resourceId: resource.id, isPhoto: false, isOnDevice: true, fingerprint, ...size }];
}

interface Frame extends Size {
  readonly placement: PageResource;
}

function framesByResource(model: ProjectModel, pixelsPerInch: number): Map<string, Frame[]> {
  const toPixels = (length: number) => Math.round((length / millimetresPerInch) * pixelsPerInch);
  const frameOf = (size: Size, placement: PageResource): Frame => ({
    width: toPixels(size.width),
    height: toPixels(size.height),
    placement,
  });
  const placed = (model.pageResources ?? []).flatMap((placement) =>
    placement.framePlacement ? [frameOf(placement.framePlacement, placement)] : [],
  );
  const printed = (model.photos ?? []).map(({ bounds, resource }) => frameOf(bounds, resource));
  return Map.groupBy([...placed, ...printed], ({ placement }) => placement.resourceId);
}

/** How large the photo has to be, as a part of its own size, for its visible part to fill the frame. */
function scaleInFrame(photo: Size, { width, height, placement }: Frame): number {
  const { scaleX, scaleY } = placement.imageTransform ?? {};
  // Counts from where the photo covers its frame before it is turned.
  const zoom = Math.max(Math.abs(scaleX ?? 1), Math.abs(scaleY ?? 1));
  return zoom * Math.max(width / photo.width, height / photo.height);
}

const largest = (sizes: readonly Size[]): Size => ({
  width: highest(sizes.map(({ width }) => width)),
  height: highest(sizes.map(({ height }) => height)),
});

/** A project may place one picture more often than a function takes arguments. */
const highest = (values: readonly number[]) =>
  values.reduce((most, value) => Math.max(most, value), 0);
