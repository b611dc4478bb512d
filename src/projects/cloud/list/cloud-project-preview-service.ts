import { inject, Injectable } from '@angular/core';
import type { CloudProjectInfo } from '@/backend/rest/models';
import { loadImageElement } from '@/core/dom/images';
import { PX } from '@/core/geometry/units';
import { newUuid } from '@/core/values';
import { ExifOrientation } from '@/model/image-placement';
import type { LoadedPhoto } from '@/model/project/photo';
import { ProductAvailability } from '@/model/project/product';
import { withImageUrl } from '@/photos/images/url-image';
import { ProductMetadataRepository } from '@/products/catalogue/product-metadata-repository';
import type { SavedProjectPreview } from '../../contracts/saved-project-preview';

/** Turns the shop's entry of a project into one of our lists. */
@Injectable({ providedIn: 'root' })
export class CloudProjectPreviewService {
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  /** By address. The same picture stays the same object, so that no list draws it anew. */
  private readonly pictures = new Map<string, LoadedPhoto>();

  async convertToPreview(project: CloudProjectInfo): Promise<SavedProjectPreview> {
    const { id, name, designerMode, previewUrl } = project;
    return {
      id,
      name,
      lastModified: new Date(project.lastModifiedDate),
      expirationDate: new Date(project.expirationDate),
      productInfo: { productKey: this.knownKeyOf(project.productKey) },
      previewImage: previewUrl ? await this.findPicture(previewUrl) : undefined,
      designerMode,
    };
  }

  /** Variants once were products of their own, named after the product that has them now. */
  private knownKeyOf(productKey: string): string {
    const availability = this.productMetadataRepository.getProductAvailability(productKey);
    const end = productKey.lastIndexOf('_');
    const isGone = availability === ProductAvailability.PERMANENTLY_NOT_AVAILABLE;
    return isGone && end > 0 ? productKey.slice(0, end) : productKey;
  }

  private async findPicture(url: string): Promise<LoadedPhoto | undefined> {
    try {
      const picture = this.pictures.get(url) ?? (await loadPicture(url));
      this.pictures.set(url, picture);
      return picture;
    } catch {
      // The project is listed without.
      return undefined;
    }
  }
}

async function loadPicture(url: string): Promise<LoadedPhoto> {
  const { naturalWidth, naturalHeight } = await loadImageElement(url);
  const now = Date.now();
  const exif = {
    width: PX(naturalWidth),
    height: PX(naturalHeight),
    orientation: ExifOrientation.TOP_LEFT,
    dateTaken: now,
  };
  const photo: LoadedPhoto = {
    id: newUuid(),
    originalPath: '',
    originalName: '',
    creationDate: now,
    dateAdded: now,
    size: 0,
    exif,
    mimeType: 'image/jpeg',
  };
  return withImageUrl(photo, url);
}
