import { inject, Injectable } from '@angular/core';
import { ManualModeQuery } from '../document/query';
import type { VariantContext } from '../page-layouts/adapt-to-variant';
import type { PageTemplate } from '../page-layouts/project-template';
import { VariantContextQuery } from '../page-layouts/variant-context-query';
import { ManualModeRichTextNormalizerActions } from '../texts/rich-text-normalizer-actions';

interface PreparedTemplates {
  readonly pageTemplates: readonly PageTemplate[];
  readonly context: VariantContext;
}

/** Loads what page templates need, and lets their texts use only the fonts that there are. */
@Injectable({ providedIn: 'root' })
export class PageTemplatePreparation {
  private readonly query = inject(ManualModeQuery);
  private readonly contextQuery = inject(VariantContextQuery);
  private readonly textNormalizer = inject(ManualModeRichTextNormalizerActions);

  async prepare(
    templates: readonly PageTemplate[],
    nodes = this.query.nodes(),
  ): Promise<PreparedTemplates> {
    const added = templates.map(({ template }) => template);
    const [context, pageTemplates] = await Promise.all([
      this.contextQuery.contextFor(nodes, this.query.selectedProduct(), { added }),
      Promise.all(
        templates.map(async (each) => ({
          ...each,
          template: await this.textNormalizer.normalizePredefinedLayout(each.template),
        })),
      ),
    ]);
    return { pageTemplates, context };
  }
}
