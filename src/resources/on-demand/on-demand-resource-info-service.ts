import { inject, Injectable } from '@angular/core';
import type { OnDemandResourceInfo } from '@/backend/rest/models';
import { OnDemandResourcesService } from '@/backend/rest/on-demand-resources-service';
import { VersionApi } from '@/core/platform-services/version-api';

/** Asks the shop for all bundles that this version of the application understands. */
@Injectable({ providedIn: 'root' })
export class OnDemandResourceInfoService {
  private readonly onDemandResourcesService = inject(OnDemandResourcesService);
  private readonly versionApi = inject(VersionApi);

  async getAllOnDemandResources(): Promise<OnDemandResourceInfo> {
    const version = this.versionApi.appVersion.toMajorMinorString();
    return this.onDemandResourcesService.getAllLatestResourceVersionInfo(version);
  }
}
