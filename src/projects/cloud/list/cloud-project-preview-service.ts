import { inject, Injectable } from '@angular/core';
import { MovingFiles } from '@/backend/http/moving-files';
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
import { CloudSavedProjectStore } from './cloud-saved-project-store';

/** Turns the shop's entry of a project into one of our lists. */
@Injectable({ providedIn: 'root' })
export class CloudProjectPreviewService {
  private readonly productMetadataRepository = inject(ProductMetadataRepository);
  private readonly store = inject(CloudSavedProjectStore);
  private readonly files = inject(MovingFiles);
  /** By address. The same picture stays the same object, so that no list draws it anew. */
  private readonly pictures = new Map<string, LoadedPhoto>();
  /** The addresses by the projects that wait for them. */
  private readonly awaited = new Map<string, string>();

  /** Its picture follows, for it may be long on its way. Until then it keeps the one before. */
  convertToPreview(project: CloudProjectInfo): SavedProjectPreview {
    const { id, name, designerMode, previewUrl } = project;
    return {
      id,
      name,
      lastModified: new Date(project.lastModifiedDate),
      expirationDate: new Date(project.expirationDate),
      productInfo: { productKey: this.knownKeyOf(project.productKey) },
      previewImage: previewUrl ? this.pictureOf(id, previewUrl) : undefined,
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

  private pictureOf(projectId: string, url: string): LoadedPhoto | undefined {
    const picture = this.pictures.get(url);
    if (picture) this.awaited.delete(projectId);
    else void this.bringPicture(projectId, url);
    return picture ?? this.store.getValue().entities.get(projectId)?.previewImage;
  }

  /** Without it, the project is listed all the same. */
  private async bringPicture(projectId: string, url: string): Promise<void> {
    const isAwaited = () => this.awaited.get(projectId) === url;
    if (isAwaited()) return;
    this.awaited.set(projectId, url);
    const loaded = this.files.read(url).then(() => loadPicture(url));
    const picture = await loaded.catch(() => undefined);
    if (picture) this.pictures.set(url, picture);
    if (!isAwaited()) return;
    this.awaited.delete(projectId);
    if (picture) this.store.updateEntities([projectId], { previewImage: picture });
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
