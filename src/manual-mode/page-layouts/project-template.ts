import { sample } from 'es-toolkit';
import type { PageDesign } from './page-design';

export interface PageTemplate {
  readonly template: PageDesign;
  /** A picture of the page in the bundle of the template. */
  readonly previewFileId: string;
}

export type TemplateStrategyEntry =
  | { readonly type: 'fixed'; readonly templateId: string }
  | { readonly type: 'random'; readonly templateIds: readonly string[] };

/** A design for a whole product: its pages, and which of them goes where. */
export interface ProjectTemplate {
  readonly pageTemplates: readonly PageTemplate[];
  readonly productKey: string;
  /** The same for templates of several products that stand for one another. */
  readonly conversionKey: string;
  /** By content layout, in the order of the pages. */
  readonly initialTemplateStrategyByContentLayoutId: Readonly<
    Record<string, readonly TemplateStrategyEntry[]>
  >;
  /** For pages that come later. */
  readonly addedPageTemplateStrategyByContentLayoutId: Readonly<
    Record<string, TemplateStrategyEntry>
  >;
  readonly marketingImageFileIds: readonly string[];
}

export function addedPageTemplateFor(
  template: ProjectTemplate,
  contentLayoutId: string,
): PageTemplate | undefined {
  const entry = template.addedPageTemplateStrategyByContentLayoutId[contentLayoutId];
  return entry && templateOf(template, entry);
}

/** Chooses for one page after the other. */
export class PageTemplateStrategy {
  /** How many pages of each content layout have been chosen for. */
  private readonly counts = new Map<string, number>();

  constructor(private readonly template: ProjectTemplate) {}

  nextPageTemplateFor(contentLayoutId: string): PageTemplate | undefined {
    const index = this.counts.get(contentLayoutId) ?? 0;
    this.counts.set(contentLayoutId, index + 1);
    const { initialTemplateStrategyByContentLayoutId: initial, pageTemplates } = this.template;
    const entry = initial[contentLayoutId]?.[index];
    const fitting = pageTemplates.filter(({ template }) =>
      template.contentLayoutIds.includes(contentLayoutId),
    );
    return (
      (entry && templateOf(this.template, entry)) ??
      addedPageTemplateFor(this.template, contentLayoutId) ??
      sample(fitting)
    );
  }
}

function templateOf(
  { pageTemplates }: ProjectTemplate,
  entry: TemplateStrategyEntry,
): PageTemplate | undefined {
  const id = entry.type === 'fixed' ? entry.templateId : sample(entry.templateIds);
  return pageTemplates.find(({ template }) => template.id === id);
}
