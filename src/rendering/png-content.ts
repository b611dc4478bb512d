import { type Size, toPxSize } from '@/core/geometry/geometry';
import { MimeType } from '@/core/resource-kinds';
import { stripDataUrlPrefix } from '@/core/util/blobs';
import type { ProjectResource } from '@/model/project/resources';
import type { ImageContent } from '@/projects/contracts/image-downscaler';

/** A picture that was drawn for the shop, from its data address. */
export function pngContentOf(
  { id }: ProjectResource,
  picture: Size & { readonly dataURL: string },
): ImageContent {
  const bytes = atob(stripDataUrlPrefix(picture.dataURL));
  return {
    id,
    conversionRetries: 0,
    data: Uint8Array.from(bytes, (byte) => byte.charCodeAt(0)),
    mimeType: MimeType.PNG.identifier,
    dimensions: toPxSize(picture),
    jpgQuality: 90,
  };
}
