import { inject, Injectable } from '@angular/core';
import { UploadCancelledException } from '@/core/errors';
import { PortalService } from '@/ui/portal/portal-service';
import { ResourceUploadModalComponent, type ResourceUploadInput } from './resource-upload-modal';

/** Uploads pictures while the customer watches. */
@Injectable({ providedIn: 'root' })
export class ShownUpload {
  private readonly portalService = inject(PortalService);

  /** Fails as the upload does, also when the customer stops it. */
  async upload(input: ResourceUploadInput): Promise<void> {
    if (input.images.length === 0) return;
    const result = await this.portalService.openDialog(ResourceUploadModalComponent, input);
    if (result.type === 'CANCELED') throw new UploadCancelledException();
    if (result.type === 'ERROR') throw result.error;
  }
}
