import { inject, Injectable } from '@angular/core';
import { sumBy } from 'es-toolkit';
import type { NodeMap } from '@/canvas/document/manual-mode-node';
import { isFilledPhotoNode, isTextNode } from '@/canvas/document/node-kinds';
import { wordsOf } from '@/canvas/rich-text/document/rich-text-schema';
import { countWhere } from '@/core/util/collections';
import { isRichTextProjectResource } from '@/model/project/stored-resources';
import type { ManualModeDocument } from '../document/state';
import { countLostStickers } from './lost-stickers';
import type { PageDesign } from './page-design';
import { ProjectTemplateQuery } from './project-template-query';

const MOST_QUOTED = 3;
const MOST_LETTERS = 30;

/** What customers have put on their pages and a new design has no place for. */
export interface LostContent {
  readonly photos: number;
  readonly texts: readonly string[];
  readonly stickers: number;
}

@Injectable({ providedIn: 'root' })
export class LostContentQuery {
  private readonly templateQuery = inject(ProjectTemplateQuery);

  /** Nobody misses the texts and stickers that an earlier template has brought. */
  async lostBetween(before: ManualModeDocument, after: ManualModeDocument): Promise<LostContent> {
    const designs = await this.designsOfTemplate(before);
    const broughtTexts = designs
      .flatMap(({ resources }) => resources)
      .filter(isRichTextProjectResource)
      .map(({ content }) => wordsOf(content));
    return {
      photos: Math.max(0, countPhotos(before.nodes) - countPhotos(after.nodes)),
      texts: lostTexts(before.nodes, after.nodes).filter((text) => !broughtTexts.includes(text)),
      stickers: sumBy(before.app.pages, (pageId) =>
        countLostStickers(pageId, before.nodes, after.nodes, designs),
      ),
    };
  }

  private async designsOfTemplate({ app }: ManualModeDocument): Promise<readonly PageDesign[]> {
    const bundleId = app.metadata.featureData.projectTemplate?.projectTemplateBundleId;
    if (bundleId === undefined) return [];
    // The shop may have withdrawn it, which must not keep anybody from another design.
    const template = await this.templateQuery.fetchProjectTemplate(bundleId).catch(() => undefined);
    return (template?.pageTemplates ?? []).map((page) => page.template);
  }
}

export function losesContent({ photos, texts, stickers }: LostContent): boolean {
  return photos > 0 || texts.length > 0 || stickers > 0;
}

/** The beginnings of the first of them. */
export function quoted(texts: readonly string[]): string {
  const quotes = texts.slice(0, MOST_QUOTED).map((text) => `„${beginningOf(text)}“`);
  return [...quotes, ...(texts.length > MOST_QUOTED ? ['…'] : [])].join(', ');
}

function beginningOf(text: string): string {
  const letters = [...text];
  return letters.length > MOST_LETTERS
    ? `${letters.slice(0, MOST_LETTERS).join('').trim()}…`
    : text;
}

function countPhotos(nodes: NodeMap): number {
  return countWhere(nodes.values(), isFilledPhotoNode);
}

/** A text that came back as another node is still there. */
function lostTexts(before: NodeMap, after: NodeMap): string[] {
  const remaining = textsOnlyIn(after, before);
  return textsOnlyIn(before, after).filter((text) => {
    const place = remaining.indexOf(text);
    if (place !== -1) remaining.splice(place, 1);
    return text && place === -1;
  });
}

function textsOnlyIn(nodes: NodeMap, others: NodeMap): string[] {
  return [...nodes.values()]
    .filter(isTextNode)
    .filter(({ id }) => !others.has(id))
    .map(({ custom }) => wordsOf(custom.content));
}
