import { inject, Injectable, type Signal, signal } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { StaticResourceService } from '@/resources/static-resource-service';
import type { ProductMetadata } from './catalogue-model';

interface PictureAddress {
  readonly known: Signal<string | undefined>;
  readonly lookUp: Promise<string | undefined>;
}

/** The addresses of the catalogue's pictures; each is looked up once. */
@Injectable({ providedIn: 'root' })
@NamedLogger('ProductPictures')
export class ProductPictures {
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly logger = inject(Logger);
  private readonly addresses = new Map<string, PictureAddress>();

  /** Absent until it is known, and for good where there is no such picture. */
  addressOf(resourceId: string): string | undefined {
    return this.pictureAddress(resourceId).known();
  }

  /** Like `addressOf`, for those who can wait. */
  findAddress(resourceId: string): Promise<string | undefined> {
    return this.pictureAddress(resourceId).lookUp;
  }

  /** Reads ahead, so that a picture stands there in the moment in which it is wanted. */
  async preload(resourceIds: readonly string[]): Promise<void> {
    await Promise.all(resourceIds.map((id) => this.decode(id)));
  }

  private async decode(resourceId: string): Promise<void> {
    const address = await this.findAddress(resourceId);
    if (!address) return;
    const image = new Image();
    image.src = address;
    // A picture that cannot be drawn is seen where it is shown.
    await image.decode().catch(() => undefined);
  }

  private pictureAddress(resourceId: string): PictureAddress {
    const present = this.addresses.get(resourceId);
    if (present) return present;
    const known = signal<string | undefined>(undefined);
    const lookUp = this.lookUp(resourceId).then((address) => {
      known.set(address);
      return address;
    });
    const added = { known, lookUp };
    this.addresses.set(resourceId, added);
    return added;
  }

  private async lookUp(resourceId: string): Promise<string | undefined> {
    try {
      return await this.staticResourceService.getResourceUrl(resourceId);
    } catch (error) {
      this.logger.warn(this, `There is no picture ${resourceId}`, error);
      return undefined;
    }
  }
}

/** The picture of a card, if it has one. */
export function firstPictureOf({ displayInfo }: Pick<ProductMetadata, 'displayInfo'>): string[] {
  return displayInfo.previewImages?.slice(0, 1) ?? [];
}
