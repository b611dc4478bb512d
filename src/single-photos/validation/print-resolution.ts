import { distance, isImageTooSmallForFrame, rotatedBoundingSize } from '@/core/geometry/geometry';
import { PX, Radian } from '@/core/geometry/units';
import { rememberByObject } from '@/core/util/remember';
import { cropCorners } from '@/photos/crop/crop-geometry';
import { type SinglePhoto, SinglePhotoFactory } from '../model/single-photo';

/** Whether what is seen of the photo has too few pixels for its print. */
export const isResolutionTooLow = rememberByObject((print: SinglePhoto): boolean => {
  const { photo, productSpecification } = print;
  const { imagePlacement, resource } = photo;
  const { topLeft, topRight, bottomLeft } = cropCorners(resource.exif, imagePlacement);
  const crop = {
    width: PX(distance(topLeft, topRight)),
    height: PX(distance(topLeft, bottomLeft)),
  };
  const seen = rotatedBoundingSize(crop, Radian.fromDegree(imagePlacement.frameRotation));
  const paper = SinglePhotoFactory.getProducedDimensionsRotated(print);
  const frame = { ...paper, scaleX: 1, scaleY: 1 };
  return isImageTooSmallForFrame(seen, frame, productSpecification.minimumResolution);
});
