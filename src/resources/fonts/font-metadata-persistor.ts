import { inject, Injectable } from '@angular/core';
import * as v from 'valibot';
import { VersionedResourcesService } from '@/backend/rest/versioned-resources-service';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { VersionApi } from '@/core/platform-services/version-api';
import { fontsMetadataResourceId } from '@/core/resource-kinds';
import { appTenant } from '@/core/tenant';
import { readableEntries } from '@/core/util/readable-entries';
import { compareLocale } from '@/core/util/texts';
import { lineHeightOf } from '@/model/font-tables';
import type { DeviceFont } from './device-fonts';
import { FontLoadingService } from './font-loading-service';
import { type FontMetadata, FontMetadataStore } from './font-metadata-store';

export const fontsMetadata = v.object({
  fonts: readableEntries(
    v.looseObject({
      id: v.string(),
      name: v.string(),
      enabled: v.boolean(),
      boldEnabled: v.boolean(),
      italicEnabled: v.boolean(),
      raisedPrintEnabled: v.boolean(),
    }),
  ),
  defaultFont: v.string(),
});

/** The fonts that the shop offers in the customer's country. */
export type FontsMetadata = v.InferOutput<typeof fontsMetadata>;

export const parseFontsMetadata = (json: unknown): FontsMetadata => v.parse(fontsMetadata, json);

/** The only writer of the fonts' store. */
@Injectable({ providedIn: 'root' })
@NamedLogger('FontMetadataPersistor')
export class FontMetadataPersistor {
  private readonly store = inject(FontMetadataStore);
  private readonly tenant = inject(appTenant);
  private readonly versionApi = inject(VersionApi);
  private readonly versionedResourcesService = inject(VersionedResourcesService);
  private readonly fontLoadingService = inject(FontLoadingService);
  private readonly logger = inject(Logger);

  setFontsMetadata(metadata: FontsMetadata, deviceFonts: readonly DeviceFont[]): Promise<void> {
    return this.whileLoading(async () => {
      this.fontLoadingService.registerShippedFamilies();
      const names = new Set(metadata.fonts.map(({ name }) => name));
      const localFonts = await this.tryLoadLocalFonts(
        deviceFonts.filter(({ name }) => !names.has(name)),
      );
      this.updateCurrentFonts(metadata, [...metadata.fonts.map(toResourceFont), ...localFonts]);
    });
  }

  async tryLoadLocalFonts(fonts: readonly DeviceFont[]): Promise<FontMetadata[]> {
    try {
      const usable = await this.fontLoadingService.loadFontsCheckingForAvailability(fonts);
      return usable.map(toLocalFont);
    } catch (error) {
      this.logger.error(this, 'Failed to load local fonts', error);
      return [];
    }
  }

  /** Asks the shop which fonts it can print now. */
  updateFontsMetadata(): Promise<void> {
    return this.whileLoading(async () => {
      const id = fontsMetadataResourceId(this.tenant());
      const version = this.versionApi.appVersion.toString();
      const latest = await this.versionedResourcesService.getLatestResource(id, version);
      const metadata = parseFontsMetadata(latest);
      const localFonts = this.store.getValue().fonts.filter(({ localFont }) => localFont);
      this.updateCurrentFonts(metadata, [...metadata.fonts.map(toResourceFont), ...localFonts]);
    });
  }

  updateCurrentFonts(metadata: FontsMetadata, fonts: readonly FontMetadata[]): void {
    const [firstFont] = metadata.fonts;
    if (!firstFont) throw new Error('Invalid production data no default font found');
    const defaultFont = metadata.fonts.find(({ id }) => id === metadata.defaultFont);
    if (!defaultFont) {
      this.logger.wtf(
        this,
        `Inconsistent fonts metadata - no metadata found for default font ${metadata.defaultFont}`,
      );
    }
    this.store.update({
      fonts: fonts.toSorted((a, b) => compareLocale(a.name, b.name)),
      defaultFont: toResourceFont(defaultFont ?? firstFont),
    });
  }

  private async whileLoading(load: () => Promise<void>): Promise<void> {
    this.store.update({ loading: true });
    try {
      await load();
    } finally {
      this.store.update({ loading: false });
    }
  }
}

function toResourceFont(font: FontsMetadata['fonts'][number]): FontMetadata {
  return { ...font, localFont: false, preferredLineHeight: String(lineHeightOf(font.id)) };
}

function toLocalFont({ name, bold, italic, preferredLineHeight }: DeviceFont): FontMetadata {
  return {
    id: name,
    name,
    enabled: true,
    localFont: true,
    boldEnabled: bold,
    italicEnabled: italic,
    raisedPrintEnabled: false,
    preferredLineHeight,
  };
}
