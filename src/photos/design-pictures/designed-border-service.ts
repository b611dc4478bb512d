import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import { AspectRatio } from '@/core/geometry/aspect-ratio';
import type { Size } from '@/core/geometry/geometry';
import { StaticResourceService } from '@/resources/static-resource-service';
import { SvgRenderingService } from './svg-rendering-service';

const borderVariant = v.object({
  borderFileId: v.string(),
  maskFileId: v.string(),
  width: v.number(),
  height: v.number(),
  aspectRatioStartInclusive: v.optional(v.number(), -Infinity),
  aspectRatioEndExclusive: v.optional(v.number(), Infinity),
});

const borderMetadata = v.object({
  borderVariants: v.array(borderVariant),
  rotatesOnOrientationChange: v.optional(v.boolean(), false),
  /** Whether frames take on the shape of the border. */
  applyAspectRatio: v.optional(v.boolean()),
});

type BorderVariant = v.InferOutput<typeof borderVariant>;
export type BorderMetadata = v.InferOutput<typeof borderMetadata>;

/** The pictures of a border for frames of about one shape. Close the bitmaps after use. */
export interface DesignedBorder {
  /** Lies over the photo. */
  readonly border: ImageBitmap;
  /** The photo is seen only where this is opaque. */
  readonly mask: ImageBitmap;
  /** Whether both lie on their side in a frame of this size. */
  readonly isTurnedIn: (frame: Size) => boolean;
}

/** Draws the borders that come as design bundles. */
@Injectable({ providedIn: 'root' })
export class DesignedBorderService {
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly svgRenderingService = inject(SvgRenderingService);

  async loadMetadata(metadataId: string): Promise<BorderMetadata> {
    const content = await this.staticResourceService.getJsonResourceContent(metadataId);
    return v.parse(borderMetadata, content);
  }

  /** For a frame of so many pixels. */
  async loadBorder(metadataId: string, frame: Size): Promise<DesignedBorder> {
    const metadata = await this.loadMetadata(metadataId);
    const variant = borderVariantForAspectRatio(metadata, frame);
    const isTurnedIn = (size: Size) => isTurned(metadata, size);
    const { width, height } = frame;
    const size = isTurnedIn(frame) ? { width: height, height: width } : frame;
    const draw = async (fileId: string) =>
      this.svgRenderingService.createSVGBitmap(
        await this.staticResourceService.getResourceUrl(fileId),
        size,
      );
    const mask = await draw(variant.maskFileId);
    return { border: await draw(variant.borderFileId), mask, isTurnedIn };
  }
}

export function borderVariantForAspectRatio(
  { borderVariants }: BorderMetadata,
  frame: Size,
): BorderVariant {
  const [only] = borderVariants;
  if (!only) throw new Error('Invalid border metadata, no border variants found');
  if (borderVariants.length === 1) return only;
  const ratio = AspectRatio.calculate(frame);
  const variant = borderVariants.find(
    ({ aspectRatioStartInclusive, aspectRatioEndExclusive }) =>
      aspectRatioStartInclusive <= ratio && ratio < aspectRatioEndExclusive,
  );
  if (variant) return variant;
  throw new Error(`No border variant found for placement aspect ratio ${ratio}`);
}

/** A border that was drawn for one orientation only may serve the other one as well. */
function isTurned(
  { borderVariants, rotatesOnOrientationChange }: BorderMetadata,
  frame: Size,
): boolean {
  const [variant] = borderVariants;
  if (!variant || borderVariants.length > 1 || !rotatesOnOrientationChange) return false;
  return frame.width > frame.height !== variant.width > variant.height;
}
