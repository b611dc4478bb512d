/*
 * Plays the service that lists on-demand bundles and files. Offers and withdrawals change two maps
 * in step, and each request answers with new arrays built from them, so a later offer does not
 * alter an earlier answer. While isReachable is false, requests fail.
 */
import type { Provider } from '@angular/core';
import type { OnDemandBundle, OnDemandFile } from '@/backend/rest/models';
import { OnDemandResourceInfoService } from '../on-demand/on-demand-resource-info-service';

/** A shop whose designs consist of one picture each, and can be withdrawn. */
export class DesignShop {
  private readonly bundles = new Map<string, OnDemandBundle>();
  private readonly files = new Map<string, OnDemandFile>();
  isReachable = true;

  offer(id: string, more: Partial<OnDemandBundle> = {}, version = 1): this {
    const picture = `${id}.png`;
    // Values in more win over the defaults, but the picture is still stored as the id with '.png'.
    // Offering an id again replaces both entries.
    this.bundles.set(id, {
      id,
      type: 'Clipart',
      status: 'ACTIVE',
      categories: [],
      filesIds: [picture],
      mandatory: false,
      assetFileName: id,
      productKeyGlobs: [],
      ...more,
    });
    this.files.set(picture, {
      id: picture,
      type: 'PreviewImage',
      url: `data:,${picture}`,
      size: 1_500_000,
      version,
      mimeType: 'image/png',
    });
    return this;
  }

  withdraw(id: string): void {
    this.bundles.delete(id);
    this.files.delete(`${id}.png`);
  }

  async getAllOnDemandResources() {
    if (!this.isReachable) throw new Error('The shop cannot be reached');
    return { bundles: [...this.bundles.values()], files: [...this.files.values()], categories: [] };
  }

  provide(): Provider {
    return { provide: OnDemandResourceInfoService, useValue: this };
  }
}
