import { inject, Injectable } from '@angular/core';
import { isTextNode } from '@/canvas/document/node-kinds';
import { normalizeRichTextHtml } from '@/canvas/rich-text/document/rich-text';
import { isRichTextProjectResource, type StoredResource } from '@/model/project/stored-resources';
import { ProductDataRepository } from '@/products/catalogue/product-data-repository';
import { FontMetadataPersistor } from '@/resources/fonts/font-metadata-persistor';
import { ManualModeQuery } from '../document/query';
import type { ManualModeDocument } from '../document/state';
import { ManualModePersistor } from '../document/store';
import { ManualModeDefaultTextSettingsQuery } from './default-text-settings';
import { ManualModeRichTextNormalizerService } from './rich-text-normalizer-service';
import { TextBoxes } from './text-boxes';

/** Normalises texts where nobody is asked. */
@Injectable({ providedIn: 'root' })
export class ManualModeRichTextNormalizerActions {
  private readonly service = inject(ManualModeRichTextNormalizerService);
  private readonly settingsQuery = inject(ManualModeDefaultTextSettingsQuery);
  private readonly productDataRepository = inject(ProductDataRepository);
  private readonly fontMetadataPersistor = inject(FontMetadataPersistor);
  private readonly persistor = inject(ManualModePersistor);
  private readonly query = inject(ManualModeQuery);
  private readonly textBoxes = inject(TextBoxes);

  /** Before an order; the customer should see the texts that were changed before paying for them. */
  async normalizeRichTextUnsupportedStylesIfNeeded(
    document: ManualModeDocument,
  ): Promise<'normalized' | 'unchanged'> {
    await this.fontMetadataPersistor.updateFontsMetadata();
    const { productKey } = document.app.metadata;
    const { normalizedState, isChanged } = this.service.normalizeRichText(document, {
      product: await this.productDataRepository.getProductOptional(productKey),
      fonts: this.service.enabledFonts(document),
      settings: await this.settingsQuery.getDefaultTextSettingsWithFallback(),
    });
    if (!isChanged) return 'unchanged';
    // What is left out of an order stays on the page.
    const changed = [...normalizedState.nodes.values()].filter(isTextNode).flatMap((node) => {
      const before = document.nodes.get(node.id);
      const isChangedText = before && before !== node && isTextNode(before);
      return isChangedText ? [this.textBoxes.withContent(before, node.custom.content)] : [];
    });
    this.persistor.updateNodes(await Promise.all(changed));
    return 'normalized';
  }

  /** The texts come last. */
  async normalizePredefinedLayout<Layout extends { readonly resources: readonly StoredResource[] }>(
    layout: Layout,
  ): Promise<Layout> {
    const normalize = this.service.normalizerFrom({
      fonts: this.query.availableFonts(),
      settings: await this.settingsQuery.getDefaultTextSettingsWithFallback(),
    });
    const texts = layout.resources.filter(isRichTextProjectResource).map((text) => ({
      ...text,
      content: normalizeRichTextHtml(text.content, normalize),
    }));
    const others = layout.resources.filter((resource) => !isRichTextProjectResource(resource));
    return { ...layout, resources: [...others, ...texts] };
  }
}
