import { inject, Injectable } from '@angular/core';
import { Router } from '@angular/router';
import { singleFlight } from '@/core/async/concurrency-pool';
import { RouteNames } from '@/core/routes';
import { GalleryImageApi } from './gallery-image-api';

/** What follows when the device keeps its photos to itself. */
@Injectable({ providedIn: 'root' })
export class MissingGalleryPermission {
  private readonly imageApi = inject(GalleryImageApi);
  private readonly router = inject(Router);

  /** A whole screen of photos may fail at once; the customer is asked once. */
  readonly offerSettingsAndLeave = singleFlight(async (): Promise<void> => {
    await this.imageApi.openPermissionSettings();
    await this.router.navigate([RouteNames.Dashboard]);
  });
}
