import { computed, inject, Injectable, type Signal } from '@angular/core';
import { filter, firstValueFrom } from 'rxjs';
import { Logger, NamedLogger } from '@/core/logger/logger';
import { PlatformInformationService } from '@/core/platform-services/platform-information-service';
import { Query } from '@/core/state/query';
import { uniqueByToMap } from '@/core/util/arrays';
import {
  type FontMetadata,
  type FontMetadataState,
  FontMetadataStore,
} from './font-metadata-store';

type Fonts = Signal<readonly FontMetadata[]>;
type Features = Signal<readonly string[]>;

@Injectable({ providedIn: 'root' })
@NamedLogger('FontMetadataQuery')
export class FontMetadataQuery extends Query<FontMetadataState> {
  private readonly logger = inject(Logger);
  private readonly platform = inject(PlatformInformationService);

  constructor() {
    super(inject(FontMetadataStore));
  }

  readonly defaultFontMetadata = computed(() => this.state().defaultFont);
  readonly isLoading = computed(() => this.state().loading);

  /** Those known before stay while they are read anew. */
  readonly fonts: Fonts = computed(() => {
    const { fonts, loading } = this.state();
    if (loading && fonts.length === 0) {
      this.logger.error(
        this,
        'FontMetadataQuery: fonts accessed while loading. This should not happen.',
      );
    }
    return fonts;
  });

  private readonly enabledFonts: Fonts = computed(() =>
    this.fonts().filter(({ enabled }) => enabled),
  );

  readonly enabledNonLocalFonts: Fonts = computed(() =>
    this.enabledFonts().filter(({ localFont }) => !localFont),
  );

  readonly fontNameToMetadataMap: Signal<ReadonlyMap<string, FontMetadata>> = computed(() =>
    uniqueByToMap(this.enabledFonts(), ({ id }) => id),
  );

  async waitForLoadingToFinish(): Promise<void> {
    await firstValueFrom(this.select('loading').pipe(filter((loading) => !loading)));
  }

  /** Takes the features of a project: some may use the fonts of a computer. */
  featureAwareEnabledFontMetadata(features: Features): Fonts {
    return computed(() => {
      const hasLocalFonts = features().includes('LOCAL_FONTS') && this.platform.isDesktopNative();
      return hasLocalFonts ? this.enabledFonts() : this.enabledNonLocalFonts();
    });
  }

  raisedPrintFonts(features: Features): Fonts {
    const fonts = this.featureAwareEnabledFontMetadata(features);
    return computed(() => fonts().filter(({ raisedPrintEnabled }) => raisedPrintEnabled));
  }
}
