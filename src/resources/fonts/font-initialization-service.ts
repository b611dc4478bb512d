import { inject, Injectable } from '@angular/core';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { fontsMetadataResourceId } from '@/core/resource-kinds';
import { appTenant } from '@/core/tenant';
import type { PostResourceDownloadListener } from '@/platform/startup/designer-on-post-resource-download';
import { StaticResourceService } from '../static-resource-service';
import { type DeviceFont, GetLocalFontsAction } from './device-fonts';
import { FontMetadataPersistor, parseFontsMetadata } from './font-metadata-persistor';

@Injectable({ providedIn: 'root' })
@NamedLogger('FontInitializationService')
export class FontInitializationService implements PostResourceDownloadListener {
  private readonly tenant = inject(appTenant);
  private readonly staticResourceService = inject(StaticResourceService);
  private readonly persistor = inject(FontMetadataPersistor);
  private readonly getLocalFontsAction = inject(GetLocalFontsAction);
  private readonly logger = inject(Logger);

  /** The screens wait for the fonts themselves, where they need them. */
  async onPostResourceDownload(): Promise<void> {
    const id = fontsMetadataResourceId(this.tenant());
    const metadata = parseFontsMetadata(
      await this.staticResourceService.getJsonResourceContent(id),
    );
    const deviceFonts = await this.tryGetLocalFonts();
    this.persistor.setFontsMetadata(metadata, deviceFonts).catch((error: unknown) => {
      this.logger.error(this, 'Failed to set up fonts', error);
    });
  }

  async tryGetLocalFonts(): Promise<readonly DeviceFont[]> {
    try {
      return await this.getLocalFontsAction.getLocalFonts();
    } catch (error) {
      this.logger.error(this, 'Failed to get local fonts', error);
      return [];
    }
  }
}
