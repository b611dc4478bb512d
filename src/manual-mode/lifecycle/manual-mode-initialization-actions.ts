import { inject, Injectable } from '@angular/core';
import { mapValues } from 'es-toolkit';
import { isConnectionIssue } from '@/backend/http/backend-failure';
import { TextOverflow } from '@/canvas/rich-text/pictures/text-overflow';
import { transaction } from '@/core/state/transaction';
import { isMonochromeResourceWarning, type ResourceWarning } from '@/model/project-warnings';
import type { PageBasedProjectModel } from '@/model/project/stored-project';
import { isSimpleTextProjectResource, type StoredPhoto } from '@/model/project/stored-resources';
import { RuntimeImageErrorPersistor } from '@/photos/images/runtime-image-errors';
import type { ProductData } from '@/products/catalogue/product-data';
import { warningsToFrontend } from '@/projects/mapping/resources/warning-mapper';
import { PredefinedLayoutService } from '@/projects/predefined-layouts/predefined-layout-service';
import { FontLoadingService } from '@/resources/fonts/font-loading-service';
import { FontMetadataQuery } from '@/resources/fonts/font-metadata-query';
import { IsDisplayService } from '@/ui/display/is-display-service';
import { backendToManualMode, storedNodesOf } from '../document/mapping/backend-to-manual-mode';
import { textFeatureFromBackend } from '../document/mapping/metadata-mapping';
import { galleryOfProject } from '../document/mapping/project-gallery';
import { storedPaddingOf } from '../document/mapping/text-node-mappers';
import type { FeatureData, ManualModeMetadata } from '../document/metadata';
import { ProjectPhotosActions } from '../document/project-photos-actions';
import { ManualModeQuery } from '../document/query';
import type { ManualModeData, ManualModeDocument } from '../document/state';
import { ManualModePersistor } from '../document/store';
import { ManualModeDefaultTextSettingsService } from '../texts/default-text-settings';
import {
  ManualModeRichTextNormalizerService,
  type NormalizationChoice,
  type TextRules,
} from '../texts/rich-text-normalizer-service';
import { ManualModeActiveTabsPersistor } from '../view/active-tabs';
import { PageFormActions } from './page-form-actions';

/** All that the stores get, complete before the first of them is written. */
export interface PreparedProject {
  readonly document: ManualModeData;
  readonly photos: readonly StoredPhoto[];
  /** All else is found anew when photos are shown. */
  readonly imageErrors: readonly ResourceWarning[];
  /** Whether the project differs from the stored one, or has something in it and none is stored. */
  readonly isChanged: boolean;
}

/** The one way on which a stored project gets into the hands of the customer. */
@Injectable({ providedIn: 'root' })
export class ManualModeInitializationActions {
  private readonly predefinedLayoutService = inject(PredefinedLayoutService);
  private readonly defaultTextSettingsService = inject(ManualModeDefaultTextSettingsService);
  private readonly richTextNormalizerService = inject(ManualModeRichTextNormalizerService);
  private readonly pageFormActions = inject(PageFormActions);
  private readonly fontMetadataQuery = inject(FontMetadataQuery);
  private readonly fontLoadingService = inject(FontLoadingService);
  private readonly textOverflow = inject(TextOverflow);
  private readonly query = inject(ManualModeQuery);
  private readonly persistor = inject(ManualModePersistor);
  private readonly galleryActions = inject(ProjectPhotosActions);
  private readonly activeTabsPersistor = inject(ManualModeActiveTabsPersistor);
  private readonly runtimeImageErrorPersistor = inject(RuntimeImageErrorPersistor);
  private readonly isDisplayService = inject(IsDisplayService);

  /** Answers nothing when the customer does not want the texts to be changed. */
  async prepare(
    project: PageBasedProjectModel,
    product: ProductData,
    tellsChangedPages = true,
  ): Promise<PreparedProject | undefined> {
    const photos = galleryOfProject(project);
    const document = await this.toDocument(project, product);
    const settings = this.getDefaultTextSettings(project, product);
    const choice = await this.richTextNormalizerService.promptRichTextNormalization(
      document,
      product,
      settings,
    );
    if (!choice.continueNormalization) return undefined;
    const { state, isChanged } = this.normalize(document, choice, { product, settings });
    const pages = await this.pageFormActions.formPages(state, product, photos, tellsChangedPages);
    return {
      document: {
        ...document,
        nodes: pages.document.nodes,
        app: { ...document.app, ...pages.document.app },
      },
      photos,
      imageErrors: warningsToFrontend(project.warnings).filter(isMonochromeResourceWarning),
      isChanged: isChanged || pages.isChanged,
    };
  }

