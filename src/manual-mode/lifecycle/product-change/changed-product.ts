import type { NodeMap } from '@/canvas/document/manual-mode-node';
import { isRichTextNode } from '@/canvas/document/node-kinds';
import {
  MAX_RICH_TEXT_FONT_SIZE,
  MIN_RICH_TEXT_FONT_SIZE,
} from '@/canvas/rich-text/default-text-settings';
import {
  composeNodeNormalizers,
  normalizeRichTextHtml,
  replaceFontSizes,
} from '@/canvas/rich-text/document/rich-text-normalizers';
import { parseRichText } from '@/canvas/rich-text/document/rich-text-schema';
import { fontSizesIn } from '@/canvas/rich-text/document/rich-text-tree';
import type { GrowingBox } from '@/canvas/rich-text/layout/growing-box';
import { stretchedBy } from '@/canvas/tools/transform/placement';
import { approxEqual, clamp, type Size } from '@/core/geometry/geometry';
import { arraysEqual, zip } from '@/core/util/arrays';
import type { LetterSizes } from '@/model/project/stored-project';
import type { ProductData } from '@/products/catalogue/product-data';
import { placedAt, withNodes } from '../../document/node-changes';
import type { ManualModeDocument } from '../../document/state';
import {
  areNewPagesLaidOut,
  initializeSmartLayoutPageSettings,
  type SmartLayoutSettings,
} from '../../smart-layout/smart-layout-settings';
import { withContent } from '../../texts/rich-text-query';

interface ScaledLetters {
  readonly nodes: NodeMap;
  /** By the ids of their texts. */
  readonly letterSizes: Readonly<Record<string, LetterSizes>>;
}

/** On a larger poster a headline stays one, and is as before when the poster is. */
export function withScaledLetters(
  { nodes: before, app }: ManualModeDocument,
  after: NodeMap,
): ScaledLetters {
  const { letterSizes: known = {} } = app.metadata.featureData;
  const areaOf = ({ width, height }: Size) => width * height;
  const scaled = [...after.values()].filter(isRichTextNode).flatMap((text) => {
    const old = before.get(text.id)?.common.position;
    if (!old) return [];
    const growth = Math.sqrt(areaOf(text.common.position) / areaOf(old));
    const letters = scaledSizes(text.custom.content, known[text.id], growth);
    const resize = composeNodeNormalizers(replaceFontSizes(letters.sizes));
    return { text: withContent(text, normalizeRichTextHtml(text.custom.content, resize)), letters };
  });
  const inexact = scaled.filter(({ letters: { sizes, exact } }) =>
    zip(sizes, exact).some(([size, wanted]) => !approxEqual(size, wanted, 3)),
  );
  return {
    nodes: withNodes(
      after,
      scaled.map(({ text }) => text),
    ),
    letterSizes: Object.fromEntries(inexact.map(({ text, letters }) => [text.id, letters])),
  };
}

/** Who has changed the letters since has given them new sizes. */
function scaledSizes(content: string, known: LetterSizes | undefined, growth: number): LetterSizes {
  const present = fontSizesIn(parseRichText(content));
  const isKnown = known !== undefined && arraysEqual(known.sizes, present);
  const exact = (isKnown ? known.exact : present).map((size) => size * growth);
  const sizes = exact.map((size) =>
    clamp(Math.round(size), MIN_RICH_TEXT_FONT_SIZE, MAX_RICH_TEXT_FONT_SIZE),
  );
  return { sizes, exact };
}

/** Letters keep their size on a lower page, so their box must not become too low for them. */
export async function withWholeTexts(
  before: NodeMap,
  after: NodeMap,
  growingBox: Pick<GrowingBox, 'wholeHeight'>,
): Promise<NodeMap> {
  const resized = [...after.values()].filter(isRichTextNode).filter(({ id, common }) => {
    const old = before.get(id)?.common.position;
    return old !== undefined && old !== common.position;
  });
  const whole = resized.map(async (text) => {
    const { content } = text.custom;
    const { position } = text.common;
    const height = await growingBox.wholeHeight({ ...position, content });
    const growth = { x: 1, y: height / position.height };
    return placedAt(text, stretchedBy(text.common, { x: 0, y: 1 }, growth).position);
  });
  return withNodes(after, await Promise.all(whole));
}

/** What was laid out by itself goes on to be, and pages that are new do as added ones. */
export function keptSmartLayout(
  { nodes, app }: ManualModeDocument,
  pagesBefore: readonly string[],
  product: ProductData,
): SmartLayoutSettings {
  const { smartLayout = {} } = app.metadata.featureData;
  const isNewEnabled = areNewPagesLaidOut(smartLayout);
  return initializeSmartLayoutPageSettings(app.pages, nodes, product, ({ pageId, placement }) =>
    pagesBefore.includes(pageId)
      ? Boolean(
          smartLayout[pageId]?.some(
            ({ regionDistinctionType, enabled }) => enabled && regionDistinctionType === placement,
          ),
        )
      : isNewEnabled,
  );
}
