import { inject, Injectable, signal } from '@angular/core';
import { type Border, BorderType } from '@/model/image-placement';
import {
  type BorderMetadata,
  DesignedBorderService,
} from '@/photos/design-pictures/designed-border-service';
import { OnDemandBundlesQuery } from '@/resources/on-demand/on-demand-bundles-query';

@Injectable({ providedIn: 'root' })
export class DesignedBorderQuery {
  private readonly bundlesQuery = inject(OnDemandBundlesQuery);
  private readonly designedBorderService = inject(DesignedBorderService);

  /** Answers nothing for borders that no design bundle draws, and fails for unknown bundles. */
  async metadataOf(border: Border): Promise<BorderMetadata | undefined> {
    if (border.type !== BorderType.COMPLEX) return undefined;
    const bundle = this.bundlesQuery.bordersSignal.requireBundle(signal(border.borderBundleId));
    return this.designedBorderService.loadMetadata(bundle().fileIds.metadataId);
  }
}