  /** With all that the pages of the product have by themselves. */
  async toDocument(project: PageBasedProjectModel, product: ProductData): Promise<ManualModeData> {
    await this.loadFontsOfTitles(project);
    this.rememberTextPaddings(project);
    return backendToManualMode(project, product, {
      textDefaults: this.getDefaultTextSettings(project, product),
      predefinedLayouts: await this.predefinedLayoutService.getDefaultPredefinedLayoutsFor(product),
    });
  }

  private rememberTextPaddings(project: PageBasedProjectModel): void {
    for (const node of storedNodesOf(project).values()) {
      const stored = storedPaddingOf(node);
      if (stored) this.textOverflow.rememberStoredPadding(stored.text, stored.padding);
    }
  }

  /** Titles get the size that they have in their font, unless it is shipped no longer. */
  private async loadFontsOfTitles({ resources }: PageBasedProjectModel): Promise<void> {
    const titles = resources.filter(isSimpleTextProjectResource);
    try {
      await this.fontLoadingService.load({ families: titles.map(({ fontName }) => fontName) });
    } catch (error) {
      if (isConnectionIssue(error) && titles.some(({ text }) => text !== '')) throw error;
    }
  }

  /** Everybody sees the old project or the whole new one. */
  fillStores(
    { document, photos, imageErrors, isChanged }: PreparedProject,
    keepsDirtyState: boolean,
  ): void {
    transaction(() => {
      // The photos first: frames are filled with them.
      this.galleryActions.setResources(photos);
      this.persistor.setState(document);
      this.activeTabsPersistor.reset();
      this.runtimeImageErrorPersistor.addImageErrors(imageErrors);
    });
    if (!keepsDirtyState && !isChanged) this.query.markSaved();
    this.query.triggerNewProjectLoaded();
  }

  getDefaultTextSettings({ featureData }: PageBasedProjectModel, product: ProductData) {
    return this.defaultTextSettingsService.getDefaultTextSettingsWithFallback(
      textFeatureFromBackend(featureData.text),
      product,
      this.fontMetadataQuery.defaultFontMetadata(),
    );
  }

  private normalize(
    document: ManualModeDocument,
    { replaceMissingFontsWith, textFeatureFontMissing }: NormalizationChoice,
    { product, settings }: Pick<TextRules, 'product' | 'settings'>,
  ) {
    const fontFamily = replaceMissingFontsWith?.id ?? settings.fontFamily;
    const { normalizedState, isChanged } = this.richTextNormalizerService.normalizeRichText(
      document,
      {
        product,
        fonts: this.richTextNormalizerService.enabledFonts(document),
        settings: { ...settings, fontFamily },
      },
    );
    const { metadata } = normalizedState.app;
    const { text, smartLayout } = metadata.featureData;
    const featureData: FeatureData = {
      ...metadata.featureData,
      text: text && textFeatureFontMissing ? { ...text, fontFamily } : text,
      smartLayout: this.isDisplayService.isPhone ? wholePagesOnly(smartLayout) : smartLayout,
    };
    const app = { ...normalizedState.app, metadata: { ...metadata, featureData } };
    return { state: { ...normalizedState, app }, isChanged };
  }
}

export function withMetadata(
  { document, ...prepared }: PreparedProject,
  changed: Partial<ManualModeMetadata>,
): PreparedProject {
  const metadata = { ...document.app.metadata, ...changed };
  return { ...prepared, document: { ...document, app: { ...document.app, metadata } } };
}

/** Phones offer to arrange a spread as a whole or not at all. */
function wholePagesOnly(smartLayout: FeatureData['smartLayout']): FeatureData['smartLayout'] {
  return (
    smartLayout &&
    mapValues(smartLayout, (settings) =>
      settings.every(({ enabled }) => enabled)
        ? settings
        : settings.map((setting) => ({ ...setting, enabled: false })),
    )
  );
}
